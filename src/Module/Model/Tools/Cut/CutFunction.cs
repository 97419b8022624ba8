using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Opens the cutting panel for its view, and takes cuts back and makes them again.</summary>
public sealed class CutFunction(BaseModelView view, FunctionID fid, bool active) : BaseNoUIModelFuction(view, fid, active)
{
    private const string Panel = nameof(CutPanel);

    /// <summary>The way of cutting that takes all parts along the line.</summary>
    private const int Several = 1;

    /// <summary>Tells the tool bar that cutting is over.</summary>
    public const int Over = -1;

    private readonly List<CutModelBackEvent> steps = [];
    private int stepState;
    private bool isOpen;

    private FullAnatomyModelView? View => ModelView as FullAnatomyModelView;

    private static CutPanel? Shown => UIManager.GetModule(Panel)?.GetPanel() as CutPanel;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CutType when para is int kind && !isOpen:
                Enter(kind);
                break;
            case SceneMessageCMD.AutoCut when para is CutData cut:
                Enter(Several, cut);
                break;
            case SceneMessageCMD.UpdateUndoRedoUI when para is int state:
                stepState = state;
                Shown?.ShowSteps(state);
                break;
            case SceneMessageCMD.RecordOneEvent when para is EventRecord { data: CutModelBackEvent step }:
                steps.Add(step);
                break;
            case SceneMessageCMD.UnDo when para is EventRecord { data: CutModelBackEvent step } && View is { } view:
                step.Undo(view);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { data: CutModelBackEvent step } && View is { } view:
                step.Redo(view);
                break;
            case SceneMessageCMD.Reset:
                ForgetAll();
                break;
        }
    }

    /// <summary>A scene that comes over this one takes the screen; afterwards cutting goes on.</summary>
    public override void Open()
    {
        base.Open();
        if (isOpen)
        {
            ShowPanel(0);
        }
    }

    public override void Close()
    {
        base.Close();
        if (isOpen)
        {
            UIManager.HideModule(Panel, true);
        }
    }

    public override void Exit()
    {
        base.Exit();
        isOpen = false;
        UIManager.GetModule(Panel)?.resetData(null, false); // the panel is kept, but not the view
    }

    /// <param name="kind">The way of cutting at first.</param>
    /// <param name="cut">Made at once, without a line drawn by the user.</param>
    private void Enter(int kind, CutData? cut = null)
    {
        if (View is not { } view)
        {
            return;
        }

        if (isOpen)
        {
            ShowPanel(kind, cut);
            return;
        }

        isOpen = true;
        ModelView.SendMessageInModelView(FunctionID.Cut, FunctionID.All_Exclude_Myself, SceneMessageCMD.CloseOtherFunction, null);
        EndSelection(view);
        view.ReplaceModelForEnterCuting();
        view.UpdateDisplayModelsListInformation();
        GetScene().TakeBackKey(Panel, Leave);
        SendMessageInModelView(FunctionID.LeftMenu, SceneMessageCMD.CutType, kind);
        ShowPanel(kind, cut);
    }

    private void Leave()
    {
        isOpen = false;
        UIManager.HideModule(Panel, true);
        GetScene().FreeBackKey(Panel);
        View?.ReplaceModelForExitCuting();
        View?.UpdateDisplayModelsListInformation();
        SendMessageInModelView(FunctionID.LeftMenu, SceneMessageCMD.CutType, Over);
    }

    private void ShowPanel(int kind, CutData? cut = null)
    {
        UIManager.ShowModule(Panel, new CutTask(View!, kind, Leave, cut));
        Shown?.ShowSteps(stepState);
    }

    /// <summary>Its parts may not stand in the view while it is cut. Opening leaves no step to undo.</summary>
    private static void EndSelection(FullAnatomyModelView view)
    {
        if (view.SelectManager.GetCurrentSelectionInformation() is { MultiSelectFlag: true } several)
        {
            view.SelectManager.ExitMultiSelectModel(several, false);
        }

        view.SelectManager.BlankClickProcess(view.SelectManager.GetCurrentSelectionInformation(), false);
    }

    /// <summary>The view puts everything together again and leaves cutting; with the panel open it comes back to it.</summary>
    private void ForgetAll()
    {
        foreach (CutModel cut in steps.SelectMany(step => step.Result))
        {
            cut.Destory(); // also what had been undone
        }

        steps.Clear();
        if (isOpen)
        {
            World.Current.Posts.Add(() =>
            {
                if (isOpen && View is { } view)
                {
                    view.ReplaceModelForEnterCuting();
                    view.UpdateDisplayModelsListInformation();
                    Shown?.SetCutType(0);
                }
            });
        }
    }
}
