using System.Numerics;

namespace Kelto.Ui.Canvas;

/// <summary>Places children one after the other, in a row or down a column.</summary>
public sealed class CanvasRow : CanvasArranger
{
    public bool IsDown { get; set; }

    public float Gap { get; set; }

    public Margins Margins { get; set; }

    /// <summary>Where children stand across the row.</summary>
    public Alignment Align { get; set; }

    /// <summary>Where the whole stands along the row when there is room left.</summary>
    public Alignment Start { get; set; }

    /// <summary>Children take the whole width of a column, or height of a row.</summary>
    public bool IsStretched { get; set; }

    public override Vector2 ContentSize
    {
        get
        {
            CanvasRect[] members = [.. Members];
            float along = members.Sum(child => Along(child.Size)) + (Gap * Math.Max(0, members.Length - 1));
            float across = members.Length == 0 ? 0 : members.Max(child => Across(child.Size));
            return (IsDown ? new Vector2(across, along) : new Vector2(along, across)) + Margins.Sum;
        }
    }

    protected override void Arrange()
    {
        CanvasRect[] members = [.. Members];
        Vector2 room = Rect.Size - Margins.Sum;
        float free = Along(room) - members.Sum(child => Along(child.Size)) - (Gap * Math.Max(0, members.Length - 1));
        float[] extra = Share(members, ref free);
        float at = free * Fraction(Start);
        for (int i = 0; i < members.Length; i++)
        {
            Vector2 size = members[i].Size;
            float along = Along(size) + extra[i];
            float across = IsStretched ? Across(room) : Across(size);
            float beside = (Across(room) - across) * Fraction(Align);
            Vector2 place = IsDown ? new Vector2(beside, at) : new Vector2(at, beside);
            Put(members[i], place + Margins.Start, IsDown ? new Vector2(across, along) : new Vector2(along, across));
            at += along + Gap;
        }
    }

    /// <summary>Gives the free room to those that want to fill it.</summary>
    private static float[] Share(CanvasRect[] members, ref float free)
    {
        float[] extra = new float[members.Length];
        int fillers = members.Count(child => child.Object.Get<CanvasWish>() is { Fills: true });
        if (fillers == 0)
        {
            return extra;
        }

        for (int i = 0; i < members.Length; i++)
        {
            extra[i] = members[i].Object.Get<CanvasWish>() is { Fills: true } ? free / fillers : 0;
        }

        free = 0;
        return extra;
    }

    private static float Fraction(Alignment align) => align switch
    {
        Alignment.Middle => 0.5f,
        Alignment.End => 1,
        _ => 0,
    };

    private float Along(Vector2 size) => IsDown ? size.Y : size.X;

    private float Across(Vector2 size) => IsDown ? size.X : size.Y;
}
