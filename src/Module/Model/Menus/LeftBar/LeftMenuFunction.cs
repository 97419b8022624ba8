using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The tools beside the model. The bar does nothing to the model itself: each button tells the function that
/// owns the feature, opens a scene over this one, or asks the host.
/// </summary>
public partial class LeftMenuFunction : BaseModelFunction
{
    private readonly bool _isPPTMode;
    private UIGcomponentAgent? CurrentGcomponent;
    private bool isHorizontal;
    private bool DefaultCut = true;

    /// <summary>The view has parts that can be cut.</summary>
    private bool isCanCut;

    /// <summary>A saved view would lack its cuts, so none is saved until a reset.</summary>
    private bool hasCuts;
    private int undoState;

    public LeftMenuFunction(BaseModelView view, FunctionID fid, bool active, bool isPPTMode)
        : base(view, fid, active) => _isPPTMode = isPPTMode;

    /// <summary>For views of one topic: no cursor, split, mark or saved view.</summary>
    public bool isHidePartUI { get; set; }

    protected virtual string PackageName => "firstPage";

    private UiComponent Bar => CurrentGcomponent!.TargetPanel;

    private string ComponentName => isHorizontal ? "3D_L_H" : "3D_L";

    private kevr_noun? Noun => GetScene().tempNoun;

    public override void Init() => _initBtnStatus = new InitBtnStatus();

    public override void UiInstance(bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, ComponentName, true, isHorizontal ? UIDisplayArea.Right : UIDisplayArea.Left, 20,
            isHorizontal ? AnchorPoint.Null : AnchorPoint.UP_Left);
        BindButtons();
        TakeBackKey();
        if (ModelView._kevrNoun?.nounNo == "KEVR0001" || Noun?.sceneType is "LCJP_MODELS" or "KEVR_MODELS")
        {
            _initBtnStatus.SignSave = false;
            SetUsable("model", false);
        }

        Bar.Show("brush", false);
        ChangeBrush(0);
        ShowUndo(0);
        if (Bar.GetChild("title") is { } title)
        {
            title.Text = ModelView.GetNounName() ?? "";
        }

        if (isHidePartUI || IsMarkedScan)
        {
            HidePartOfUi();
        }

        ApplyInitialStates();
        DimMissingTools();
        CurrentGcomponent.ChangeColor();
    }

    public override Action? PrepareNewForm()
    {
        UiComponent before = Bar;
        int undo = undoState;
        return () =>
        {
            PageState.Carry(before, Bar);
            ShowUndo(undo);
            ShowHint();
            if (_isPPTMode)
            {
                HideForCourseware();
            }

            CurrentGcomponent!.ChangeColor();
        };
    }

    public override void UiDispose()
    {
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        if (_isPPTMode)
        {
            DefaultCut = false;
            HideForCourseware();
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.UpdateUndoRedoUI when para is int state:
                ShowUndo(state);
                break;
            case SceneMessageCMD.UnDo when para is EventRecord { data: ModelsLeftMenuBackEvent step }:
                OnMenuClick(BuryKey.num_engine_lasts);
                Replay(step.LeftMenuType, !step.State);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { data: ModelsLeftMenuBackEvent step }:
                OnMenuClick(BuryKey.num_engine_nexts);
                Replay(step.LeftMenuType, step.State);
                break;
            case SceneMessageCMD.Reset:
                hasCuts = false;
                ResetBar();
                break;
            case SceneMessageCMD.ChangeColor when para is int index:
                ChangeBrushColour(index);
                break;
            case SceneMessageCMD.ChangeBurshIcon when para is int index:
                ChangeBrush(index);
                break;
            case SceneMessageCMD.IsOpenAR when para is bool isOpen:
                FollowAR(isOpen);
                break;
            case SceneMessageCMD.CloseOtherFunction:
                FollowModes(source);
                break;
            case SceneMessageCMD.OpenPaintMap:
                UiDisplay(false);
                break;
            case SceneMessageCMD.ClosePaintMap:
                UiDisplay(true);
                break;
            case SceneMessageCMD.IsCanCut when para is bool canCut:
                isCanCut = canCut;
                SetUsable("cut", DefaultCut && isCanCut);
                break;
            case SceneMessageCMD.CutType when para is int kind:
                FollowCutting(kind);
                break;
            case SceneMessageCMD.CutDown:
                hasCuts = true;
                SetUsable("save", false);
                break;
            case SceneMessageCMD.XiaoRenRotation when para is bool isTurning:
                Bar.Mark("Rotate", isTurning);
                break;
        }
    }

    public virtual void OnMenuClick(BuryKey key) => EngineMessageManager.SendMessageToRn(key);

    private UiButton? Button(string name) => Bar.GetChild(name) as UiButton;

    private bool IsSelected(string name) => Button(name)?.IsSelected ?? false;

    private void SetUsable(string name, bool isUsable)
    {
        if (Bar.GetChild(name) is { } child)
        {
            CurrentGcomponent!.DisableAndFade(child, isUsable && IsOffered(name));
        }
    }

    private void ShowUndo(int state)
    {
        undoState = state;
        Bar.Show("Previous", PublicTools.GetUndoSelected(state));
        Bar.Show("Next step", PublicTools.GetRedoSelected(state));
    }
}
