using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Enlarges and shrinks the view about the point under the fingers or the pointer. At its smallest the model draws
/// back to its standard depth instead.
/// </summary>
public class ZoomFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive, float standardZ)
    : GestureFunction(mv, fid, defaultEventActive)
{
    private const float StepBack = 0.03f;
    private const float GroundDistance = 2500;

    private readonly float _standardZ = standardZ;
    private float checkValue0;
    private bool isScroll;
    private bool isStartRoutine;

    /// <summary>Change of scale for each pixel of a pinch.</summary>
    public float ZoomSpeed { get; set; } = 0.003f;

    public float minZoom { get; set; } = 0.5f;

    public float maxZoom { get; set; } = 10000;

    /// <summary>Runs when the wheel has come to rest.</summary>
    public Action? onScrollFinish { get; set; }

    private string PinchName => "ZOOM" + IndexNo;

    private string WheelName => "RollWheel" + IndexNo;

    private string EndTimer => "zoomEndCheck" + IndexNo;

    /// <summary>The mean of the middles of the shown parts that the camera sees; fails when it sees none.</summary>
    public static Vector3 CalculateCenterInCameraView(BaseModelView? modelView)
    {
        if (modelView is null)
        {
            throw new InvalidOperationException("modelView is null !!!");
        }

        Camera camera = modelView.LookingCamera
            ?? throw new InvalidOperationException($"{modelView} is not find ViewCamera !!!");
        return ModelMoves.MiddleInSight(modelView, camera)
            ?? throw new InvalidOperationException("calculation center of model is Error !!!");
    }

    public override void Init()
    {
        kelto_log.kelto_write_log("Zoom function init.");
        base.Init();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.Reset)
        {
            resetStartAndEndCheck();
        }
    }

    public override void Exit()
    {
        EventRegister(false, false);
        resetStartAndEndCheck();
        base.Exit();
    }

    /// <summary>One step of a pinch; the change of the fingers' distance is positive when they spread.</summary>
    public void zoom(Vector3 positions, float touchDelta)
    {
        bool isLarger = touchDelta > 0;
        if (Node is not { } node || touchDelta == 0 || (!isLarger && DrawBack(node)) || IsAtEnd(node, isLarger))
        {
            return;
        }

        ZoomSpeed = MathF.CopySign(ZoomSpeed, touchDelta);
        Vector3 point = ModelMoves.PinchPoint(World.Current.Input);
        if (FocusOf(point, (view, camera, _) => ModelMoves.MiddleInSight(view, camera)) is not { } focus)
        {
            kelto_log.error_log("not hit any thing, invalid zoom in/out");
            return;
        }

        ModelMoves.ScaleAbout(node, focus, 1 + (MathF.Abs(touchDelta) * ZoomSpeed), minZoom, maxZoom);
        CheckZoomStartAndEnd(node.LocalScale.Z);
    }

    /// <summary>One step of the wheel; only its direction counts.</summary>
    public void MouseRollWheelProc(Vector3 obj)
    {
        int turn = World.Current.Input.WheelSteps;
        if (Node is not { } node || turn == 0)
        {
            return;
        }

        bool isLarger = turn > 0;
        if (!IsAtEnd(node, isLarger))
        {
            if (!ZoomByWheel(node, isLarger))
            {
                return;
            }
        }
        else if (!isLarger)
        {
            DrawBack(node);
        }

        isScroll = true;
        BeginMove();
        if (!isStartRoutine)
        {
            isStartRoutine = true;
            Tick.StartRoutineInvoke(checkScroll(null));
        }
    }

    public void start_zoom(Vector3 loc, Vector3 loc1)
    {
    }

    public void end_zoom(Vector3 loc, Vector3 loc1) => EndMove();

    /// <summary>Begins a zoom for the others, and ends it when the scale has rested for a moment.</summary>
    public void CheckZoomStartAndEnd(float checkValue)
    {
        checkValue0 = checkValue;
        BeginMove(EndTimer, () => checkValue0);
    }

    public void resetStartAndEndCheck()
    {
        checkValue0 = 0;
        isStartTwofingerMove = false;
        Timers.cancelCycletimeTimer(EndTimer);
    }

    /// <summary>Ends a zoom by the wheel when it has rested for a moment.</summary>
    public IEnumerator checkScroll(Action? callback)
    {
        while (isScroll)
        {
            isScroll = false;
            yield return Wait.Seconds(0.2f);
        }

        onScrollFinish?.Invoke();
        isStartRoutine = false;
        EndMove();
    }

    protected override void AddHandlers()
    {
        Input.twofingerZoomEventQueue.addController(PinchName, zoom, WINDOWS_MODE.IN_MODEL_WIN, ModelView);
        Input.MouseRollWheelQueue.addController(WheelName, MouseRollWheelProc, WINDOWS_MODE.IN_MODEL_WIN, ModelView);
        Input.twofingerDownEventQueue.addController(PinchName, start_zoom, WINDOWS_MODE.IN_MODEL_WIN, ModelView);
        Input.twofingerUpEventQueue.addController(PinchName, end_zoom, WINDOWS_MODE.IN_MODEL_WIN, ModelView);
        kelto_log.kelto_write_log("Zoom event regiester.");
    }

    protected override void RemoveHandlers()
    {
        Input.twofingerZoomEventQueue.removeController(PinchName, zoom);
        Input.MouseRollWheelQueue.removeController(WheelName, MouseRollWheelProc);
        Input.twofingerDownEventQueue.removeController(PinchName, start_zoom);
        Input.twofingerUpEventQueue.removeController(PinchName, end_zoom);
        kelto_log.kelto_write_log("Zoom event unregiester.");
    }

    /// <summary>The point of the model under a screen point, or what stands for it over the bare background.</summary>
    private Vector3? FocusOf(Vector3 screenPoint, Func<BaseModelView, Camera, Vector3, Vector3?> overGround)
    {
        if (ModelView.LookingCamera is not { } camera)
        {
            return null;
        }

        List<RayHit> hits = ModelMoves.Hits(ModelView, camera, screenPoint);
        return hits is [{ Object.Tag: ModelMoves.Ground } ground]
            ? overGround(ModelView, camera, ground.Point)
            : ModelMoves.ModelPoint(hits);
    }

    private bool ZoomByWheel(Place node, bool isLarger)
    {
        var pointer = new Vector3(World.Current.Input.Pointer, 0);
        if (FocusOf(pointer, (view, camera, ground) => ground / GroundDistance * DepthOf(view, camera)) is not { } focus)
        {
            kelto_log.kelto_write_log("not hit any thing, invalid zoom in/out");
            return false;
        }

        float share = MathF.Abs(ComponentConfig.MouseZoomSpeed) / 100;
        ModelMoves.ScaleAbout(node, focus, isLarger ? 1 + share : 1 - share, minZoom, maxZoom);
        return true;
    }

    /// <summary>A small thing stands nearer than others; grown about a point far behind it, it would end up behind the camera.</summary>
    private float DepthOf(BaseModelView view, Camera camera) =>
        MathF.Min(MathF.Abs(_standardZ), MathF.Abs(ModelMoves.MiddleInSight(view, camera)?.Z ?? _standardZ));

    private bool IsAtEnd(Place node, bool isLarger) =>
        isLarger ? node.LocalScale.Z >= maxZoom : node.LocalScale.Z <= minZoom;

    /// <summary>Moves the smallest model towards its standard depth.</summary>
    private bool DrawBack(Place node)
    {
        Vector3 at = node.Position;
        if (node.LocalScale.Z > minZoom || at.Z <= _standardZ)
        {
            return false;
        }

        node.Position = at with { Z = MathF.Max(_standardZ, at.Z - StepBack) };
        return true;
    }
}
