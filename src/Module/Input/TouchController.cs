/*
 * Holds the model root and connects the gesture handlers to the queues of `EventController`.
 * `Init` finds the root and registers the handlers, and `close` takes them out again; between the
 * two, `SetModelOperator` can remove and restore the moves. `LockModel` and the `set...` methods
 * work differently: they pause or resume whole queues and leave the registrations alone. The
 * handlers read `root` afresh at each event, so replacing or clearing `mMoveObject` takes effect
 * at the next gesture.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Moves the model root of the older views by gestures: the object that carries the parent of all parts. The camera
/// stays.
/// </summary>
public sealed partial class TouchController : BaseController
{
    /// <summary>
    /// These names are the keys under which handlers are added and removed, so both calls must use
    /// the same one.
    /// </summary>
    private const string TapName = "ONECLICK";
    private const string DoubleTapName = "CHAIFEN";
    private const string PickName = "SelectRotationCenter";
    private const string TurnName = "RORATION";
    private const string PanName = "PAN";
    private const string PinchName = "ZOOM";
    private const string FourFingerName = "BOOM";
    private const string WheelName = "RollWheel";

    /// <summary>A view is open whose root the gestures move.</summary>
    private bool isOpen;

    public static TouchController instance => World.Current.Single<TouchController>();

    /// <summary>The model root; none before the older views have one.</summary>
    public static SceneObject? root => instance.mMoveObject.Alive();

    /// <summary>
    /// May still refer to an object that is gone; read it through `root`, which filters it with
    /// `Alive`.
    /// </summary>
    public SceneObject? mMoveObject { get; set; }

    public float RotationSpeed { get; set; } = 0.5f;

    public float rotateMouseSpeedX { get; set; } = 600;

    public float rotateMouseSpeedY { get; set; } = 600;

    public float rotateTouchSpeedX { get; set; } = 5;

    public float rotateTouchSpeedY { get; set; } = 9.5f;

    public bool IsCompatible3DModels { get; set; }

    private static EventController Input => EventController.Instance;

    /// <summary>Finds the root and registers the gestures.</summary>
    public void Init()
    {
        // A living root is kept; the search by default name runs only without one. If that fails
        // too, no gesture is registered and `isOpen` stays as it was.
        mMoveObject = root ?? World.Current.Objects.Find(SceneObject.DefaultName);
        if (root is null)
        {
            return;
        }

        isOpen = true;
        onScrollFinish = () => kelto_log.kelto_write_log("滚动缩放结束");
        // Registered here and not in `AddMoves`, so picking a rotation centre still works after
        // `SetModelOperator(false)`; `close` removes it.
        Input.onefingerDownEventQueue.addController(PickName, SelectRotationCenter, WINDOWS_MODE.IN_MODEL_WIN);
        AddMoves();
    }

    public void close()
    {
        // From here on `SetModelOperator(true)` adds nothing until the next successful `Init`.
        isOpen = false;
        Input.onefingerDownEventQueue.removeController(PickName, SelectRotationCenter);
        RemoveMoves();
    }

    public void SetModelOperator(bool isCanOperator)
    {
        // Without a root the call is ignored in both directions, so handlers are not removed
        // either.
        if (root is null)
        {
            return;
        }

        if (!isCanOperator)
        {
            RemoveMoves();
        }
        else if (isOpen)
        {
            AddMoves();
        }
    }

    /// <summary>Turning alone.</summary>
    public void SetModelRotationOperator(bool isCanRotation)
    {
        if (isCanRotation)
        {
            // Uses the same queue and name as `AddMoves`, but registers no other gesture. Without
            // a living root it takes the one from the first view of the nerve scene, which may
            // also be null.
            mMoveObject = root ?? FirstViewOfNerves();
            Input.onefingerMoveEventQueue.addController(TurnName, roration, WINDOWS_MODE.IN_MODEL_WIN);
        }
        else
        {
            // Zoom and pan also lose their root here and do nothing until one is set again.
            mMoveObject = null;
            Input.onefingerMoveEventQueue.removeController(TurnName, roration);
        }
    }

    public void LockModel(bool isLocked)
    {
        // Pausing keeps the handlers registered, so unlocking needs neither `Init` nor `AddMoves`.
        setPan(!isLocked);
        setRotation(!isLocked);
        setZoom(!isLocked);
        ModelClickController.instance?.SetClickActive(!isLocked);
    }

    public void setRotation(bool isOn) => Switch(isOn, Input.onefingerMoveEventQueue);

    public void setZoom(bool isOn)
    {
        // Pinch and wheel arrive through separate queues, and both have to be switched to stop
        // zooming.
        Switch(isOn, Input.twofingerZoomEventQueue);
        Switch(isOn, Input.MouseRollWheelQueue);
    }

    public void setPan(bool isOn) => Switch(isOn, Input.twofingerPanEventQueue);

    public void setBoom(bool isOn) => Switch(isOn, Input.fourfingerBoomEventQueue);

    public void boomCallback(MultifingersPosition fingers)
    {
    }

    /// <summary>Back to the pose of the content's row, with the camera at the origin.</summary>
    public void ResetObject()
    {
        string pose = PublicData.instance.kevrNoun?.camera_params ?? "";
        // With no row, an empty or unreadable pose, or no root, the model keeps its place; the
        // steps after this block run all the same.
        if (pose.Length > 0 && root is { } moved && camera_params.Read(pose) is { } read)
        {
            moved.Place.Position = PublicTools.vector2Vecotor(read.parent_pos);
            moved.Place.Euler = PublicTools.vector2Vecotor(read.parent_rot);
            moved.Place.LocalScale = PublicTools.vector2Vecotor(read.parent_scale);
            // Set last because it is a position in the world, not a local one: moving, turning or
            // scaling the parent afterwards would carry the child away from it.
            moved.Children.FirstOrDefault()?.Place.Position = PublicTools.vector2Vecotor(read.child_pos);
        }

        // The chosen rotation centre is dropped even when no pose was read.
        rotateCenterModel = null;
        isChangeRotateCenter = false;
        if (Camera.Main is { } camera)
        {
            camera.Place.Position = Vector3.Zero;
        }
    }

    /// <summary>Puts the root at a distance before the camera.</summary>
    public void SetTransformRotateAround(Place goMove, float dis)
    {
        // The parent of `goMove` becomes the new root; an object without a parent changes nothing.
        if (goMove.Object.Parent is not { } moved)
        {
            return;
        }

        mMoveObject = moved;
        // Replaces the whole local pose, so earlier turning and zooming are lost: only `dis` along
        // Z remains, with no rotation and scale 1.
        moved.Place.LocalValues = new PlaceValues(new Vector3(0, 0, dis), Quaternion.Identity, Vector3.One);
        if (LoadTemplate.instance.modelParent is { } parts)
        {
            // Clears any offset of the parts from their parent, so that the distance just set
            // holds for them.
            parts.Place.LocalPosition = Vector3.Zero;
        }
    }

    public override string GetSceneType() => throw new NotImplementedException();

    private static void Switch<T, W>(bool isOn, EventExeQueue<T, W> queue)
    {
        if (isOn)
        {
            queue.Play();
        }
        else
        {
            queue.Pause();
        }
    }

    /// <summary>
    /// Null unless the current scene is of this type and its first view has an operator with an
    /// object.
    /// </summary>
    private static SceneObject? FirstViewOfNerves() =>
        SceneManagement.instance.getCurrentScene() is { SceneType: "CranialNerve" } scene
            ? scene.modelViewList.FirstOrDefault()?.ModelOperatorHandle?.newSceneObject
            : null;

    /// <summary>
    /// Shared by `Init` and `SetModelOperator`. A queue or name added here needs its counterpart in
    /// `RemoveMoves`, or the handler outlives `close`.
    /// </summary>
    private void AddMoves()
    {
        // Taps are handled by another controller; without it they are left out, and the other
        // gestures still work.
        if (ModelClickController.instance is { } taps)
        {
            Input.oneClickEventQueue.addController(TapName, taps.modelSelect, WINDOWS_MODE.IN_MODEL_WIN);
            Input.douleClickEventQueue.addController(DoubleTapName, taps.doubleClickCallback, WINDOWS_MODE.IN_MODEL_WIN);
        }

        Input.onefingerMoveEventQueue.addController(TurnName, roration, WINDOWS_MODE.IN_MODEL_WIN);
        Input.twofingerPanEventQueue.addController(PanName, pan, WINDOWS_MODE.IN_MODEL_WIN);
        Input.twofingerZoomEventQueue.addController(PinchName, zoom, WINDOWS_MODE.IN_MODEL_WIN);
        Input.fourfingerBoomEventQueue.addController(FourFingerName, boomCallback, WINDOWS_MODE.IN_MODEL_WIN);
        Input.MouseRollWheelQueue.addController(WheelName, MouseRollWheelProc, WINDOWS_MODE.IN_MODEL_WIN);
    }

    private void RemoveMoves()
    {
        // The name decides which handler goes.
        Input.oneClickEventQueue.removeController(TapName, SelectRotationCenter);
        Input.douleClickEventQueue.removeController(DoubleTapName, SelectRotationCenter);
        Input.onefingerMoveEventQueue.removeController(TurnName, roration);
        Input.twofingerPanEventQueue.removeController(PanName, pan);
        Input.twofingerZoomEventQueue.removeController(PinchName, zoom);
        Input.fourfingerBoomEventQueue.removeController(FourFingerName, boomCallback);
        Input.MouseRollWheelQueue.removeController(WheelName, MouseRollWheelProc);
    }
}
