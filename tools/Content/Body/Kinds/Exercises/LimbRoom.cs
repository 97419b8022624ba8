using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Tells how deep hands, forearms and weights lie in the legs, and a foot in the other one; none goes through them.</summary>
public sealed class LimbRoom
{
    /// <summary>Sections of the right leg at rest: height, middle and half the width, middle and half the depth.</summary>
    private static readonly (float Height, Vector2 Across, Vector2 Along)[] thigh =
    [
        (460, new(86, 50), new(-12, 58)), (500, new(84, 52), new(-8, 59)), (540, new(84, 60), new(-3, 62)), (620, new(89, 77), new(-2, 83)), (780, new(92, 84), new(-1, 89)),
    ];

    private static readonly (float Height, Vector2 Across, Vector2 Along)[] shin =
    [
        (90, new(86, 32), new(-37, 38)), (180, new(92, 36), new(-36, 45)), (260, new(89, 49), new(-32, 56)), (420, new(88, 51), new(-30, 61)), (500, new(84, 50), new(-14, 59)),
    ];

    /// <summary>The middle of the right foot in a shoe, which is less high than wide.</summary>
    private static readonly Vector3 heel = new(86, 30, -59);
    private static readonly Vector3 toes = new(97, 24, 131);
    private static readonly Vector3 flat = new(1, 1.6f, 1);
    private const float HalfWidth = 45;

    /// <summary>The tip of the right little finger, which no touch tells.</summary>
    private static readonly Vector3 littleFinger = new(339, 694, 30);

    private static readonly string[] armJoints = ["QianBi", "RaoGu", "Shou", "ShouZhi", "MuZhi"];
    private readonly FreePosture posture;
    private readonly bool isNarrow;
    private readonly (int Joint, Vector3 Place, float Radius)[] points;
    private readonly (int Thigh, int Shin, int Foot)[] legs;

    /// <param name="posture">Tells where all joints are.</param>
    /// <param name="spots">Those of the arms count.</param>
    /// <param name="weights">The ends of what the hands hold.</param>
    /// <param name="isNarrow">The feet stand in the middle. Elsewhere they have room, and a leg that had come across the other would stay there.</param>
    public LimbRoom(FreePosture posture, TouchSpot[] spots, IEnumerable<(int Joint, Vector3 Place, float Radius)> weights, bool isNarrow)
    {
        (this.posture, this.isNarrow) = (posture, isNarrow);
        HashSet<int> arms = [.. armJoints.SelectMany(joint => FreePosture.Sides.Select(side => posture.Of(joint, side)))];
        points = [.. spots.Where(spot => arms.Contains(spot.Joint)).Select(spot => (spot.Joint, spot.Place, 0f)), .. weights,
            (posture.Of("XiaoZhi", "R"), littleFinger, 0), (posture.Of("XiaoZhi", "L"), littleFinger with { X = -littleFinger.X }, 0)];
        legs = [.. FreePosture.Sides.Select(side => (posture.Of("DaTui", side), posture.Of("XiaoTui", side), posture.Of("Zu", side)))];
    }

    /// <summary>How many depths there are.</summary>
    public int Count => points.Length + 1;

    /// <summary>In millimetres; 0 for what is free.</summary>
    public void Measure(Span<float> depths)
    {
        for (int i = 0; i < points.Length; i++)
        {
            (int joint, Vector3 place, float radius) = points[i];
            Vector3 point = posture.Carry(joint, place);
            depths[i] = 0;
            for (int side = 0; side < legs.Length; side++)
            {
                depths[i] = MathF.Max(depths[i], MathF.Max(Depth(thigh, legs[side].Thigh, side, point, radius), Depth(shin, legs[side].Shin, side, point, radius)));
            }
        }

        depths[points.Length] = isNarrow ? FootInFoot() : 0;
    }

    private float Depth((float Height, Vector2 Across, Vector2 Along)[] sections, int joint, int side, Vector3 point, float radius)
    {
        Vector3 place = posture.AtRest(joint, point);
        if (place.Y <= sections[0].Height || place.Y >= sections[^1].Height)
        {
            return 0;
        }

        int above = 1;
        while (sections[above].Height < place.Y)
        {
            above++;
        }

        float share = (place.Y - sections[above - 1].Height) / (sections[above].Height - sections[above - 1].Height);
        Vector2 across = Vector2.Lerp(sections[above - 1].Across, sections[above].Across, share);
        Vector2 along = Vector2.Lerp(sections[above - 1].Along, sections[above].Along, share);
        float aside = side == 0 ? place.X : -place.X;
        float away = new Vector2((aside - across.X) / (across.Y + radius), (place.Z - along.X) / (along.Y + radius)).Length();
        return MathF.Max(0, 1 - away) * (MathF.Min(across.Y, along.Y) + radius);
    }

    private float FootInFoot()
    {
        (int right, int left) = (legs[0].Foot, legs[1].Foot);
        return MathF.Max(0, (2 * HalfWidth) - Between(heel * flat, toes * flat, Other(heel), Other(toes)));

        Vector3 Other(Vector3 point) => posture.AtRest(right, posture.Carry(left, point with { X = -point.X })) * flat;
    }

    /// <summary>The least distance between two lines with ends.</summary>
    private static float Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        (Vector3 one, Vector3 other, Vector3 off) = (b - a, d - c, a - c);
        (float lengthOne, float lengthOther, float along) = (one.LengthSquared(), other.LengthSquared(), Vector3.Dot(one, other));
        float slant = (lengthOne * lengthOther) - (along * along);
        float at = slant < 1e-3f ? 0.5f : Math.Clamp(((along * Vector3.Dot(other, off)) - (lengthOther * Vector3.Dot(one, off))) / slant, 0, 1);
        float beside = Math.Clamp(((along * at) + Vector3.Dot(other, off)) / lengthOther, 0, 1);
        at = Math.Clamp(((along * beside) - Vector3.Dot(one, off)) / lengthOne, 0, 1);
        return Vector3.Distance(a + (one * at), c + (other * beside));
    }
}
