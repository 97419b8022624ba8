using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Finds the surface of a shape: one point in each cell that it crosses, joined to the points of the neighbours.
/// Space is halved until what is left is a small block near the surface; there the shape is simple and quick to ask.
/// </summary>
public sealed class SurfaceNet
{
    private const int BlockSize = 4;
    private readonly Vector3 origin;
    private readonly float cell;
    private readonly Vector3 cells;
    private readonly Dictionary<Cell, Block> blocks = [];

    private SurfaceNet(Vector3 low, Vector3 high, float cell)
    {
        this.cell = cell;
        origin = low - new Vector3(2 * cell);
        cells = (high - low + new Vector3(4 * cell)) / cell;
    }

    /// <param name="shape">What to wrap.</param>
    /// <param name="low">A corner of the box to search.</param>
    /// <param name="high">The opposite corner. A shape that goes on outside gets an open surface.</param>
    /// <param name="cell">Millimetres.</param>
    /// <param name="surface">Gets points and triangles, without normals.</param>
    /// <param name="settlings">How often the points are moved onto the surface.</param>
    /// <returns>The shape, quick to ask near its surface.</returns>
    public static Func<Vector3, Shape> Wrap(Shape shape, Vector3 low, Vector3 high, float cell, Surface surface, int settlings = 1)
    {
        var net = new SurfaceNet(low, high, cell);
        int size = BlockSize;
        while (size < MathF.Max(net.cells.X, MathF.Max(net.cells.Y, net.cells.Z)))
        {
            size *= 2;
        }

        List<Block> found = net.Search(shape, new Cell(0, 0, 0), size);
        Parallel.ForEach(found, block => block.Fill(net.origin, net.cell, settlings));
        net.Join(found, surface);
        TouchingEdges.Part(surface);
        return point => net.ShapeAt(point) ?? shape;
    }

    private List<Block> Search(Shape shape, Cell from, int size)
    {
        if (from.X > cells.X || from.Y > cells.Y || from.Z > cells.Z)
        {
            return [];
        }

        var half = new Vector3(size * cell / 2);
        Vector3 centre = origin + (from.AsVector * cell) + half;
        float radius = half.Length() + cell;
        float distance = shape.At(centre);

        // Deep inside long ellipsoids the distance is told too large, so blocks there are given up later.
        if (distance > 1.2f * radius || distance < -2.2f * radius)
        {
            return [];
        }

        Shape near = shape.Near(centre, radius, most: cell);
        if (size == BlockSize)
        {
            return [new Block(from, near)];
        }

        int step = size / 2;
        var parts = new List<Block>[8];
        void SearchPart(int part) => parts[part] = Search(
            near, new Cell(from.X + ((part & 1) * step), from.Y + ((part >> 1 & 1) * step), from.Z + ((part >> 2) * step)), step);
        if (size >= 16 * BlockSize)
        {
            Parallel.For(0, 8, SearchPart);
        }
        else
        {
            for (int part = 0; part < 8; part++)
            {
                SearchPart(part);
            }
        }

        return [.. parts.SelectMany(part => part)];
    }

    private void Join(List<Block> found, Surface surface)
    {
        foreach (Block block in found)
        {
            block.FirstPoint = surface.Points.Count;
            surface.Points.AddRange(block.Points);
            blocks.Add(block.From, block);
        }

        foreach (Block block in found)
        {
            foreach ((Cell at, int axis, bool isEntering) in block.Crossings)
            {
                AddQuad(surface, at, axis, isEntering);
            }
        }
    }

    /// <summary>Four cells share the edge that starts at this one's corner; their points make two triangles.</summary>
    private void AddQuad(Surface surface, Cell at, int axis, bool isEntering)
    {
        (Cell u, Cell v) = axis switch
        {
            0 => (new Cell(0, 1, 0), new Cell(0, 0, 1)),
            1 => (new Cell(0, 0, 1), new Cell(1, 0, 0)),
            _ => (new Cell(1, 0, 0), new Cell(0, 1, 0)),
        };
        int a = PointAt(at - u - v);
        int b = PointAt(at - v);
        int c = PointAt(at);
        int d = PointAt(at - u);
        if (isEntering)
        {
            (b, d) = (d, b);
        }

        if (Vector3.DistanceSquared(surface.Points[a], surface.Points[c]) <= Vector3.DistanceSquared(surface.Points[b], surface.Points[d]))
        {
            surface.Add(a, b, c);
            surface.Add(a, c, d);
        }
        else
        {
            surface.Add(a, b, d);
            surface.Add(b, c, d);
        }
    }

    private int PointAt(Cell cell)
    {
        Block block = blocks[cell.BlockStart()];
        return block.FirstPoint + block.PointOf(cell);
    }

    private Shape? ShapeAt(Vector3 point)
    {
        Vector3 at = (point - origin) / cell;
        var cellAt = new Cell((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y), (int)MathF.Floor(at.Z));
        return blocks.TryGetValue(cellAt.BlockStart(), out Block? block) ? block.Shape : null;
    }

