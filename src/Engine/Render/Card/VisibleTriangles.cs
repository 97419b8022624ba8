using System.Numerics;
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>
/// Where the processor draws, most of its time goes into triangles that nobody sees: those behind others, those that look
/// away, those between two pixels. Here all cores sort them out beforehand, so that a moving picture can be drawn from the true surfaces.
/// </summary>
internal sealed unsafe class VisibleTriangles(GL gl) : IDisposable
{
    /// <summary>Depth is known at every second pixel, across and up.</summary>
    private const int Step = 2;

    /// <summary>Metres that a triangle must lie behind all that covers it, since small gaps may fall between two places where depth is known.</summary>
    private const float Slack = 0.003f;

    /// <summary>Wider triangles are rather drawn than looked up in so many places.</summary>
    private const int MostPlaces = 64;

    /// <summary>The card measures corners in shares of a pixel; what nearly touches the middle of one counts as touching it.</summary>
    private const float Rounding = 1 / 64f;

    private readonly uint indices = gl.GenBuffer();
    private Job[] jobs = new Job[1024];
    private Vector4[] corners = [];
    private float[] nearest = [];
    private float[] farthest = [];
    private float[] line = [];
    private int capacity;
    private int columns;
    private int rows;
    private Vector4 area;

    /// <summary>The buffer that holds the triangles.</summary>
    public uint Indices => indices;

    /// <summary>Sorts out the triangles of all parts that one camera draws.</summary>
    public void Find((DrawnPart Part, int Surface, float Nearest)[] items, int count, Camera camera, in Matrix4x4 worldToClip, Func<int, float> mayMiss)
    {
        area = camera.PixelRectangle;
        (columns, rows) = (((int)area.Z / Step) + 1, ((int)area.W / Step) + 1);
        Fit(ref nearest, columns * rows);
        Fit(ref farthest, columns * rows);
        Fit(ref line, columns * rows);
        Array.Fill(nearest, 1, 0, columns * rows);
        Matrix4x4 toPixels = worldToClip * new Matrix4x4(
            area.Z / 2, 0, 0, 0, 0, area.W / 2, 0, 0, 0, 0, 1, 0, area.Z / 2, area.W / 2, 0, 1);
        if (jobs.Length < count)
        {
            jobs = new Job[count * 2];
        }

        (int allCorners, int allIndices) = (0, 0);
        for (int i = 0; i < count; i++)
        {
            (DrawnPart part, int at, _) = items[i];
            Surface look = part.Surfaces[at]!;
            ArraySegment<int> list = part.Corners(at, mayMiss(i));
            Vector3[] positions = part.Positions;
            float share = DepthOfMetre(camera, part);
            jobs[i] = new Job
            {
                ToPixels = part.ToWorld * toPixels,
                Positions = positions,
                List = list,
                FirstCorner = allCorners,
                FirstIndex = allIndices,
                Facing = look.IsTwoSided ? 0 : part.IsMirrored ? 1 : -1,
                Covers = look.IsSolid,
                Behind = part.Behind * share,
                Slack = Slack * share,
            };
            allCorners += positions.Length;
            allIndices += list.Count;
        }

        Fit(ref corners, allCorners);
        gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, indices);
        if (capacity < allIndices)
        {
            capacity = allIndices + (allIndices / 4);
            gl.BufferData(BufferTargetARB.CopyWriteBuffer, (nuint)capacity * 4, null, BufferUsageARB.StreamDraw);
        }

        if (allIndices == 0)
        {
            return;
        }

