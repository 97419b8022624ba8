using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The motions of the joint. It makes the first choice, from which all else follows.</summary>
public sealed class KFRightMenuFunction : BaseKFRightMenuFunction
{
    private const string FirstGroup = "JRDC";

    public KFRightMenuFunction(BaseModelView view, FunctionID fid, bool active)
        : base(view, fid, active) =>
        RightMenuRoot = KfAnimDefined.Instance.GetKfRightMenuDataByNounNo(GetScene().SceneNoun);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        CurrentGcomponent!.TargetPanel.On("back", Back, mayLack: true);
        if (RightMenuRoot is { } root)
        {
            InitTreeMenu(root, null);
        }
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        UiObject[] rows = [.. TreeList.Children.Where(row => row.DataB is KFRightMenuRoot { Data: kevr_kf_anim_info, Children.Count: 0 })];
        UiObject? first = rows.FirstOrDefault(row => RowOf(row)?.parent_name == FirstGroup) ?? rows.FirstOrDefault();
        if (first is UiButton button)
        {
            button.IsSelected = true;
            Choose(button);
        }
    }

    public override void OnClickItem(UiEventContext context)
    {
        if (context.Data is UiButton { DataB: KFRightMenuRoot { Children.Count: 0 } } button)
        {
            Choose(button);
        }
    }

    public void Back() => SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);

    private static kevr_kf_anim_info? RowOf(UiObject row) => (row.DataB as KFRightMenuRoot)?.Data as kevr_kf_anim_info;

    private void Choose(UiButton row) => SendMessageInModelView(FunctionID.All, SceneMessageCMD.KFV2Data, RowOf(row));
}
