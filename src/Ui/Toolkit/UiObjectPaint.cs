using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>How an object is painted and which part of the window it covers.</summary>
public partial class UiObject
{
    /// <summary>The strength of what is switched off and has no look of its own for it.</summary>
    private const float GrayedAlpha = 0.35f;

    private bool isChanged;
    private SKRect painted;
    private List<(string Tone, Action<Colour> Take)>? tones;
    private int toneVersion;
    private string? toneGround;

    /// <summary>From the object's own coordinates to its parent's.</summary>
    internal SKMatrix Matrix
    {
        get
        {
            float px = pivot.X * width;
            float py = pivot.Y * height;
            float left = isPivotAnchor ? x - px : x;
            float top = isPivotAnchor ? y - py : y;
            if (rotation == 0 && scale == Vector2.One)
            {
                return SKMatrix.CreateTranslation(left, top);
            }

            return SKMatrix.CreateTranslation(left + px, top + py)
                .PreConcat(SKMatrix.CreateRotationDegrees(rotation))
                .PreConcat(SKMatrix.CreateScale(scale.X, scale.Y))
                .PreConcat(SKMatrix.CreateTranslation(-px, -py));
        }
    }

    /// <summary>The area that the object draws on, in its own coordinates.</summary>
    internal virtual SKRect OwnArea => new(0, 0, width, height);

    /// <summary>True when being grayed is shown by the object's own states.</summary>
    private protected virtual bool ShowsGrayed => false;

    /// <summary>A point of this object in root coordinates.</summary>
    public Vector2 ToRoot(Vector2 point)
    {
        SKPoint mapped = MatrixToRoot().MapPoint(point.ToSkia());
        return new Vector2(mapped.X, mapped.Y);
    }

    /// <summary>A point in root coordinates as this object counts.</summary>
    public Vector2 FromRoot(Vector2 point)
    {
        SKPoint mapped = MatrixToRoot().TryInvert(out SKMatrix back) ? back.MapPoint(point.ToSkia()) : default;
        return new Vector2(mapped.X, mapped.Y);
    }

    /// <summary>What is drawn here has to be drawn anew.</summary>
    public void Invalidate()
    {
        if (!isChanged && Root is { } root)
        {
            isChanged = true;
            root.AddChanged(this);
        }
    }

    protected virtual void Draw(SKCanvas canvas)
    {
    }

    /// <summary>Gives a colour now and again whenever the ground under the 3D picture changes.</summary>
    internal void FollowTone(string tone, Action<Colour> take)
    {
        (tones ??= []).Add((tone, take));
        toneVersion = Palette.Current.Version;
    }

    internal void RefreshTones(string? over = null)
    {
        if (tones is null || (toneVersion == Palette.Current.Version && toneGround == over))
        {
            return;
        }

        (toneVersion, toneGround) = (Palette.Current.Version, over);
        foreach ((string tone, Action<Colour> take) in tones)
        {
            if (Palette.Current.TryFind(tone, over ?? Palette.Current.Ground, out Colour colour))
            {
                take(colour);
            }
        }
    }

    /// <summary>Adds the old and the new area of a changed object.</summary>
    internal void AddDamage(Damage damage)
    {
        isChanged = false;
        if (Top.GuestChanged is { } tell)
        {
            tell();
            return;
        }

        damage.Add(painted);
        if (IsShown)
        {
            SKRect area = WholeArea();
            for (UiObject at = this; at.Parent is { } parent; at = parent)
            {
                area = parent.ChildMatrix(at).MapRect(at.DrawnMatrix.MapRect(area));
                if (parent.IsClipped)
                {
                    area = SKRect.Intersect(area, new SKRect(0, 0, parent.Width, parent.Height));
                }
            }

            damage.Add(SKMatrix.CreateScale(Root!.ContentScale, Root.ContentScale).MapRect(area));
        }
    }

    internal virtual SKRect WholeArea() => OwnArea;

    internal void AddPaintedArea(Damage damage) => damage.Add(painted);

    internal void Paint(UiBrush brush)
    {
        if (!IsSeen || alpha <= 0.002f)
        {
            painted = SKRect.Empty;
            return;
        }

        SKMatrix before = brush.Matrix;
        SKMatrix matrix = DrawnMatrix;
        brush.Matrix = before.PreConcat(matrix);
        SKRect own = brush.Matrix.MapRect(OwnArea);
        painted = own;
        if (this is UiComponent { IsClipped: false, ChildCount: > 0 } || own.IntersectsWith(brush.Area))
        {
            float strength = Strength;
            brush.Canvas.Save();
            brush.Canvas.Concat(matrix);
            if (strength < 0.998f)
            {
                using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(strength * 255)) };
                brush.Canvas.SaveLayer(paint);
            }

            PaintInside(brush, own);
            brush.Canvas.RestoreToCount(brush.Depth(strength < 0.998f ? 2 : 1));
        }

        brush.Matrix = before;
    }

    internal virtual SKRect PaintChildren(UiBrush brush) => SKRect.Empty;

    private void PaintInside(UiBrush brush, SKRect own)
    {
        if (own.IntersectsWith(brush.Area))
        {
            Draw(brush.Canvas);
        }

        SKRect below = PaintChildren(brush);
        painted = below.IsEmpty ? own : SKRect.Union(own, below);
    }

    private SKMatrix MatrixToRoot()
    {
        SKMatrix matrix = SKMatrix.Identity;
        for (UiObject at = this; at is not UiRoot; at = at.Parent)
        {
            matrix = at.Matrix.PreConcat(matrix);
            if (at.Parent is null)
            {
                break;
            }

            matrix = at.Parent.ChildMatrix(at).PreConcat(matrix);
        }

        return matrix;
    }

    internal SKRect PaintedArea => painted;
}

/// <summary>What painting carries down the tree.</summary>
internal sealed class UiBrush(SKCanvas canvas, SKRect area, SKMatrix matrix)
{
    public SKCanvas Canvas { get; } = canvas;

    /// <summary>The pixels that are painted now.</summary>
    public SKRect Area { get; } = area;

    /// <summary>From the running object's coordinates to pixels.</summary>
    public SKMatrix Matrix { get; set; } = matrix;

    public int Depth(int back) => Canvas.SaveCount - back;
}
