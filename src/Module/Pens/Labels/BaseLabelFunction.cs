using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The labels of one model view: names that are pinned to its parts and grouped by the pose in which they were placed.
/// Subclasses know how a part is named and how it lights up.
/// </summary>
public abstract partial class BaseLabelFunction : PanelHostFunction<LabelPanel>
{
    private const int _maxMarkCount = 30;

    /// <summary>The view takes its first pose in this time.</summary>
    private const float StartSeconds = 0.5f;

    private readonly PPTRkeyMode _pptRkeyMode;
    private bool isSaved;

    /// <summary>For new labels.</summary>
    protected BaseLabelFunction(
        BaseModelView view, FunctionID fid, bool active, LabelMode mode, bool isAR, PPTRkeyMode pptRkeyMode)
        : base(view, fid, active) => (CurrentLabelMode, this.isAR, _pptRkeyMode) = (mode, isAR, pptRkeyMode);

    /// <summary>For those of a saved mark.</summary>
    protected BaseLabelFunction(
        BaseModelView view, FunctionID fid, bool active, LabelMode mode, MarkerEntity mark, bool isAR, PPTRkeyMode pptRkeyMode)
        : this(view, fid, active, mode, isAR, pptRkeyMode) => CurrentShowMarker = mark;

    public LabelMode CurrentLabelMode { get; private set; }

    /// <summary>The mark that is shown; none while a new one is made.</summary>
    public MarkerEntity? CurrentShowMarker { get; }

    public LabelPanel? LabelPanel => Panel;

    public bool isAR { get; }

    /// <summary>New cards join the column at the left.</summary>
    public bool IsLeft { get; set; } = true;

    /// <summary>A card follows a finger.</summary>
    public bool IsDragLabel { get; set; }

    /// <summary>The model can be turned, and taps make no labels.</summary>
    public bool IsShiJiao { get; set; }

    /// <summary>The chosen label.</summary>
    public MarkLabelItem? CurrentMarkLabelItem { get; private set; }

    /// <summary>On a slide that plays, cards neither open nor move.</summary>
    public bool IsAnswering => _pptRkeyMode != PPTRkeyMode.None || CurrentLabelMode == LabelMode.EditLabelMode;

    public PPTRkeyMode OpeningMode => _pptRkeyMode;

    public int MarkCount => allMarkViews.Sum(view => view.LabelItemList.Count);

    public LabelRoom Room => LabelRoom.Of(_mainCamera!);

    protected Camera? _mainCamera => ModelView.LookingCamera;

    private SceneObject MarkPointManager => ModelView.ModelOperatorHandle!.MarkPointManager;

    private static EventController Input => EventController.Instance;

    private string StartTimer => "LabelInit" + IndexNo;

    /// <summary>On a slide the labels wait for the end of its entrance.</summary>
    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        if (IsAnswering)
        {
            InitLabelUi(StartSeconds);
        }
    }

    public override void EventRegister(bool enable, bool changeActive)
    {
        Tick.RemoveFrameLateInvoke(RefreshMarkPointUi);
        if (EventActive && enable)
        {
            Tick.AddFrameLateInvoke(RefreshMarkPointUi); // once the model has moved
        }
    }

    public override void Exit()
    {
        Input.systemTimerQueue.cancelOnetimeTimer(StartTimer);
        RegisterEditModeEvent(false);
        RegisterCancelLineEvent(false);
        base.Exit();
    }

    /// <summary>Once the dialog has gone after saving, nothing is left to do here.</summary>
    public override void OnRestoreToFront()
    {
        base.OnRestoreToFront();
        if (isSaved)
        {
            Panel?._markLabelEditUi.SaveDone();
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.IntoEditLabelMode or SceneMessageCMD.IntoShowLabel or SceneMessageCMD.IntoMarkerEdit:
                Panel?.Begin(this);
                break;
            case SceneMessageCMD.PPTChangePageAnimDone when _pptRkeyMode == PPTRkeyMode.None:
                InitLabelUi(0);
                break;
            case SceneMessageCMD.SaveBookMark:
                isSaved = true;
                break;
            case SceneMessageCMD.SetCameraOcclusion:
                currentUiPanelProxy?.GoBehindPages();
                break;
            case SceneMessageCMD.RestoreCameraOcclusion:
                currentUiPanelProxy?.ComeBeforePages();
                break;
        }
    }

    /// <summary>Forgets how the last labelled part was lit up.</summary>
    public abstract void ResetOldSelectColor();

    /// <summary>Lights up the part of a label.</summary>
    protected abstract void ChangeSelectModel(MarkLabelItem label);

    /// <summary>The dot of a label was tapped.</summary>
    public abstract void ClickLabelByMarkPoint(MarkLabelItem label);

    /// <summary>Names a new label after the part that was tapped.</summary>
    protected abstract void SetMarkLabelByRayInfo(MarkLabelItem label, RayHit hit);

    /// <summary>Finds the part of a saved label.</summary>
    protected abstract void SetMarkLabelByModelName(MarkLabelItem label, MarkerViewLabelEntity record);

    private void InitLabelUi(float delay) =>
        Input.systemTimerQueue.registerOnetimeTimer(StartTimer, delay, () => Panel?.Begin(this));
}
