using System.Globalization;
using System.Numerics;

namespace Kelto.Content;

/// <summary>
/// 3.txt: a recorded movement for the figure that copies a person, one pose a line. Somebody stands before the camera,
/// raises both arms, lowers them, bends the knees and stands up again. Each line holds 33 points of the body as a
/// camera's pose finder gives them: pixels, y up, z away from the camera, the person's right at the smaller x.
/// </summary>
public static class PoseRecord
{
    public const int Frames = 144;
    private const float PixelsPerMetre = 350;

    /// <summary>Depth is written three times as large as width and height.</summary>
    private static readonly Vector3 scale = new(PixelsPerMetre, PixelsPerMetre, 3 * PixelsPerMetre);
    private static readonly Vector3 middle = new(640, 40, 0);

    public static void Build(string root, string target) =>
        File.WriteAllLines(Path.Combine(target, "3.txt"), Enumerable.Range(0, Frames).Select(Line));

    /// <summary>The points of a picture in metres, from the place between the feet.</summary>
    public static IEnumerable<Vector3> PointsOf(int frame)
    {
        float time = frame / (float)Frames;
        return Points(time < 0.5f ? Swing(time * 2) : 0, time < 0.5f ? 0 : Swing((time * 2) - 1));
    }

    private static string Line(int frame)
    {
        IEnumerable<Vector3> points = PointsOf(frame).Select(point => middle + (point * scale));
        return string.Join(',', points.SelectMany(point => new[] { point.X, point.Y, point.Z })
            .Select(value => value.ToString("0.#", CultureInfo.InvariantCulture)));
    }

    /// <summary>From 0 to 1 and back, gently.</summary>
    private static float Swing(float time) => (1 - MathF.Cos(time * MathF.Tau)) / 2;

    /// <summary>Metres from the point between the feet; the person looks towards smaller z.</summary>
    private static IEnumerable<Vector3> Points(float raised, float bent)
    {
        var hips = new Vector3(0, 0.93f - (0.33f * bent), 0.2f * bent);
        float lean = 0.6f * bent;
        var up = new Vector3(0, MathF.Cos(lean), -MathF.Sin(lean));
        var front = new Vector3(0, up.Z, -up.Y);
        Vector3 shoulders = hips + (0.5f * up);
        Vector3 head = shoulders + (0.22f * up);
        Vector3 Face(float x, float high, float far) => head + new Vector3(x, 0, 0) + (high * up) + (far * front);
        float arm = 0.15f + (2.85f * raised);

        Vector3 Shoulder(float side) => shoulders + new Vector3(0.18f * side, 0, 0);
        Vector3 Along(float side, float length) => Shoulder(side) + (length * new Vector3(side * MathF.Sin(arm), -MathF.Cos(arm), 0));
        Vector3 Hip(float side) => hips + new Vector3(0.1f * side, 0, 0);
        var ankle = new Vector3(0.12f, 0.08f, 0);
        Vector3 Leg(float side, float y, float z) => new(ankle.X * side, y, z);

        // Left, then right, in the order of the pose finder.
        yield return Face(0, 0, 0.11f);
        foreach (float side in (float[])[1, -1])
        {
            yield return Face(0.015f * side, 0.035f, 0.09f);
            yield return Face(0.032f * side, 0.035f, 0.085f);
            yield return Face(0.048f * side, 0.035f, 0.075f);
        }

        foreach (Func<float, Vector3> pair in (Func<float, Vector3>[])
        [
            side => Face(0.075f * side, 0.01f, 0),
            side => Face(0.025f * side, -0.045f, 0.09f),
            Shoulder,
            side => Along(side, 0.3f),
            side => Along(side, 0.56f),
            side => Along(side, 0.65f) + new Vector3(0, 0, 0.03f),
            side => Along(side, 0.66f) + new Vector3(0, 0, -0.03f),
            side => Along(side, 0.61f) + new Vector3(0, 0, -0.05f),
            Hip,
            side => Knee(Hip(side), Leg(side, ankle.Y, 0)),
            side => Leg(side, ankle.Y, 0),
            side => Leg(side, 0.02f, 0.05f),
            side => Leg(side, 0.02f, -0.15f),
        ])
        {
            yield return pair(1);
            yield return pair(-1);
        }
    }

    /// <summary>Thigh and lower leg have one length, so the knee stands before the middle between hip and ankle.</summary>
    private static Vector3 Knee(Vector3 hip, Vector3 ankle)
    {
        const float bone = 0.43f;
        Vector3 leg = hip - ankle;
        float forward = MathF.Sqrt(MathF.Max(0, (bone * bone) - (leg.LengthSquared() / 4)));
        return ((hip + ankle) / 2) + (forward * Vector3.Normalize(new Vector3(0, leg.Z, -leg.Y)));
    }
}
