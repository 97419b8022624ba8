/*
 * Holds distances in one flat array, for the whole grid or for a box whose points coincide with
 * the whole grid's. Fill takes them from a shape, At and Slope read them between the points, and
 * Lower merges a box into a larger grid. Indices count from the lattice's own corner, and fromX,
 * fromY and fromZ lead from there to the whole grid. Fill writes from many threads, so nothing
 * should read the values until it returns.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Distances at the points of a 3 mm grid over the body's right half, or over a box of it.</summary>
public sealed class Lattice
{
    public const float Cell = 3;
    public const int Width = 166;
    public const int Height = 576;
    public const int Depth = 122;

    /// <summary>The index of x = 0.</summary>
    public const int Midline = 4;

    /// <summary>
    /// With the sizes above, the grid runs from -12 to 483 in x, from -6 to 1719 in y and from -165
    /// to 198 in z.
    /// </summary>
    public static readonly Vector3 Origin = new(-12, -6, -165);
    private readonly int fromX;
    private readonly int fromY;
    private readonly int fromZ;

    /// <summary>The whole grid.</summary>
    public Lattice()
        : this(0, 0, 0, Width, Height, Depth)
    {
    }

    private Lattice(int fromX, int fromY, int fromZ, int sizeX, int sizeY, int sizeZ)
    {
        (this.fromX, this.fromY, this.fromZ) = (fromX, fromY, fromZ);
        (SizeX, SizeY, SizeZ) = (sizeX, sizeY, sizeZ);
        // Zeros until Fill or Copy sets them, which would read as a surface everywhere.
        Values = new float[sizeX * sizeY * sizeZ];
    }

    public int SizeX { get; }

    public int SizeY { get; }

    public int SizeZ { get; }

    public float[] Values { get; private init; }

    /// <summary>
    /// The smallest box of grid points around two corners, cut off at the grid's border and at
    /// least two points wide each way, as At needs. If a corner lies at 10.4 cells, the box ends
    /// with point 11: 10 + 2 is the first index outside.
    /// </summary>
    public static Lattice Around(Vector3 low, Vector3 high)
    {
        Vector3 from = (low - Origin) / Cell;
        Vector3 to = (high - Origin) / Cell;
        int x = Math.Clamp((int)from.X, 0, Width - 2);
        int y = Math.Clamp((int)from.Y, 0, Height - 2);
        int z = Math.Clamp((int)from.Z, 0, Depth - 2);
        return new Lattice(x, y, z,
            Math.Clamp((int)to.X + 2, x + 2, Width) - x,
            Math.Clamp((int)to.Y + 2, y + 2, Height) - y,
            Math.Clamp((int)to.Z + 2, z + 2, Depth) - z);
    }

    /// <summary>
    /// x runs fastest, then y, then z. Nothing checks the range: an x of SizeX lands in the next
    /// row.
    /// </summary>
    public int Index(int x, int y, int z) => (((z * SizeY) + y) * SizeX) + x;

    public Vector3 PlaceOf(int x, int y, int z) => Origin + (new Vector3(fromX + x, fromY + y, fromZ + z) * Cell);

    /// <summary>The distance between the grid's points, or the given one outside.</summary>
    public float At(Vector3 point, float outside)
    {
        Vector3 at = ((point - Origin) / Cell) - new Vector3(fromX, fromY, fromZ);
        // Floor, not a bare cast, which would turn -0.5 into 0 and let a point outside pass as
        // inside.
        int x = (int)MathF.Floor(at.X);
        int y = (int)MathF.Floor(at.Y);
        int z = (int)MathF.Floor(at.Z);
        // Mixing needs the next point in each direction too, so the last index already counts as
        // outside.
        if (x < 0 || y < 0 || z < 0 || x >= SizeX - 1 || y >= SizeY - 1 || z >= SizeZ - 1)
        {
            return outside;
        }

        int i = Index(x, y, z);
        int slice = SizeX * SizeY;
        float shareY = at.Y - y;
        float front = Mix(Row(i, at.X - x), Row(i + SizeX, at.X - x), shareY);
        float back = Mix(Row(i + slice, at.X - x), Row(i + slice + SizeX, at.X - x), shareY);
        return Mix(front, back, at.Z - z);
    }

    /// <summary>The direction in which the distance grows; zero where it is even.</summary>
    public Vector3 Slope(Vector3 point, float step, float outside)
    {
        // The differences are not divided by the distance, since only the direction is kept. Where
        // a sample falls outside the grid, the given value takes part in the slope.
        float Across(Vector3 way) => At(point + way, outside) - At(point - way, outside);
        var slope = new Vector3(Across(new(step, 0, 0)), Across(new(0, step, 0)), Across(new(0, 0, step)));
        return slope.Length() > 1e-4f ? Vector3.Normalize(slope) : Vector3.Zero;
    }

    /// <summary>Fills the grid. Space is halved until the shape is simple there and quick to ask.</summary>
    /// <param name="shape">Whose distances to take.</param>
    /// <param name="most">Distances end here.</param>
    public void Fill(Shape shape, float most)
    {
        const int Start = 32;
        // FillBlock leaves blocks far from the shape untouched, so they must hold the limit
        // beforehand.
        Array.Fill(Values, most);
        (int x, int y, int z) = ((SizeX + Start - 1) / Start, (SizeY + Start - 1) / Start, (SizeZ + Start - 1) / Start);
        // The whole grid has 6 * 18 * 4 = 432 blocks; number 7 begins at x = 32, y = 32, z = 0. No
        // two blocks write the same value, so no lock is needed, but the shape is asked from
        // several threads at once.
        Parallel.For(0, x * y * z, i => FillBlock(shape, most, i % x * Start, i / x % y * Start, i / x / y * Start, Start));
    }

    /// <summary>Takes over each distance of a smaller grid that is less.</summary>
    public void Lower(Lattice part)
    {
        for (int z = 0; z < part.SizeZ; z++)
        {
            for (int y = 0; y < part.SizeY; y++)
            {
                int own = Index(part.fromX - fromX, part.fromY - fromY + y, part.fromZ - fromZ + z);
                int other = part.Index(0, y, z);
                for (int x = 0; x < part.SizeX; x++)
                {
                    Values[own + x] = MathF.Min(Values[own + x], part.Values[other + x]);
                }
            }
        }
    }

    /// <summary>
    /// The whole grid has about 11.7 million values, so each copy of it takes some 47 MB.
    /// </summary>
    public Lattice Copy() => new(fromX, fromY, fromZ, SizeX, SizeY, SizeZ) { Values = [.. Values] };

    private static float Mix(float a, float b, float share) => a + ((b - a) * share);

    private float Row(int i, float share) => Mix(Values[i], Values[i + 1], share);

    private void FillBlock(Shape shape, float most, int x, int y, int z, int size)
    {
        // The block count is rounded up, so some blocks begin beyond the border: of 166 points in
        // x, the block at 160 has halves at 160 and 176.
        if (x >= SizeX || y >= SizeY || z >= SizeZ)
        {
            return;
        }

        var half = new Vector3(size * Cell / 2);
        Vector3 middle = PlaceOf(x, y, z) + half;
        // A distance changes by no more than one millimetre for each millimetre moved, so no point
        // of the block can be nearer than the limit. The factor 1.2 leaves room for distances that
        // are not exact. A block of 32 has a half diagonal of 83 mm and is left out beyond about
        // 126 mm with a limit of 26.
        if (shape.At(middle) > most + (1.2f * half.Length()))
        {
            return;
        }

        Shape near = shape.Near(middle, half.Length(), most);
        if (size <= 4)
        {
            FillPoints(near, most, x, y, z, size);
            return;
        }

        size /= 2;
        // The three bits of the number choose the half in x, y and z; 5 moves on in x and z, but
        // not in y.
        for (int part = 0; part < 8; part++)
        {
            FillBlock(near, most, x + ((part & 1) * size), y + ((part >> 1 & 1) * size), z + ((part >> 2) * size), size);
        }
    }

    /// <summary>
    /// fromX, fromY and fromZ are indices within this lattice here and hide the fields of the same
    /// names, which PlaceOf adds.
    /// </summary>
    private void FillPoints(Shape shape, float most, int fromX, int fromY, int fromZ, int size)
    {
        for (int z = fromZ; z < Math.Min(fromZ + size, SizeZ); z++)
        {
            for (int y = fromY; y < Math.Min(fromY + size, SizeY); y++)
            {
                for (int x = fromX; x < Math.Min(fromX + size, SizeX); x++)
                {
                    Values[Index(x, y, z)] = MathF.Min(most, shape.At(PlaceOf(x, y, z)));
                }
            }
        }
    }
}