        Parallel.For(0, count, Cover);
        Widen();
        int* to = (int*)gl.MapBufferRange(BufferTargetARB.CopyWriteBuffer, 0, (nuint)allIndices * 4, MapBufferAccessMask.WriteBit);
        Parallel.For(0, count, i => Sort(ref jobs[i], to));
        gl.UnmapBuffer(BufferTargetARB.CopyWriteBuffer);
    }

    /// <summary>The triangles that are left of an item.</summary>
    public (int Start, int Count) this[int item] => (jobs[item].FirstIndex, jobs[item].Left);

    public void Dispose() => gl.DeleteBuffer(indices);

    private static void Fit<T>(ref T[] array, int length)
    {
        if (array.Length < length)
        {
            array = new T[length + (length / 4)];
        }
    }

    private static float DepthOfMetre(Camera camera, DrawnPart part)
    {
        float distance = MathF.Max(camera.Near, Vector3.Dot(part.Box.Centre - camera.Place.Position, camera.Place.Forward));
        return (camera.IsOrthographic ? 1 : camera.Near * camera.Far / (distance * distance)) / (camera.Far - camera.Near);
    }

    /// <summary>Finds where the corners lie on the screen, and how near solid surfaces are there.</summary>
    private void Cover(int item)
    {
        ref Job job = ref jobs[item];
        Span<Vector4> places = corners.AsSpan(job.FirstCorner, job.Positions.Length);
        Matrix4x4 toPixels = job.ToPixels;
        for (int i = 0; i < places.Length; i++)
        {
            Vector4 place = Vector4.Transform(job.Positions[i], toPixels);
            float depth = place.Z;
            place /= place.W;
            place.Z += job.Behind;
            place.W = depth; // below 0 before the near plane
            places[i] = place;
        }

        if (!job.Covers)
        {
            return;
        }

        ReadOnlySpan<int> list = job.List;
        for (int i = 0; i + 2 < list.Length; i += 3)
        {
            Cover(places[list[i]], places[list[i + 1]], places[list[i + 2]], job.Facing);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float Turn(in Vector4 a, in Vector4 b, in Vector4 c) => ((b.X - a.X) * (c.Y - a.Y)) - ((b.Y - a.Y) * (c.X - a.X));

    private void Cover(in Vector4 a, in Vector4 b, in Vector4 c, int facing)
    {
        float turn = Turn(a, b, c);
        if (turn * facing < 0 || turn == 0 || MathF.Min(a.W, MathF.Min(b.W, c.W)) <= 0)
        {
            return;
        }

        Vector4 least = Vector4.Min(a, Vector4.Min(b, c));
        Vector4 most = Vector4.Max(a, Vector4.Max(b, c));
        int left = (int)MathF.Ceiling(MathF.Max(0, (least.X - 1) / Step));
        int right = (int)MathF.Floor(MathF.Min(columns - 1, (most.X - 1) / Step));
        int low = (int)MathF.Ceiling(MathF.Max(0, (least.Y - 1) / Step));
        int high = (int)MathF.Floor(MathF.Min(rows - 1, (most.Y - 1) / Step));
        if (left > right || low > high)
        {
            return;
        }

        // How much each corner counts at a place, and how that changes from one to the next.
        float part = 1 / turn;
        float bAcross = (c.Y - a.Y) * part;
        float bUp = -(c.X - a.X) * part;
        float cAcross = -(b.Y - a.Y) * part;
        float cUp = (b.X - a.X) * part;
        for (int y = low; y <= high; y++)
        {
            float up = (y * Step) + 1 - a.Y;
            for (int x = left; x <= right; x++)
            {
                float across = (x * Step) + 1 - a.X;
                float ofB = (across * bAcross) + (up * bUp);
                float ofC = (across * cAcross) + (up * cUp);
                if (ofB >= 0 && ofC >= 0 && ofB + ofC <= 1)
                {
                    // Two cores may write here at once; then the farther one may stay, and a little more is drawn.
                    ref float here = ref nearest[(y * columns) + x];
                    here = MathF.Min(here, a.Z + (ofB * (b.Z - a.Z)) + (ofC * (c.Z - a.Z)));
                }
            }
        }
    }

    /// <summary>The farthest depth of each place and those around it.</summary>
    private void Widen()
    {
        Parallel.For(0, rows, y =>
        {
            ReadOnlySpan<float> own = nearest.AsSpan(y * columns, columns);
            Span<float> to = line.AsSpan(y * columns, columns);
            for (int x = 0; x < columns; x++)
            {
                to[x] = MathF.Max(own[x], MathF.Max(own[Math.Max(0, x - 1)], own[Math.Min(columns - 1, x + 1)]));
            }
        });
        Parallel.For(0, rows, y =>
        {
            ReadOnlySpan<float> own = line.AsSpan(y * columns, columns);
            ReadOnlySpan<float> below = line.AsSpan(Math.Max(0, y - 1) * columns, columns);
            ReadOnlySpan<float> above = line.AsSpan(Math.Min(rows - 1, y + 1) * columns, columns);
            Span<float> to = farthest.AsSpan(y * columns, columns);
            for (int x = 0; x < columns; x++)
            {
                to[x] = MathF.Max(own[x], MathF.Max(below[x], above[x]));
            }
        });
    }

    private void Sort(ref Job job, int* to)
    {
        ReadOnlySpan<Vector4> places = corners.AsSpan(job.FirstCorner, job.Positions.Length);
        ReadOnlySpan<int> list = job.List;
        int* next = to + job.FirstIndex;
        for (int i = 0; i + 2 < list.Length; i += 3)
        {
            (int a, int b, int c) = (list[i], list[i + 1], list[i + 2]);
            if (IsSeen(places[a], places[b], places[c], job.Facing, job.Slack))
            {
                (next[0], next[1], next[2]) = (a, b, c);
                next += 3;
            }
        }

        job.Left = (int)(next - to) - job.FirstIndex;
    }

    private bool IsSeen(in Vector4 a, in Vector4 b, in Vector4 c, int facing, float slack)
    {
        if (MathF.Min(a.W, MathF.Min(b.W, c.W)) <= 0)
        {
            return MathF.Max(a.W, MathF.Max(b.W, c.W)) > 0;
        }

        if (Turn(a, b, c) * facing < 0)
        {
            return false;
        }

        Vector4 least = Vector4.Min(a, Vector4.Min(b, c));
        Vector4 most = Vector4.Max(a, Vector4.Max(b, c));
        if (MathF.Ceiling(least.X - 0.5f - Rounding) > MathF.Floor(most.X - 0.5f + Rounding)
            || MathF.Ceiling(least.Y - 0.5f - Rounding) > MathF.Floor(most.Y - 0.5f + Rounding)
            || most.X < 0 || most.Y < 0 || least.X > area.Z || least.Y > area.W)
        {
            return false;
        }

        int left = (int)MathF.Max(0, least.X / Step);
        int right = (int)MathF.Min(columns - 1, most.X / Step);
        int low = (int)MathF.Max(0, least.Y / Step);
        int high = (int)MathF.Min(rows - 1, most.Y / Step);
        if ((right - left + 1) * (high - low + 1) > MostPlaces)
        {
            return true;
        }

        float depth = least.Z - slack;
        for (int y = low; y <= high; y++)
        {
            for (int x = left; x <= right; x++)
            {
                if (depth <= farthest[(y * columns) + x])
                {
                    return true;
                }
            }
        }

        return false;
    }

    private struct Job
    {
        public Matrix4x4 ToPixels;
        public Vector3[] Positions;
        public ArraySegment<int> List;
        public int FirstCorner;
        public int FirstIndex;
        public int Left;
        public int Facing;
        public bool Covers;
        public float Behind;
        public float Slack;
    }
}
