using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Scales an object with the wheel around what lies under the mouse.</summary>
public sealed class ChangeScale : Component
{
    /// <summary>What the mouse can point at.</summary>
    private const string Ground = "BG";

    public SceneObject? mMoveObject { get; set; }

    public Camera? camera { get; set; }

    /// <summary>In percent for each frame with a turn.</summary>
    public float ZoomSpeed { get; set; } = 1;

    protected override void FrameTick()
    {
        int wheel = World.Input.WheelSteps;
        if (wheel == 0 || mMoveObject.Alive() is not { } moved || camera.Alive() is not { } viewer)
        {
            return;
        }

        float factor = 1 + (MathF.Sign(wheel) * ZoomSpeed * 0.01f);
        Vector3 at = RaySpace.All(viewer.RayThrough(World.Input.Pointer))
            .Find(hit => hit.Object.Tag == Ground) is { Collider: not null } hit ? hit.Point : Vector3.Zero;
        Vector3 place = moved.Place.Position;
        Vector3 way = (place - at) * (factor - 1);
        moved.Place.LocalScale *= factor;
        moved.Place.Position = place + (way with { Z = 0 });
    }
}
