/*
 * Carries a one-finger drag from press to release and holds the rotation's settings.
 * start_rotation notes the place, time and camera text and finds the middle in sight; each
 * rotation step turns the node and announces a start or a rest; end_rotation records the change
 * unless the press was a tap. SetTarget and MoveModelsToCenter bring parts to the middle through
 * the anatomy view, and XiaoRenRot is the step that the turntable's timer repeats. Type decides
 * which handlers are registered, Mode which drags are announced.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Turns the view by a drag: about the point under the finger, a selected part, or the middle of what is in view. A
/// double tap brings a part to the middle.
/// </summary>
public partial class RotationFunction : GestureFunction
{
    private const float TapSeconds = 0.3f;
    private const float TapPixels = 8;

    /// <summary>
    /// Null when the view is of another kind; then the focusing methods do nothing, IsModelInView
    /// gives an empty list and no part counts as cut.
    /// </summary>
    private readonly AnatomyModelView? _anatomyModelView;
    private string oldCamera = "";
    private double ClickDownTime;
    private Vector3 ClickMousePosition;
    /// <summary>
    /// True when the last turn went about the point picked under the finger, false for a chosen
    /// centre or the middle; SendOperaMsgByRotationEventMode filters by it.
    /// </summary>
    private bool isNochooseModelRotate;
    private bool isAR;

    public RotationFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive)
        : base(mv, fid, defaultEventActive)
    {
        _anatomyModelView = mv as AnatomyModelView;
        // Reads the type of the view's scene, so the view needs its Scene before this function is
        // made.
        SetWorkType();
    }

    /// <summary>Which handlers a function registers besides those of the drag.</summary>
    public enum RotationType
    {
        Standard,
        WithoutDoubleClick,
        WithOutClickFoucs,
        WithOutDoubleClickAndClickFoucs,
    }

    /// <summary>Which drags the other functions hear of.</summary>
    public enum RotationEventMode
    {
        BlankRot,
        ChoosedModeRot,
        NoChooseModeRot,
    }

    /// <summary>Degrees for each unit of a drag.</summary>
    public float RotationSpeed { get; set; } = 0.5f;

    public float rotateMouseSpeedX { get; set; } = 600;

    public float rotateMouseSpeedY { get; set; } = 600;

    public float rotateTouchSpeedX { get; set; } = 5;

    public float rotateTouchSpeedY { get; set; } = 9.5f;

    public RotationType Type { get; private set; }

    public RotationEventMode Mode { get; private set; }

    /// <summary>The camera record of the last undo or redo.</summary>
    public RecordCameraChange? record { get; private set; }

    /// <summary>
    /// With FocusesOnDoubleTap this splits the types: Standard has both the pick and the double
    /// tap, WithoutDoubleClick only the pick, WithOutClickFoucs only the double tap, and the last
    /// type neither.
    /// </summary>
    private bool PicksCentre => Type is RotationType.Standard or RotationType.WithoutDoubleClick;

    private bool FocusesOnDoubleTap => Type is RotationType.Standard or RotationType.WithOutClickFoucs;

    public override void Init()
    {
        kelto_log.kelto_write_log("Rotation function init.");
        base.Init();
    }

    public void SetWorkType() => Type = ModelView.Scene.SceneType switch
    {
        "KEVR_MODELS" or "Oral" or "DetailSystem" or "MODELS" or "ScanModel" => RotationType.Standard,
        "ACU_LITE" or "ACU" or "ACU_PLUS" => RotationType.WithoutDoubleClick,
        _ => RotationType.WithOutDoubleClickAndClickFoucs,
    };

    /// <summary>
    /// Sets the type alone and leaves registered handlers as they are, so call it while they are
    /// unregistered.
    /// </summary>
    public void SetWorkType(RotationType type) => Type = type;

    public void Reset()
    {
        ChangeWorkType(SetWorkType);
        SetChangeRotateCenter(null);
        // Clears what the call before leaves standing: centerTrans and IsSetChangeRotateCenter.
        SetChangeRotateCenterByObj(null);
    }

    /// <summary>Lets drags through for everybody, or holds them back.</summary>
    public void setRotation(bool ss)
    {
        if (ss)
        {
            Input.onefingerMoveEventQueue.Play();
        }
        else
        {
            Input.onefingerMoveEventQueue.Pause();
        }
    }

    public void start_rotation(Vector3 loc)
    {
        ClickMousePosition = loc;
        ClickDownTime = World.Current.Clock.GameTime;
        oldCamera = ModelView.GetCameraParam();
        FindMiddle();
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.XiaoRenRotation, false);
    }

    /// <summary>One step of a drag.</summary>
    public virtual void rotation(Vector3 loc, Vector3 deltaPosition)
    {
        if (Node is not { } node)
        {
            return;
        }

        // A step without movement means that the finger rests, which ends the operation for the
        // others. Clearing the flag lets the next moving step announce a new start within the same
        // drag.
        if (deltaPosition == Vector3.Zero)
        {
            isStartTwofingerMove = false;
            SendOperaMsgByRotationEventMode(SceneMessageCMD.OneOperaEventEnd);
            return;
        }

        // The turn has to come before the announcement below, because it sets
        // isNochooseModelRotate, which decides whether the message is sent.
        TurnAboutCentre(node, ModelMoves.TurnOf(deltaPosition));
        SendMessageInModelView(FunctionID.OutOfModelView, SceneMessageCMD.RefreshXiaoRenRotation, node.Rotation);
        if (!isStartTwofingerMove)
        {
            isStartTwofingerMove = true;
            SendOperaMsgByRotationEventMode(SceneMessageCMD.OneOperaStart);
        }
    }

    public void end_rotation(Vector3 loc)
    {
        // Both limits must hold for a tap: 0.2 seconds and 5 pixels is one and leaves no record,
        // while 0.2 seconds and 20 pixels is a drag and is recorded if the camera text changed.
        bool wasTap = World.Current.Clock.GameTime - ClickDownTime < TapSeconds
            && Vector3.Distance(loc, ClickMousePosition) < TapPixels;
        if (!wasTap)
        {
            RecordIfMoved();
        }

        isStartTwofingerMove = false;
        SendOperaMsgByRotationEventMode(SceneMessageCMD.OneOperaEventEnd);
    }

    public void DoubleClick(Vector3 loc)
    {
        // An object without a Model is looked up under its own name instead of a part name.
        if (_anatomyModelView?.FindClickModelByMousePosition(loc) is { } picked
            && _anatomyModelView.IsBelongInModelView(picked.Get<Model>()?.PartName ?? picked.Name))
        {
            SetTarget(picked);
        }
    }

    /// <summary>Brings a part to the middle, as a step that undo takes back.</summary>
    public void SetTarget(SceneObject go)
    {
        if (_anatomyModelView is { } view)
        {
            // Taken before the move starts, since RecordIfMoved, passed as the callback, compares
            // against it.
            oldCamera = view.GetCameraParam();
            view.MoveToMiddle(view.GetModelPosition(go.Name), RecordIfMoved);
        }
    }

    /// <summary>Brings a point of the parts' space to the middle.</summary>
    public void SetTarget(Vector3 targetPos) => _anatomyModelView?.MoveToMiddle(targetPos, null);

    public void MoveModelsToCenter(List<string>? modelNameList)
    {
        if (_anatomyModelView is not { } view || view.GetKevrNoun()?.sceneType == "Oral")
        {
            return;
        }

        // A name given twice counts once, and OfType drops the names for which no part is found.
        // If none is left, the view stays where it is.
        List<Model> parts = [.. (modelNameList ?? []).Distinct().Select(view.GetModelByName).OfType<Model>()];
        if (parts.Count > 0)
        {
            SetTarget(MiddleIn(view.ModelOperatorHandle!.modelParent.Place, parts));
        }
    }

    /// <summary>One step of the turntable.</summary>
    public void XiaoRenRot()
    {
        if (Node is { } node)
        {
            World.Current.Frame.TargetRate = 60;
            QualityManager.SetAppBusy();
            // At the default speed of 0.5 each step passes 2.5 to Turn.
            node.Turn(-Vector3.UnitY, RotationSpeed * 5);
            SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.RefreshXiaoRenRotation, node.Rotation);
        }
    }

    /// <summary>The shown parts that the camera sees.</summary>
    public List<Model> IsModelInView() => ModelView.LookingCamera is { } camera && _anatomyModelView is { } view
        ? [.. ModelMoves.InSight(view, camera)]
        : [];

    public void SendOperaMsgByRotationEventMode(SceneMessageCMD msg)
    {
        // After a drag about a picked point BlankRot stays silent and NoChooseModeRot sends; after
        // any other drag it is the reverse. ChoosedModeRot lets both through.
        bool isHeard = Mode switch
        {
            RotationEventMode.BlankRot => !isNochooseModelRotate,
            RotationEventMode.NoChooseModeRot => isNochooseModelRotate,
            _ => true,
        };
        if (isHeard)
        {
            Tell(msg);
        }
    }

    private void RecordIfMoved()
    {
        string current = ModelView.GetCameraParam();
        // An empty oldCamera means that no drag or focus has noted a state yet, so there is
        // nothing to go back to. Equal texts mean that the view did not move, and a record would
        // be an undo step without effect.
        if (oldCamera.Length > 0 && oldCamera != current)
        {
            RecordCamera(oldCamera, current);
        }
    }
}
