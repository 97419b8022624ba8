using System.Numerics;
using SkiaSharp;

namespace Kelto.Drive;

/// <summary>What a user can see of something: its area and the grounds that lie over it, whoever takes touches there.</summary>
internal sealed record Sight(SKRect Area, List<SKRect> Covers)
{
    /// <summary>Cut off on all sides, as a row that is scrolled away.</summary>
    public bool IsCutOff => Area.Width <= 0 || Area.Height <= 0;

    /// <summary>Where a finger would tap it; none when nothing of it shows.</summary>
    public Vector2? Middle => IsCutOff
        ? null
        : SeenPoint.Find(
            share => new Vector2(Area.Left + (share.X * Area.Width), Area.Top + (share.Y * Area.Height)),
            point => !Covers.Exists(cover => cover.Contains(point.X, point.Y)));

    public Sight Seen(SKMatrix through) => new(through.MapRect(Area), Covers.ConvertAll(through.MapRect));

    public Sight Within(SKRect clip) => this with { Area = SKRect.Intersect(Area, clip) };

    public Sight Below(IEnumerable<SKRect> covers) => this with { Covers = [.. Covers, .. covers] };
}
