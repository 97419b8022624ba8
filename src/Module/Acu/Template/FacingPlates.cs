using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Keeps name plates readable: they face the camera and take the same room on the screen however near the body is; from
/// afar they shrink a little. Their surfaces are one unit high.
/// </summary>
[InTemplates]
public sealed class FacingPlates : Component
{
    /// <summary>The share of the screen's height that a plate takes from near.</summary>
    private const float Share = 0.034f;

    /// <summary>Metres from the camera from which on plates shrink, and the least that stays of them.</summary>
    private const float Near = 1.2f;
    private const float Least = 0.6f;
    private (Place? Camera, int CameraVersion, int Version, float Zoom) seen;

    public List<SceneObject> plates { get; set; } = [];

    protected override void LateTick()
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }

        var now = (camera.Place, camera.Place.Version, Place.Version, camera.Framing.Z);
        if (now == seen)
        {
            return;
        }

        seen = now;
        Face(camera);
    }

    private void Face(Camera camera)
    {
        Quaternion turn = Quaternion.Inverse(Place.Rotation) * camera.Place.Rotation;
        Vector3 eye = camera.Place.Position;
        Vector3 forward = camera.Place.Forward;
        float perMetre = 2 * MathF.Tan(Angles.Radians(camera.FieldOfView) / 2) * Share / (Place.Scale.Y * camera.Framing.Z);
        foreach (SceneObject plate in plates)
        {
            float distance = Vector3.Dot(plate.Place.Position - eye, forward);
            float size = perMetre * MathF.Max(distance, 0.1f) * Math.Clamp(Near / distance, Least, 1);
            plate.Place.LocalRotation = turn;
            plate.Place.LocalScale = new Vector3(size);
        }
    }
}