    private readonly record struct Cell(int X, int Y, int Z)
    {
        public Vector3 AsVector => new(X, Y, Z);

        public Cell BlockStart() => new(X & -BlockSize, Y & -BlockSize, Z & -BlockSize);

        /// <summary>False at the walls of the box, where a surface that goes on outside stays open.</summary>
        public bool HasNeighbours(int axis) => (axis == 0 || X > 0) && (axis == 1 || Y > 0) && (axis == 2 || Z > 0);

        public static Cell operator -(Cell a, Cell b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    }

    /// <summary>A cube of cells near the surface.</summary>
    private sealed class Block(Cell from, Shape shape)
    {
        private const int Corners = BlockSize + 1;

        /// <summary>Cells of a part of the block that is looked at by itself.</summary>
        private const int PartSize = 2;

        /// <summary>Nothing crosses a part whose outer corners are all so many cells away; its middle is 1.7 from them.</summary>
        private const float Clear = 2;
        private readonly short[] pointOfCell = new short[BlockSize * BlockSize * BlockSize];

        public Cell From { get; } = from;

        public Shape Shape { get; } = shape;

        public int FirstPoint { get; set; }

        public List<Vector3> Points { get; } = [];

        /// <summary>Edges from a cell's corner that the surface crosses, and whether they lead into the shape.</summary>
        public List<(Cell At, int Axis, bool IsEntering)> Crossings { get; } = [];

        public int PointOf(Cell cell) => pointOfCell[Index(cell.X - From.X, cell.Y - From.Y, cell.Z - From.Z, BlockSize)];

        public void Fill(Vector3 origin, float size, int settlings)
        {
            float[] values = Measure(origin, size);
            for (int z = 0; z < BlockSize; z++)
            {
                for (int y = 0; y < BlockSize; y++)
                {
                    for (int x = 0; x < BlockSize; x++)
                    {
                        AddCell(values, x, y, z, origin, size, settlings);
                    }
                }
            }
        }

        /// <summary>The distances at all corners of cells. Where nothing can cross a part of the block they only tell the side.</summary>
        private float[] Measure(Vector3 origin, float size)
        {
            float[] values = new float[Corners * Corners * Corners];
            Array.Fill(values, float.NaN);
            ForCorners(0, 0, 0, BlockSize, PartSize, Ask);
            for (int z = 0; z < BlockSize; z += PartSize)
            {
                for (int y = 0; y < BlockSize; y += PartSize)
                {
                    for (int x = 0; x < BlockSize; x += PartSize)
                    {
                        float least = float.MaxValue;
                        ForCorners(x, y, z, PartSize, PartSize, (i, _) => least = MathF.Min(least, MathF.Abs(values[i])));
                        if (least < Clear * size)
                        {
                            ForCorners(x, y, z, PartSize, 1, Ask);
                        }
                    }
                }
            }

            ForCorners(0, 0, 0, BlockSize, 1, (i, at) =>
            {
                if (float.IsNaN(values[i]))
                {
                    values[i] = values[Index(at.X & -PartSize, at.Y & -PartSize, at.Z & -PartSize, Corners)];
                }
            });
            return values;

            void Ask(int i, Cell at) => values[i] = float.IsNaN(values[i]) ? Shape.At(PlaceOf(at.X, at.Y, at.Z, origin, size)) : values[i];
        }

        private static void ForCorners(int fromX, int fromY, int fromZ, int size, int step, Action<int, Cell> visit)
        {
            for (int z = fromZ; z <= fromZ + size; z += step)
            {
                for (int y = fromY; y <= fromY + size; y += step)
                {
                    for (int x = fromX; x <= fromX + size; x += step)
                    {
                        visit(Index(x, y, z, Corners), new Cell(x, y, z));
                    }
                }
            }
        }

        /// <summary>Counted from the origin, so that neighbouring blocks agree on the last digit.</summary>
        private Vector3 PlaceOf(float x, float y, float z, Vector3 origin, float size) =>
            origin + ((From.AsVector + new Vector3(x, y, z)) * size);

        private static int Index(int x, int y, int z, int side) => (((z * side) + y) * side) + x;

        private void AddCell(float[] values, int x, int y, int z, Vector3 origin, float size, int settlings)
        {
            Span<float> corners = stackalloc float[8];
            int inside = 0;
            for (int i = 0; i < 8; i++)
            {
                corners[i] = values[Index(x + (i & 1), y + (i >> 1 & 1), z + (i >> 2), Corners)];
                inside += corners[i] < 0 ? 1 : 0;
            }

            if (inside is 0 or 8)
            {
                return;
            }

            pointOfCell[Index(x, y, z, BlockSize)] = (short)Points.Count;
            Vector3 middle = MiddleOfCrossings(corners);
            Vector3 point = PlaceOf(x + middle.X, y + middle.Y, z + middle.Z, origin, size);
            for (int i = 0; i < settlings; i++)
            {
                point = Settle(point, size);
            }

            Points.Add(point);
            var at = new Cell(From.X + x, From.Y + y, From.Z + z);
            for (int axis = 0; axis < 3; axis++)
            {
                if (corners[0] < 0 != corners[1 << axis] < 0 && at.HasNeighbours(axis))
                {
                    Crossings.Add((at, axis, corners[0] >= 0));
                }
            }
        }

        private static Vector3 MiddleOfCrossings(ReadOnlySpan<float> corners)
        {
            Vector3 sum = Vector3.Zero;
            int count = 0;
            for (int from = 0; from < 8; from++)
            {
                for (int axis = 0; axis < 3; axis++)
                {
                    int to = from | (1 << axis);
                    if (to != from && corners[from] < 0 != corners[to] < 0)
                    {
                        var at = new Vector3(from & 1, from >> 1 & 1, from >> 2);
                        at[axis] += corners[from] / (corners[from] - corners[to]);
                        sum += at;
                        count++;
                    }
                }
            }

            return sum / count;
        }

        /// <summary>Moves a point onto the surface, never far from its cell.</summary>
        private Vector3 Settle(Vector3 point, float size)
        {
            Vector3 slope = Shape.Slope(point, size / 4);
            float steepness = slope.Length();
            if (steepness < 0.2f)
            {
                return point;
            }

            Vector3 move = slope * (Shape.At(point) / (steepness * steepness));
            float most = 0.6f * size;
            return point - (move.Length() > most ? Vector3.Normalize(move) * most : move);
        }
    }
}
