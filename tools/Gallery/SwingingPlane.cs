/*
 * Hangs a plane below a part and moves it each frame, so that the cut through the part keeps
 * changing. The plane's mesh is one point with a normal and no triangles, so there is nothing of
 * it to draw.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Gallery;

/// <summary>An unseen plane that goes to and fro through a part and clips it.</summary>
internal sealed class SwingingPlane : Component
{
    private const float Reach = 0.4f;
    private const float DegreesPerSecond = 30;

    public static void Add(MeshRenderer part)
    {
        var plane = new SceneObject("Plane", part.Object);
        plane.Add<MeshHolder>().Mesh = new Mesh { Positions = [default], Normals = [Vector3.UnitZ] };
        plane.Add<SwingingPlane>();
        plane.Add(new Mivo_CutPlane { planeObj = plane, clipObj = [part.Object] });
    }

    protected override void FrameTick()
    {
        float time = (float)World.Clock.GameTime;
        Place.Turn(Vector3.UnitY, World.Clock.FrameTime * DegreesPerSecond);
        // Local to the part, so its scale counts: at 0.18 the plane swings 0.4 * 0.18 = 0.072 to
        // each side.
        Place.LocalPosition = Vector3.UnitZ * Reach * MathF.Sin(time);
        World.Frame.MustDraw = true;
    }
}
