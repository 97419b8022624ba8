/*
 * Scales and shifts the model root in answer to pinch, wheel and pan. Pinch and wheel take the
 * same path: the direction sets the sign of the speed, `FocusOf` turns the screen point into a
 * point in space, and `ModelMoves.ScaleAbout` scales the root about it within `minZoom` and
 * `maxZoom`. At the smallest scale, `DrawBack` moves the root in depth instead. Wheel steps also
 * feed `checkScroll`, a single routine that shares `isScroll` and `isStartRoutine` with the
 * handler and reports when the steps have stopped.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Zooming about the point under fingers or pointer, and panning.</summary>
public sealed partial class TouchController
{
    /// <summary>
    /// Lowest Z to which `DrawBack` takes the root; its absolute value also scales the focus on the
    /// ground.
    /// </summary>
    private const float StandardDepth = -4.5f;
    private const float StepBack = 0.03f;
    private const float GroundDistance = 2500;

    /// <summary>
    /// Set by a wheel step and cleared at the start of each wait in `checkScroll`, so a set flag
    /// after the wait means another step came.
    /// </summary>
    private bool isScroll;
    /// <summary>
    /// True while `checkScroll` runs; keeps a second routine from starting.
    /// </summary>
    private bool isStartRoutine;

    /// <summary>Change of scale for each pixel of a pinch.</summary>
    public float ZoomSpeed { get; set; } = 0.003f;

    /// <summary>Percent of the scale for each step of the wheel.</summary>
    public float MouseZoomSpeed { get; set; } = 10;

    /// <summary>
    /// Compared with the Z of the local scale, which stands for all three axes in the limit checks.
    /// </summary>
    public float minZoom { get; set; } = 0.5f;

    public float maxZoom { get; set; } = 10000;

    /// <summary>Runs when the wheel has come to rest.</summary>
    public Action? onScrollFinish { get; set; }

    public void zoom(Vector3 positions, float touchDelta)
    {
        if (root is not { } moved)
        {
            return;
        }

        bool isLarger = touchDelta > 0;
        RecordPanelController.Record(() => new RecordItem
        {
            type = ActionType.Zoom,
            larger = isLarger.ToString(),
            touchDelta = touchDelta.ToString(CultureInfo.InvariantCulture),
        });
        // Must come before the limit check, which would return at the smallest scale and leave the
        // root where it is. A delta of 0 counts as shrinking here.
        if (!isLarger && DrawBack(moved.Place))
        {
            return;
        }

        if (isLarger ? moved.Place.LocalScale.Z >= maxZoom : moved.Place.LocalScale.Z <= minZoom)
        {
            Log.Info("normal pan executed");
            return;
        }

        // The sign stays in the property between gestures, so the absolute value is taken first.
        // With a delta of -20 the speed becomes -0.003 and the factor 1 - 0.003 * 20 = 0.94.
        ZoomSpeed = isLarger ? MathF.Abs(ZoomSpeed) : -MathF.Abs(ZoomSpeed);
        if (FocusOf(ModelMoves.PinchPoint(World.Current.Input)) is { } focus)
        {
            ModelMoves.ScaleAbout(moved.Place, focus, 1 + (ZoomSpeed * MathF.Abs(touchDelta)), minZoom, maxZoom);
        }
        else
        {
            kelto_log.error_log("not hit any thing, invalid zoom in/out");
        }
    }

    public void MouseRollWheelProc(Vector3 pos)
    {
        InputState input = World.Current.Input;
        var pointer = new Vector3(input.Pointer, 0);
        RecordPanelController.Record(() => new RecordItem
        {
            type = ActionType.MouseRollWheel,
            touchDelta = input.WheelSteps.ToString(CultureInfo.InvariantCulture),
            pos = PublicTools.Vector32Str(pointer.X, pointer.Y, pointer.Z, "f6"),
        });
        MouseRollWheelProc(input.WheelSteps, pointer);
    }

    /// <summary>One step of the wheel; only its direction counts.</summary>
    public void MouseRollWheelProc(float scaleDir, Vector3 InputPosition)
    {
        // Without the test for 0, a wheel at rest would count as shrinking.
        if (root is not { } moved || scaleDir == 0)
        {
            return;
        }

        bool isLarger = scaleDir > 0;
        MouseZoomSpeed = isLarger ? MathF.Abs(MouseZoomSpeed) : -MathF.Abs(MouseZoomSpeed);
        float scale = moved.Place.LocalScale.Z;
        if (isLarger ? scale < maxZoom : scale > minZoom)
        {
            // A miss returns before `isScroll` is set, so it neither starts nor prolongs the wait
            // for the end of scrolling. A step at a scale limit does.
            if (FocusOf(InputPosition) is not { } focus)
            {
                kelto_log.kelto_write_log("not hit any thing, invalid zoom in/out");
                return;
            }

            // A speed of 10 gives a factor of 1.1 for growing and 0.9 for shrinking, whatever the
            // size of `scaleDir`.
            ModelMoves.ScaleAbout(moved.Place, focus, 1 + (MouseZoomSpeed * 0.01f), minZoom, maxZoom);
        }
        else if (!isLarger)
        {
            DrawBack(moved.Place);
        }

        isScroll = true;
        if (!isStartRoutine)
        {
            isStartRoutine = true;
            Tick.StartRoutineInvoke(checkScroll(null));
        }
    }

    public IEnumerator checkScroll(Action? callback)
    {
        while (isScroll)
        {
            isScroll = false;
            yield return Wait.Seconds(0.2f);
        }

        // Cleared before the callback, so that a later step can start a new routine.
        isStartRoutine = false;
        onScrollFinish?.Invoke();
    }

    public void pan(Vector3 oldMovePosition, Vector3 newMovePosition)
    {
        if (Camera.Main is not { } camera || root is not { } moved)
        {
            return;
        }

        RecordPanelController.Record(() => new RecordItem
        {
            type = ActionType.Pan,
            pos = PublicTools.Vector32Str(oldMovePosition.X, oldMovePosition.Y, oldMovePosition.Z, "f6"),
            deltaPos = PublicTools.Vector32Str(newMovePosition.X, newMovePosition.Y, newMovePosition.Z, "f6"),
        });
        // The new position is tried first, then the old one, so a drag that begins or ends on the
        // model moves at the depth of the point hit.
        Vector3? hit = ModelMoves.ModelPoint(ModelMoves.Hits(camera, newMovePosition))
            ?? ModelMoves.ModelPoint(ModelMoves.Hits(camera, oldMovePosition));
        Vector3 way = ModelMoves.Way(camera, oldMovePosition, newMovePosition, hit ?? moved.Place.Position);
        // Without a hit the way is measured at the root's own depth and lengthened with the scale:
        // 1.05 times at scale 1, twice at scale 20.
        moved.Place.Position += hit is null ? way * ((moved.Place.LocalScale.Z * 0.05f) + 1) : way;
    }

    /// <summary>
    /// Gives the zero vector when there is no camera or no hit, so callers can't tell a miss from a
    /// hit at the origin.
    /// </summary>
    public Vector3 FindRaycastHitPoint(Vector3 screenPos) =>
        Camera.Main is { } camera ? ModelMoves.ModelPoint(ModelMoves.Hits(camera, screenPos)) ?? default : default;

    private static Vector3? FocusOf(Vector3 screenPoint)
    {
        if (Camera.Main is not { } camera)
        {
            return null;
        }

        List<RayHit> hits = ModelMoves.Hits(camera, screenPoint);
        // Applies when the ground is the single hit. Its far point is drawn in towards the origin:
        // (500, 0, -2500) becomes (0.9, 0, -4.5). Otherwise the focus is the model's point, or
        // null if there is none.
        return hits is [{ Object.Tag: ModelMoves.Ground } ground]
            ? ground.Point / GroundDistance * MathF.Abs(StandardDepth)
            : ModelMoves.ModelPoint(hits);
    }

    private bool DrawBack(Place moved)
    {
        Vector3 at = moved.Position;
        if (moved.LocalScale.Z > minZoom || at.Z <= StandardDepth)
        {
            return false;
        }

        // The last step is cut short: from -4.48 the root goes to -4.5, not -4.51. The next call
        // then returns false.
        moved.Position = at with { Z = MathF.Max(at.Z - StepBack, StandardDepth) };
        return true;
    }
}
