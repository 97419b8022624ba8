using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The stages of a movement with their motions. A touched stage plays alone until it is touched again; a motion opens in a scene of
/// its own. In portrait the list is a drawer in the middle of the screen.
/// </summary>
public class StageMenuListFuction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private const string Drawer = "playTransition";

    private readonly List<UiButton> StageGBtnlist = [];
    private readonly KeltoAnimRelationDefinition? dzfxData = (view as PhasesAnimationModelView)?.GetRelationDefinition();
    private bool isHorizontal;
    private float? highest;

    protected virtual string PackageName => "AnimLeftMenu";

    protected UIGcomponentAgent _currentGcomponent { get; private set; } = null!;

    private PhasesAnimationModelView? Motion => ModelView as PhasesAnimationModelView;

    private UiComponent Page => _currentGcomponent.TargetPanel;

    private UiController SwitchControl => Page.GetController(Drawer)!;

    public override void UiInstance(bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;
        _currentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "LeftTreeMenuH2" : "LeftTreeMenuV2", true, UIDisplayArea.Left, 40, AnchorPoint.Null);
        SwitchControl.OnChanged.Set(() => SetOccupyScreenCenterState(SwitchControl.SelectedIndex != 0));
        CreateStageList((UiList)Page.GetChild("list")!);
        Page.Write("name", dzfxData?.AmChName);
        ShowAnimName(dzfxData?.AmChName ?? "");
        _currentGcomponent.ChangeColor();
    }

    public override void UiDisplay(bool visible) => _currentGcomponent?.SetShown(visible);

    public override void FreeScreenCenterBySystem()
    {
        base.FreeScreenCenterBySystem();
        CloseList();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect:
                CloseList();
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate:
                SwitchControl.SelectedIndex = 0;
                break;
            case SceneMessageCMD.AnimationProgress when !isHorizontal && (para as string)?.Split('#') is [_, { Length: > 0 } stage]:
                ShowAnimName(stage);
                break;
        }
    }

    protected virtual void ShowAnimName(string name) => Page.Write("title", name);

    /// <summary>Takes the row's motion along.</summary>
    protected virtual void OpenMotion(GListItemData motion) => Motion?.IntoMotionDetailScene(motion.RelationDefinition);

    private void CreateStageList(UiList list)
    {
        highest ??= list.Height;
        list.RemoveChildrenToPool();
        List<KeltoAnimRelationDefinition> stages = Motion?.GetPhasesInfo() ?? [];
        foreach (KeltoAnimRelationDefinition stage in stages)
        {
            var item = (UiComponent)list.AddItemFromPool(isHorizontal ? "ui://owfz1c6lmy5qw4" : "ui://owfz1c6lvdxo8")!;
            item.Show("line", stage != stages[^1]);
            CreateOneStageItem((UiList)item.GetChild("list")!, stage);
            item.Height = item.GetChild("list")!.Height + item.GetChild("line")!.Height;
        }

        list.ResizeToFit();
        list.Height = Math.Min(list.Height, highest.Value);
    }

    private void CreateOneStageItem(UiList list, KeltoAnimRelationDefinition stage)
    {
        list.RemoveChildrenToPool();
        CreateNormalList(list, isHorizontal ? "ui://owfz1c6lmoelw7" : "ui://owfz1c6lks494", new GListItemData(stage, AnimGListItemType.stage), OnStageClick);
        foreach (KeltoAnimRelationDefinition motion in stage.Children)
        {
            CreateNormalList(list, isHorizontal ? "ui://owfz1c6lmy5qw6" : "ui://owfz1c6lks493", new GListItemData(motion, AnimGListItemType.node), LoadNewScene);
        }

        list.ResizeToFit();
    }

    private void CreateNormalList(UiList list, string url, GListItemData data, Action<UiButton, GListItemData> clickAction)
    {
        var button = (UiButton)list.AddItemFromPool(url)!;
        button.Text = data.ShowName;
        button.DataB = data;
        button.IsSelected = false;
        button.OnClick.Set(context =>
        {
            if (context.ClickCount == 1)
            {
                clickAction(button, data);
            }
            else
            {
                button.IsSelected = data.OnChoose;
            }
        });
        StageGBtnlist.Add(button);
    }

    private void OnStageClick(UiButton button, GListItemData data)
    {
        data.OnChoose = !data.OnChoose;
        SendMessageInModelView(FunctionID.All, data.OnChoose ? SceneMessageCMD.ChooseAnimationStage : SceneMessageCMD.UnChooseAnimationStage, data.noun);
        if (data.OnChoose)
        {
            Motion?.ChangeStage(data.RelationDefinition);
        }

        foreach (UiButton other in StageGBtnlist)
        {
            var row = (GListItemData)other.DataB!;
            row.OnChoose &= other == button;
            other.IsSelected = row.OnChoose;
        }
    }

    private void LoadNewScene(UiButton button, GListItemData data)
    {
        button.IsSelected = false;
        Log.Info($"click ：{data.noun}  {data.ShowName}");
        SceneManagement.instance.SendParaToNextScene("ShowMessageWithName", data.noun);
        SceneManagement.instance.SendParaToNextScene("ShowCHName", data.ShowName);
        SceneManagement.instance.SendParaToNextScene("RelationDefinition", data.RelationDefinition);
        OpenMotion(data);
    }

    private void CloseList()
    {
        if (!isHorizontal)
        {
            SwitchControl.SelectedIndex = 0;
        }
    }

    private void SetOccupyScreenCenterState(bool isOpen)
    {
        if (isHorizontal)
        {
            return;
        }

        Page.Show("title", !isOpen);
        if (isOpen)
        {
            OccupyScreenCenter(this);
        }
        else
        {
            FreeScreenCenter(this);
        }
    }
}
