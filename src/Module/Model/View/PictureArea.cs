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

    public static PictureArea Nothing { get; } = new(new Vector2(float.MaxValue), new Vector2(float.MinValue));

    public static PictureArea Window { get; } = new(-Vector2.One, Vector2.One);

    public bool IsEmpty => Min.X > Max.X || Min.Y > Max.Y;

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
        (Vector2 min, Vector2 max) = (Nothing.Min, Nothing.Max);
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

    /// <summary>What both have in common.</summary>
    public PictureArea And(PictureArea other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    /// <summary>What a room has on each side of this.</summary>
    public IEnumerable<PictureArea> Beside(PictureArea room) =>
    [
        room with { Max = room.Max with { X = Min.X } }, room with { Min = room.Min with { X = Max.X } },
        room with { Max = room.Max with { Y = Min.Y } }, room with { Min = room.Min with { Y = Max.Y } },
    ];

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

    public bool IsLargerThan(PictureArea other) => Size.X * Size.Y > (other.Size.X * other.Size.Y) + Rounding;

    public bool HasRoomIn(PictureArea room, float scale) => !IsEmpty && Size.X * scale <= room.Size.X && Size.Y * scale <= room.Size.Y;

    public bool IsWithin(PictureArea room) =>
        Vector2.Max(room.Min - Min, Max - room.Max) is var over && MathF.Max(over.X, over.Y) < Rounding;

    /// <summary>
    /// The framing that brings all of it into a room: in the middle of its height, and below the title unless that would lead it far aside.
    /// What its pose shows far aside comes below the title as well.
    /// </summary>
    /// <param name="filled">The share of the room up to which it grows, if it may grow at all.</param>
    public Vector3 FittedInto(PictureArea room, float smallest, float largest, float filled)
    {
        Vector2 share = room.Size / Size;
        float fits = MathF.Min(share.X, share.Y);
        float scale = Math.Clamp(MathF.Min(fits, MathF.Max(1, fits * filled)), smallest, largest);
        Vector3 middle = new(room.Middle - (Middle * scale), scale);
        float below = MathF.Abs(Middle.X * scale) < Aside ? 0 : -Middle.X * scale;
        float aside = In(middle with { X = below }).WayInto(room).X;
        return MathF.Abs(aside) < Aside ? middle with { X = below + aside } : middle;
    }

    /// <summary>The least change of a framing that frees this, which it shows: smaller if need be, then moved.</summary>
    public Vector3 FreedIn(PictureArea room, Vector3 framing)
    {
        Vector2 share = room.Size / Size;
        float scale = MathF.Min(1, MathF.Min(share.X, share.Y));
        var smaller = new Vector3((new Vector2(framing.X, framing.Y) * scale) + (Middle * (1 - scale)), framing.Z * scale);
        Vector2 way = Times(new Vector2(scale)).WayInto(room);
        return smaller + new Vector3(way, 0);
    }

    /// <summary>The least move that brings this into a room as large.</summary>
    private Vector2 WayInto(PictureArea room) =>
        Vector2.Max(room.Min - Min, Vector2.Zero) + Vector2.Min(room.Max - Max, Vector2.Zero);
}
