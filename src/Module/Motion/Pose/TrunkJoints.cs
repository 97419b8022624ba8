using System.Numerics;

namespace Kelto.Module;

/// <summary>Head and trunk of a person whose ears, eyes, shoulders and hips are known.</summary>
public static class TrunkJoints
{
    private const float Short = 1e-5f;

    /// <summary>In the order from the head down.</summary>
    public static IEnumerable<(PositionIndex Joint, Vector3 Place)> Of(Func<PositionIndex, Vector3> at)
    {
        Vector3 ears = Middle(PositionIndex.rEar, PositionIndex.lEar);
        Vector3 eyes = Middle(PositionIndex.rEye, PositionIndex.lEye);
        Vector3 head = ears + (0.1f * Unit(Vector3.Cross(at(PositionIndex.rEar) - at(PositionIndex.lEar), eyes - ears)));
        yield return (PositionIndex.head, head);
        Vector3 shoulders = Middle(PositionIndex.rShoulder, PositionIndex.lShoulder);
        yield return (PositionIndex.neck, Vector3.Lerp(shoulders, head, 0.3f));
        foreach ((PositionIndex joint, Vector3 place) in BetweenHipsAndShoulders(at))
        {
            yield return (joint, place);
        }

        Vector3 Middle(PositionIndex right, PositionIndex left) => (at(right) + at(left)) / 2;
    }

    public static IEnumerable<(PositionIndex Joint, Vector3 Place)> BetweenHipsAndShoulders(Func<PositionIndex, Vector3> at)
    {
        Vector3 hips = (at(PositionIndex.rHip) + at(PositionIndex.lHip)) / 2;
        Vector3 shoulders = (at(PositionIndex.rShoulder) + at(PositionIndex.lShoulder)) / 2;
        yield return (PositionIndex.chest, Vector3.Lerp(hips, shoulders, 0.7f));
        yield return (PositionIndex.spine, Vector3.Lerp(hips, shoulders, 0.28f));
        yield return (PositionIndex.hips, Vector3.Lerp(hips, shoulders, 0.125f));
    }

    /// <summary>Nothing for what is hardly longer than nothing.</summary>
    public static Vector3 Unit(Vector3 way) => way.Length() <= Short ? Vector3.Zero : Vector3.Normalize(way);
}
