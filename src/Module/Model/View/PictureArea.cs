using System.Drawing;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A rectangle in a camera's picture: both edges are 1 from the middle, upwards and to the right.</summary>
internal readonly record struct PictureArea(Vector2 Min, Vector2 Max)
{
    private const float Rounding = 0.01f;

    /// <summary>So far from below the title a model still seems to belong to it.</summary>
    private const float Aside = 0.12f;

    private static readonly PictureArea nothing = new(new Vector2(float.MaxValue), new Vector2(float.MinValue));

    public bool IsEmpty => Min.X > Max.X;

    public Vector2 Size => Max - Min;

    public Vector2 Middle => (Min + Max) / 2;

    /// <param name="pixels">From the lower left.</param>
    public static PictureArea Of(RectangleF pixels, Kelto.Engine.Screen window)
    {
        Vector2 half = new Vector2(window.Width, window.Height) / 2;
        return new PictureArea(
            (new Vector2(pixels.Left, pixels.Top) / half) - Vector2.One, (new Vector2(pixels.Right, pixels.Bottom) / half) - Vector2.One);
    }

    /// <summary>What points take of the picture as it is without framing.</summary>
    /// <param name="move">Comes before the look at them.</param>
    public static PictureArea Around(Camera camera, IEnumerable<Vector3> points, Matrix4x4 move)
    {
        (Vector2 min, Vector2 max) = (nothing.Min, nothing.Max);
        var shift = new Vector2(camera.Framing.X, camera.Framing.Y);
        Matrix4x4 toClip = move * camera.View * camera.Projection;
        foreach (Vector3 point in points)
        {
            Vector4 clip = Vector4.Transform(new Vector4(point, 1), toClip);
            if (clip.W > camera.Near)
            {
                Vector2 at = ((new Vector2(clip.X, clip.Y) / clip.W) - shift) / camera.Framing.Z;
                (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at));
            }
        }

        return new PictureArea(min, max);
    }

    public PictureArea With(PictureArea other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    public PictureArea Times(Vector2 scale)
    {
        Vector2 more = Size * (scale - Vector2.One) / 2;
        return new PictureArea(Min - more, Max + more);
    }

    public PictureArea In(Vector3 framing)
    {
        var shift = new Vector2(framing.X, framing.Y);
        return new PictureArea((Min * framing.Z) + shift, (Max * framing.Z) + shift);
    }

    public bool IsWithin(PictureArea room) =>
        Vector2.Max(room.Min - Min, Max - room.Max) is var over && MathF.Max(over.X, over.Y) < Rounding;

    /// <summary>
    /// The framing that brings all of it into a room, smaller if need be and larger if it may: in the middle of its height, and below the
    /// title unless that would lead it far aside of the room's middle.
    /// </summary>
    /// <param name="isMiddle">It stands in the middle of the room's width, whatever the title.</param>
    public Vector3 FittedInto(PictureArea room, float smallest, float largest = 1, bool isMiddle = false)
    {
        Vector2 share = room.Size / Size;
        float scale = Math.Clamp(MathF.Min(share.X, share.Y), smallest, largest);
        Vector3 middle = new(room.Middle - (Middle * scale), scale);
        float aside = MovedInto(room, middle with { X = 0 }, 2, isMiddle: false).X;
        return MathF.Abs(aside) < Aside && !isMiddle ? middle with { X = aside } : middle;
    }

    /// <summary>The framing with the least move that brings this into a room.</summary>
    /// <param name="near">So many times as large as the room, it only has to reach the room's middle.</param>
    /// <param name="isMiddle">It stands in the middle, whatever its size.</param>
    public Vector3 MovedInto(PictureArea room, Vector3 framing, float near, bool isMiddle)
    {
        PictureArea thing = In(framing with { X = 0, Y = 0 });
        return framing with { X = Shift(0, framing.X), Y = Shift(1, framing.Y) };

        float Shift(int axis, float now)
        {
            (float least, float most) = (room.Min[axis] - thing.Min[axis], room.Max[axis] - thing.Max[axis]);
            if (thing.Size[axis] > near * room.Size[axis] && !isMiddle)
            {
                float middle = room.Middle[axis];
                return Math.Clamp(now, middle - thing.Max[axis], middle - thing.Min[axis]);
            }

            return least < most && !isMiddle ? Math.Clamp(now, least, most) : (least + most) / 2; // what just fits may miss by a rounding
        }
    }
}
