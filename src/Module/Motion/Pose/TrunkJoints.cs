using System.Numerics;
using static Kelto.Module.PositionIndex;

namespace Kelto.Module;

/// <summary>Head and trunk of a person whose ears, eyes, shoulders and hips are known.</summary>
public static class TrunkJoints
{
    private const float Short = 1e-5f;

    public static (PositionIndex Joint, Vector3 Place)[] Of(Func<PositionIndex, Vector3> at)
    {
        Vector3 ears = (at(rEar) + at(lEar)) / 2;
        Vector3 eyes = (at(rEye) + at(lEye)) / 2;
        Vector3 skull = ears + (0.1f * Unit(Vector3.Cross(at(rEar) - at(lEar), eyes - ears)));
        Vector3 shoulders = (at(rShoulder) + at(lShoulder)) / 2;
        Vector3 pelvis = (at(rHip) + at(lHip)) / 2;
        return
        [
            (head, skull),
            (neck, Vector3.Lerp(shoulders, skull, 0.3f)),
            (chest, Vector3.Lerp(pelvis, shoulders, 0.7f)),
            (spine, Vector3.Lerp(pelvis, shoulders, 0.28f)),
            (hips, Vector3.Lerp(pelvis, shoulders, 0.125f)),
        ];
    }

    /// <summary>Nothing for what is hardly longer than nothing.</summary>
    public static Vector3 Unit(Vector3 way) => way.Length() <= Short ? Vector3.Zero : Vector3.Normalize(way);
}
