using System.Numerics;
using System.Text.Json;
using Kelto.Content.Modelling;
using Kelto.Engine;

namespace Kelto.Content;

/// <summary>The camera text from which a model is first seen. It tells what the view is about, so that this stands whole in any window.</summary>
public static class FirstView
{
    private const float BodyHeight = 1.7f;
    private const float BodyWidth = 1;
    private const float BodyDistance = 4.65f;
    private const float SmallestHeight = 0.18f;

    /// <summary>What would have to come nearer is made larger instead, so that the camera stays outside.</summary>
    private const float Nearest = 0.48f;

    private const float FromBelowDegrees = -62;
    private const float FromAboveDegrees = 62;

    /// <summary>The view is higher than wide, and menus stand on both sides.</summary>
    private const float HeightForWidth = 2;

    /// <summary>
    /// The whole body stands 4.65 m away. A smaller model comes nearer, its middle in the middle of the view, turned to
    /// the side from which it is looked at.
    /// </summary>
    /// <param name="shown">What stands in the middle.</param>
    /// <param name="turn">Degrees: 0 from the front, 90 from the body's left.</param>
    /// <param name="seen">How much is seen from top to bottom, in metres, if not as much as what is shown needs.</param>
    public static string Of(BodyPart[] shown, int turn, float seen = 0)
    {
        (Vector3 low, Vector3 high) = BoxOf(shown);
        Vector3 size = high - low;
        if (shown.Length == 0 || size.Y > 0.8f * BodyHeight)
        {
            return Text(BodyDistance, new Vector3(0, BodyHeight / 2, 0), turn, (low, high));
        }

        (float sine, float cosine) = MathF.SinCos(turn * MathF.PI / 180);
        float wide = new Vector2(size.X * cosine, size.Z * sine).Length(); // as an oval, which bodies are rather than boxes
        float deep = new Vector2(size.Z * cosine, size.X * sine).Length();
        float height = seen > 0 ? seen : Math.Max(Math.Max(size.Y, wide * HeightForWidth), SmallestHeight);
        Vector3 middle = (low + high) / 2;
        (Vector3 Low, Vector3 High) about = seen > 0 || height == SmallestHeight ? Around(middle, height) : (low, high);
        return Text((BodyDistance * height / BodyHeight) + (deep / 2), middle, turn, about);
    }

    /// <summary>One place of the body in the middle of the view, with what lies around it.</summary>
    /// <param name="place">Metres.</param>
    /// <param name="yaw">Degrees by which the body turns about its own axis.</param>
    /// <param name="pitch">Degrees by which it then tilts towards the viewer.</param>
    /// <param name="height">What is seen of the body, in metres.</param>
    public static string OfPlace(Vector3 place, int yaw, int pitch, float height) =>
        Text(BodyDistance * height / BodyHeight, place, Tilted(yaw, pitch), Around(place, height));

    /// <summary>The whole body, moved until one region of it fills the view; it still turns about its own middle.</summary>
    /// <param name="middle">The height of the region's middle, in metres.</param>
    /// <param name="height">What is seen of the body, in metres.</param>
    public static string OfRegion(float middle, float height, int turn)
    {
        var body = new Vector3(0, (BodyHeight / 2) - middle, -BodyDistance * height / BodyHeight);
        return Text(body, body - new Vector3(0, BodyHeight / 2, 0), Angles.FromEuler(0, turn, 0), Around(new Vector3(0, middle, 0), height));
    }

