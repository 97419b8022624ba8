/*
 * Applies touch and mouse input to a target object frame by frame. FrameTick chooses by the number
 * of touches: none reads the mouse, one turns, two or three scale or move by the first two
 * touches, and more do nothing. A frame without a living target is skipped. The companions in
 * models take part in scaling and in the mouse pan, and they are held to the target's zoom limits,
 * not their own.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Turns, zooms and moves one object straight from touches and the mouse, without a model view.</summary>
[InTemplates]
public sealed class ModelOprea : Component
{
    private const float LockedAxis = 8;

    /// <summary>
    /// Where both fingers were at the last step that counted. It is null between gestures, so a new
    /// pinch is not measured against an old one.
    /// </summary>
    private (Vector2 First, Vector2 Second)? oldTwoFingerLoc;
    private Vector3 initPosition;

    /// <summary>The one made last.</summary>
    public static ModelOprea? instance => World.Current.Single<Newest>().Part.Alive();

    public SceneObject? model { get; set; }

    /// <summary>They move and scale with the model.</summary>
    public List<SceneObject> models { get; set; } = [];

    public bool isRotate { get; set; }

    public float RotationSpeed { get; set; } = 1;

    public float MoveSpeed { get; set; } = 2;

    /// <summary>The share by which one step of two fingers scales.</summary>
    public float ZoomSpeed { get; set; } = 0.1f;

    public float rotateMouseSpeedX { get; set; } = 300;

    public float rotateMouseSpeedY { get; set; } = 300;

    public float minZoom { get; set; } = 0.5f;

    public float maxZoom { get; set; } = 20;

    private InputState Input => World.Input;

    public void InitData(SceneObject target, params SceneObject[] companions)
    {
        model = target;
        InitData(companions);
    }

    /// <summary>
    /// Given loose objects, the compiler prefers the overload above and takes the first as the
    /// target; only an array, or no argument, leads here. The list is a copy, so Close does not
    /// empty the caller's array.
    /// </summary>
    public void InitData(params SceneObject[] companions) => models = [.. companions];

    public void Close() => models.Clear();

    protected override void Created()
    {
        World.Single<Newest>().Part = this;
        kelto_log.kelto_write_log($"{nameof(ModelOprea)}{World.Clock.GameTime}:------");
        initPosition = model?.Place.Position ?? default;
    }

    protected override void SwitchedOff()
    {
        if (model.Alive() is { } target)
        {
            target.Place.Position = initPosition;
        }
    }

    protected override void FrameTick()
    {
        if (model.Alive() is not { } target)
        {
            return;
        }

        switch (Input.Touches.Count)
        {
            case 0:
                MouseDrag(target.Place);
                MouseRollWheel(target);
                break;
            case 1:
                TouchOneFinger(target.Place);
                break;
            case 2 or 3:
                TouchTwoFinger(target);
                break;
        }
    }

    /// <summary>
    /// Both axes are negative, which is why the callers negate the pitch they pass.
    /// </summary>
    private static void Turn(Place target, float pitch, float yaw)
    {
        target.TurnInWorld(-Vector3.UnitX, pitch);
        target.Turn(-Vector3.UnitY, yaw);
    }

    private void TouchOneFinger(Place target)
    {
        Touch touch = Input.Touches[0];
        if (touch.Phase != TouchPhase.Moved || !isRotate)
        {
            return;
        }

        float x = touch.Move.X / 2;
        float y = touch.Move.Y / 3;
        // Move (2, 30) gives x = 1 and y = 10; 10 exceeds 8 * 1, so x becomes 0 and the drag only
        // pitches. Move (6, 30) gives 3 and 10 and keeps both.
        x = MathF.Abs(y) > LockedAxis * MathF.Abs(x) ? 0 : x;
        y = MathF.Abs(x) > LockedAxis * MathF.Abs(y) ? 0 : y;
        Turn(target, -RotationSpeed * y, RotationSpeed * x / 2);
    }

    private void MouseDrag(Place target)
    {
        // A move of 40 pixels in a frame of 0.02 seconds gives 0.04, which a rotateMouseSpeedX of
        // 300 makes a yaw of 12.
        Vector2 move = Input.PointerMove / 20 * World.Clock.FrameTime; // twenty pixels are one unit of the mouse
        if (Input.IsButtonHeld(0) && !Input.IsButtonHeld(1) && isRotate)
        {
            Turn(target, -move.Y * rotateMouseSpeedY, move.X * rotateMouseSpeedX);
        }
        else if (Input.IsButtonHeld(1))
        {
            var way = new Vector3(-move.X, move.Y, 0);
            target.Position += way * MoveSpeed;
            models.ForEach(companion => companion.Place.Position += way * MoveSpeed);
        }
    }

    private void MouseRollWheel(SceneObject target)
    {
        if (Input.WheelSteps != 0)
        {
            // Only the direction counts: three wheel steps in one frame scale as much as one.
            Scale(target, Math.Sign(Input.WheelSteps) * ComponentConfig.MouseZoomSpeed / 100);
        }
    }

    private void TouchTwoFinger(SceneObject target)
    {
        Touch first = Input.Touches[0];
        Touch second = Input.Touches[1];
        if (first.Phase == TouchPhase.Began || second.Phase == TouchPhase.Began)
        {
            oldTwoFingerLoc = (first.Position, second.Position);
        }

        if (first.Phase == TouchPhase.Moved && second.Phase == TouchPhase.Moved)
        {
            (Vector2 oldFirst, Vector2 oldSecond) = oldTwoFingerLoc ?? (first.Position - first.Move, second.Position - second.Move);
            // A negative dot product means the fingers move against each other. Moves (5, 0) and
            // (-4, 0) give -20 and scale; (5, 0) and (3, 0) give 15 and shift the target by their
            // mean (4, 0) times MoveSpeed.
            if (Vector2.Dot(first.Move, second.Move) < 0)
            {
                bool isLarger = Vector2.Distance(first.Position, second.Position) > Vector2.Distance(oldFirst, oldSecond);
                Scale(target, isLarger ? ZoomSpeed : -ZoomSpeed);
            }
            else
            {
                target.Place.LocalPosition += new Vector3((first.Move + second.Move) / 2 * MoveSpeed, 0);
            }

            oldTwoFingerLoc = (first.Position, second.Position);
        }

        if (first.Phase == TouchPhase.Ended || second.Phase == TouchPhase.Ended)
        {
            oldTwoFingerLoc = null;
        }
    }

    /// <summary>One step may pass a limit.</summary>
    private void Scale(SceneObject target, float share)
    {
        float now = target.Place.LocalScale.X;
        // The limit is tested before the step. With maxZoom 20, a scale of 19.5 and a share of 0.1
        // gives 21.45; after that only shrinking has an effect.
        if (share > 0 ? now < maxZoom : now > minZoom)
        {
            target.Place.LocalScale *= 1 + share;
            models.ForEach(companion => companion.Place.LocalScale *= 1 + share);
        }
    }

    private sealed class Newest
    {
        public ModelOprea? Part { get; set; }
    }
}
