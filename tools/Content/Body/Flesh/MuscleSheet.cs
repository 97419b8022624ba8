using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A muscle's fibres as a grid of points with half thicknesses, and the space that it takes.</summary>
public sealed class MuscleSheet
{
    private const float Margin = 7;
    private const float Thinnest = 0.8f;

    /// <summary>Millimetres between the points. Thin muscles lie close on what is beneath, so they need more of them.</summary>
    private const float Step = 9;
    private const float FineStep = 6;
    private const float Thin = 3.1f;

    /// <summary>A band has to feel each tendon beneath it.</summary>
    private const float BandStep = 3;
    private const float WidestBand = 22;

    public MuscleSheet(Muscle muscle)
    {
        Muscle = muscle;
        Width = muscle.Fibres.Zip(muscle.Fibres.Skip(1), WidthBetween).Sum();
        float step = IsBand ? BandStep : muscle.Belly < Thin ? FineStep : Step;
        Along = Math.Clamp((int)(muscle.Length / step), 5, 34);
        Across = muscle.IsRound ? 0 : Math.Clamp((int)(Width / step), 1, Math.Max(18, 2 * (muscle.Fibres.Length - 1)));
        Vector4[,] sheet = Curve.Sheet(muscle.Fibres, Along, Math.Max(Across, 1));
        Points = new Vector3[Along + 1, Across + 1];
        Thickness = new float[Along + 1, Across + 1];
        Shares = new float[Along + 1, Across + 1];
        for (int i = 0; i <= Along; i++)
        {
            for (int j = 0; j <= Across; j++)
            {
                Points[i, j] = sheet[i, j].Place();
                Shares[i, j] = sheet[i, j].W;
                Thickness[i, j] = MathF.Max(Thinnest, muscle.Thickness(i / (float)Along) * sheet[i, j].W);
            }
        }

        SpreadSides();
    }

    public Muscle Muscle { get; }

    public float Width { get; }

    /// <summary>Lies over tendons and holds them down where they pass a joint.</summary>
    public bool IsBand => Muscle.Stage < 0 && Width < WidestBand;

    /// <summary>Steps from origin to insertion.</summary>
    public int Along { get; }

    /// <summary>Steps from the first to the last fibre; 0 for a round muscle.</summary>
    public int Across { get; }

    public Vector3[,] Points { get; }

    public float[,] Thickness { get; }

    /// <summary>What the points themselves multiply the thickness by.</summary>
    public float[,] Shares { get; }

    public Vector3 Low { get; private set; }

    public Vector3 High { get; private set; }

    /// <summary>Distances to the muscle as it would be without neighbours.</summary>
    public Lattice Field { get; private set; } = null!;

    public bool MayTouch(Vector3 point) =>
        point.X >= Low.X && point.Y >= Low.Y && point.Z >= Low.Z && point.X <= High.X && point.Y <= High.Y && point.Z <= High.Z;

    public bool MayTouch(MuscleSheet other) =>
        Low.X < other.High.X && High.X > other.Low.X && Low.Y < other.High.Y && High.Y > other.Low.Y
        && Low.Z < other.High.Z && High.Z > other.Low.Z;

    public void FindField(float most)
    {
        var grid = new Vector4[Along + 1, Across + 1];
        for (int i = 0; i <= Along; i++)
        {
            for (int j = 0; j <= Across; j++)
            {
                grid[i, j] = new Vector4(Points[i, j], Thickness[i, j]);
            }
        }

        (Low, High) = Bounds.Of(grid.Cast<Vector4>(), Margin);
        Field = Lattice.Around(Low, High);
        Field.Fill(new Sheet(grid), most);
    }

    private static float WidthBetween(Vector4[] a, Vector4[] b) =>
        Enumerable.Range(0, 5).Max(i => Vector3.Distance(Between(a, i / 4f), Between(b, i / 4f)));

    private static Vector3 Between(Vector4[] line, float share)
    {
        float at = share * (line.Length - 1);
        int i = Math.Min((int)at, line.Length - 2);
        return Vector3.Lerp(line[i].Place(), line[i + 1].Place(), at - i);
    }

    private void SpreadSides()
    {
        if (Muscle.Side <= 0 || Across == 0)
        {
            return;
        }

        for (int i = 0; i <= Along; i++)
        {
            MoveOut(i, 0, 1);
            MoveOut(i, Across, Across - 1);
        }
    }

    private void MoveOut(int along, int edge, int next)
    {
        Vector3 way = Points[along, edge] - Points[along, next];
        if (way.Length() > 0.5f)
        {
            Points[along, edge] += Vector3.Normalize(way) * (Thickness[along, edge] * Muscle.Side);
        }
    }
}