    /// <summary>All that a film shows.</summary>
    /// <param name="view">Its edges, in hundredths of the body's height: left, right, low, high.</param>
    /// <param name="yaw">Degrees by which the body turns about its own axis.</param>
    /// <param name="pitch">Degrees by which it then tilts towards the viewer.</param>
    /// <param name="things">How high the things beside the body are, in the same measure. The program makes room for the body alone; they need some from the start.</param>
    public static string OfExercise(float[] view, int yaw, int pitch, float things)
    {
        const float unit = ExerciseFigure.Unit / 1000;
        const float heightForWidth = 1.9f; // no menus stand beside the figure
        const float roomForThings = 1.2f;
        const float roomForWalls = 1.38f; // their near edge stands higher than the head, and mustn't reach the title
        const float abovePanel = 0.05f;
        float room = things == 0 ? 1 : things > view[3] ? roomForWalls : roomForThings;
        (float left, float right, float low, float high) = (view[0] * unit, view[1] * unit, view[2] * unit, view[3] * unit);
        float wide = (right - left) * MathF.Abs(MathF.Sin(yaw * MathF.PI / 180));
        float height = MathF.Max(high - low, wide * heightForWidth) * room;
        var middle = new Vector3(0, ((low + high) / 2) - (things == 0 ? 0 : height * abovePanel), (left + right) / 2);
        return Text(BodyDistance * height / BodyHeight, middle, Tilted(yaw, pitch), Around(middle, 2 * BodyHeight, 2 * BodyHeight)); // whatever it does
    }

    /// <summary>Seen from below, with the forehead up: the head leans back.</summary>
    public static string FromBelow(BodyPart[] shown) => AlongBody(shown, FromBelowDegrees);

    /// <summary>Seen from above, with the face at the lower edge: the head bows.</summary>
    public static string FromAbove(BodyPart[] shown) => AlongBody(shown, FromAboveDegrees);

    private static string AlongBody(BodyPart[] shown, float degrees)
    {
        (Vector3 low, Vector3 high) = BoxOf(shown);
        (Vector3 size, Vector3 middle) = (high - low, (low + high) / 2);
        float distance = (BodyDistance * Math.Max(size.Z, size.X * HeightForWidth) / BodyHeight) + (size.Y / 2);
        return Text(distance, middle, Tilted(0, degrees), (low, high));
    }

    private static (Vector3 Low, Vector3 High) BoxOf(BodyPart[] parts) => parts.Length == 0
        ? Around(new Vector3(0, BodyHeight / 2, 0), BodyHeight, BodyWidth)
        : (parts.Select(part => part.Centre - (part.Size / 2)).Aggregate(Vector3.Min), parts.Select(part => part.Centre + (part.Size / 2)).Aggregate(Vector3.Max));

    /// <summary>A place with what lies around it.</summary>
    private static (Vector3 Low, Vector3 High) Around(Vector3 middle, float height, float width = 0)
    {
        float half = (width > 0 ? width : height / HeightForWidth) / 2;
        var corner = new Vector3(half, height / 2, half);
        return (middle - corner, middle + corner);
    }

    private static Quaternion Tilted(float yaw, float pitch) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitX, pitch * MathF.PI / 180) * Angles.FromEuler(0, yaw, 0);

    private static string Text(float distance, Vector3 middle, int degrees, (Vector3 Low, Vector3 High) about) =>
        Text(distance, middle, Angles.FromEuler(0, degrees, 0), about);

    private static string Text(float distance, Vector3 middle, Quaternion turn, (Vector3 Low, Vector3 High) about)
    {
        float scale = Math.Max(1, Nearest / distance);
        var away = new Vector3(0, 0, -distance * scale);
        return Text(away, away - (Vector3.Transform(middle, turn) * scale), turn, about, scale);
    }

    private static string Text(Vector3 parent, Vector3 child, Quaternion turn, (Vector3 Low, Vector3 High) about, float scale = 1) => JsonSerializer.Serialize(new
    {
        parent_pos = Point(parent),
        parent_rot = Point(Angles.ToEuler(turn)),
        parent_scale = Point(new Vector3(scale)),
        child_pos = Point(child),
        about_low = Point(about.Low),
        about_high = Point(about.High),
    });

    private static object Point(Vector3 point) => new
    {
        x = Math.Round((decimal)point.X, 3), y = Math.Round((decimal)point.Y, 3), z = Math.Round((decimal)point.Z, 3),
    };
}
