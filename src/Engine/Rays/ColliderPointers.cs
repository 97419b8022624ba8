using System.Numerics;

namespace Kelto.Engine;

/// <summary>
/// Tells objects when the mouse or the only finger enters, leaves, presses, releases or clicks their colliders. Only
/// components that override <see cref="Component.Pointer"/> hear of it, and nothing is looked for while there are none.
/// </summary>
public sealed class ColliderPointers
{
    private readonly World world = World.Current;
    private SceneObject? over;
    private SceneObject? pressed;

    public ColliderPointers() => world.Frame.InputReady += Step;

    /// <summary>Whether a page lies over a point, in pixels from the lower left; whoever shows pages sets it.</summary>
    public Func<Vector2, bool> IsCovered { get; set; } = static _ => false;

    private void Step()
    {
        (over, pressed) = (over.Alive(), pressed.Alive());
        InputState input = world.Input;
        if (!input.HasNews || !world.Objects.HasPointed())
        {
            return;
        }

        SceneObject? now = IsCovered(input.Pointer) ? null : Find(input.Pointer);
        if (now != over)
        {
            Tell(over, PointerStep.Left);
            Tell(now, PointerStep.Entered);
            over = now;
        }

        if (input.WasButtonPressed(0))
        {
            pressed = over;
            Tell(pressed, PointerStep.Pressed);
        }

        if (input.WasButtonReleased(0))
        {
            Tell(pressed, PointerStep.Released);
            Tell(pressed == over && !input.IsReleaseCancelled ? pressed : null, PointerStep.Clicked);
            pressed = null;
        }
    }

    /// <summary>The nearest object of the topmost camera that sees one there.</summary>
    private SceneObject? Find(Vector2 point)
    {
        foreach (Camera camera in world.Single<ShownThings>().Cameras.Where(camera => camera.Target is null).OrderByDescending(camera => camera.Order))
        {
            if (RaySpace.Nearest(camera.RayThrough(point), out RayHit hit, camera.Far, camera.LayerMask))
            {
                return hit.Object;
            }
        }

        return null;
    }

    private static void Tell(SceneObject? thing, PointerStep step)
    {
        foreach (Component component in thing.Alive()?.Components.ToArray() ?? [])
        {
            if (component.IsWorking)
            {
                Guard.Run(component, () => component.Pointer(step));
            }
        }
    }
}
