/*
 * Lists the motions of a joint as a tree and announces the chosen one to the model view as
 * KFV2Data, which the other menus fill themselves from. Once interface and data are ready it
 * chooses a motion itself; later choices come from clicks or from Touch. In the horizontal form a
 * JointPanel is added, and the whole menu then steps aside while a muscle is selected.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The motions of the joint. It makes the first choice, from which all else follows.</summary>
public sealed class KFRightMenuFunction : BaseKFRightMenuFunction, IChoosesFound
{
    private const string FirstGroup = "JRDC";

    /// <summary>
    /// Exists only in the horizontal form, so a test for null also tells the two forms apart.
    /// </summary>
    private JointPanel? joint;
    /// <summary>
    /// Recorded in both forms, so that a change to the horizontal one knows whether to start
    /// hidden.
    /// </summary>
    private bool isTellingOfMuscle;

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

        joint = null;
        if (_isHorizontal)
        {
            joint = new JointPanel(CurrentGcomponent.TargetPanel, ModelView.GetNounName() ?? "", GetScene().SceneNoun);
        }
        else
        {
            TreeList.FitHeight(TreeList.Height);
        }
    }

    /// <summary>
    /// The old panel is taken now because UiInstanceAfter puts a new one, or null, in the field;
    /// its reading is stopped when the new form opens. The menu is then shown unless the form is
    /// horizontal and a muscle is being told about.
    /// </summary>
    public override Action? PrepareNewForm()
    {
        (JointPanel? before, Action? openAgain) = (joint, base.PrepareNewForm());
        return () =>
        {
            before?.StopReading();
            openAgain?.Invoke();
            UiDisplay(joint is null || !isTellingOfMuscle);
        };
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.ChangeInfoFontSize when para is int size:
                joint?.SetFontSize(size);
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate:
                MakeWay(para is not null);
                break;
            case SceneMessageCMD.CancelSelect or SceneMessageCMD.KFV2Data:
                MakeWay(false);
                break;
        }
    }

    public override void Exit()
    {
        joint?.StopReading();
        base.Exit();
    }

    public override void UiInstance(bool isHorizontal)
    {
        JointPanel.Register();
        base.UiInstance(isHorizontal);
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        // Tries a motion of the group "JRDC" first; only if there is none does the second call
        // run, which accepts the first motion in the list. It needs the rows that UiInstanceAfter
        // has built.
        _ = Touch(row => row.parent_name == FirstGroup) || Touch(static _ => true);
    }

    /// <summary>A group stands for its first motion.</summary>
    public bool Touch(string found) => Touch(row => row.am_no == found || row.parent_name == found);

    public override void OnClickItem(UiEventContext context)
    {
        // Only entries without children are motions; a click on a group passes by here without a
        // choice.
        if (context.Data is UiButton { DataB: KFRightMenuRoot { Children.Count: 0 } } button)
        {
            Choose(button);
        }
    }

    public void Back() => SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);

    private static kevr_kf_anim_info? RowOf(UiObject row) => (row.DataB as KFRightMenuRoot)?.Data as kevr_kf_anim_info;

    private bool Touch(Func<kevr_kf_anim_info, bool> isMeant)
    {
        // Searches the rows in list order and takes the first motion that fits. Without a match it
        // returns false and leaves the selection as it was, which lets callers try something else.
        if (TreeList.Children.FirstOrDefault(row => row.DataB is KFRightMenuRoot { Children.Count: 0 } && RowOf(row) is { } motion && isMeant(motion)) is not UiButton button)
        {
            return false;
        }

        // All rows are cleared before the new one is marked, so the previous choice does not stay
        // lit beside it.
        foreach (UiButton other in TreeList.Children.OfType<UiButton>())
        {
            other.IsSelected = false;
        }

        Mark(button);
        Choose(button);
        return true;
    }

    /// <summary>In a wide window what is told about a muscle takes the menu's place.</summary>
    private void MakeWay(bool forMuscle)
    {
        isTellingOfMuscle = forMuscle;
        if (joint is not null)
        {
            UiDisplay(!forMuscle);
        }
    }

    /// <summary>
    /// A row without motion data sends null, which the left menu takes as no motion and the bottom
    /// menu ignores.
    /// </summary>
    private void Choose(UiButton row) => SendMessageInModelView(FunctionID.All, SceneMessageCMD.KFV2Data, RowOf(row));
}
