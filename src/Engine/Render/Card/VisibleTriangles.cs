using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>
/// Where the processor draws, most of its time goes into triangles that nobody sees: those behind others, those that
/// look away, those between two pixels. Here all cores sort them out beforehand, so that a moving picture can show the
/// true surfaces. Nothing is taken from the picture before: however quickly things move or appear, the next one is whole.
/// </summary>
internal sealed unsafe class VisibleTriangles(GL gl) : IDisposable
{
    /// <summary>Depth is known at every second pixel, across and up.</summary>
    private const int Step = 2;

    /// <summary>Metres that a triangle must lie behind all that covers it, since small gaps may fall between two places where depth is known.</summary>
    private const float Slack = 0.003f;

    /// <summary>Wider triangles are rather drawn than looked up in so many places.</summary>
    private const int MostPlaces = 64;

    /// <summary>Corners are drawn at shares of a pixel; a triangle that nearly touches the middle of one counts as touching it.</summary>
    private const float Rounding = 1 / 64f;

    private Candidate[] candidates = [];
    private Vector4[] corners = [];
    private int[] facing = [];
    private float[] nearest = [];
    private float[] between = [];
    private float[] farthest = [];
    private int columns;
    private int rows;
    private Vector128<float> lastPixel;
    private int capacity;

    /// <summary>The buffer that holds the triangles.</summary>
    public uint Indices { get; } = gl.GenBuffer();

    /// <summary>Where the triangles of one of the parts lie, and how many corners are left of them.</summary>
    public (int Start, int Count) this[int part] => (candidates[part].FirstIndex, candidates[part].Count);

    /// <summary>Sorts out the triangles of all parts that one camera draws.</summary>
    public void Find(ReadOnlySpan<(DrawnPart Part, int Surface, float MayMiss)> parts, Camera camera, in Matrix4x4 worldToClip)
    {
        Vector4 area = camera.PixelRectangle;
        (columns, rows) = (((int)area.Z + 1) / Step, ((int)area.W + 1) / Step);
        lastPixel = Vector128.Create(area.Z - 1, area.W - 1, float.MaxValue, float.MaxValue);
        Fit(ref nearest, columns * rows);
        Fit(ref between, columns * rows);
        Fit(ref farthest, columns * rows);
        Array.Fill(nearest, 1, 0, columns * rows);
        var toScreen = new Matrix4x4(area.Z / 2, 0, 0, 0, 0, area.W / 2, 0, 0, 0, 0, 1, 0, area.Z / 2, area.W / 2, 0, 1);
        ListCandidates(parts, camera, worldToClip * toScreen);
        int count = parts.Length;
        Parallel.For(0, count, i =>
        {
            if (candidates[i].WasSeen)
            {
                FindFacing(ref candidates[i]);
            }
        });
        Widen();
        gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, Indices);
        int* to = (int*)gl.MapBufferRange(BufferTargetARB.CopyWriteBuffer, 0, (nuint)capacity * 4, MapBufferAccessMask.WriteBit);
        Parallel.For(0, count, i =>
        {
            if (!candidates[i].WasSeen)
            {
                FindFacing(ref candidates[i]);
            }

            FindUncovered(ref candidates[i], to);
        });
        gl.UnmapBuffer(BufferTargetARB.CopyWriteBuffer);
    }

    public void Dispose() => gl.DeleteBuffer(Indices);

    private static void Fit<T>(ref T[] array, int length)
    {
        if (array.Length < length)
        {
            array = new T[length + (length / 4)];
        }
    }

    private void ListCandidates(ReadOnlySpan<(DrawnPart Part, int Surface, float MayMiss)> parts, Camera camera, in Matrix4x4 worldToPixels)
    {
        Fit(ref candidates, parts.Length);
        (int allCorners, int allIndices) = (0, 0);
        for (int i = 0; i < parts.Length; i++)
        {
            (DrawnPart part, int at, float mayMiss) = parts[i];
            Surface look = part.Surfaces[at]!;
            float metre = PartPass.DepthOfMetre(camera, part);
            candidates[i] = new Candidate
            {
                ToPixels = part.ToWorld * worldToPixels,
                Positions = part.Positions,
                Triangles = part.Corners(at, mayMiss),
                FirstCorner = allCorners,
                FirstIndex = allIndices,
                Front = look.IsTwoSided ? 0 : part.IsMirrored ? 1 : -1,
                IsSolid = look.IsSolid,
                WasSeen = part.WasSeen,
                Behind = part.Behind * metre,
                Slack = Slack * metre,
            };
            allCorners += candidates[i].Positions.Length;
            allIndices += candidates[i].Triangles.Count;
        }

        Fit(ref corners, allCorners);
        Fit(ref facing, Math.Max(1, allIndices));
        if (capacity < facing.Length)
        {
            capacity = facing.Length;
            gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, Indices);
            gl.BufferData(BufferTargetARB.CopyWriteBuffer, (nuint)capacity * 4, null, BufferUsageARB.StreamDraw);
        }
    }

    /// <summary>Finds the triangles that would show if nothing covered them. What was seen last time covers others; all the rest hardly does.</summary>
    private void FindFacing(ref Candidate one)
    {
        Span<Vector4> places = corners.AsSpan(one.FirstCorner, one.Positions.Length);
        Place(one, places);
        bool covers = one.IsSolid && one.WasSeen;
        ReadOnlySpan<int> list = one.Triangles;
        int next = one.FirstIndex;
        for (int i = 0; i + 2 < list.Length; i += 3)
        {
            ref readonly Vector4 a = ref places[list[i]];
            ref readonly Vector4 b = ref places[list[i + 1]];
            ref readonly Vector4 c = ref places[list[i + 2]];
            if (!ReachesEye(a, b, c))
            {
                float turn = ((b.X - a.X) * (c.Y - a.Y)) - ((b.Y - a.Y) * (c.X - a.X));
                if (turn * one.Front < 0)
                {
                    continue;
                }

                (Vector128<int> first, Vector128<int> last, bool isAny) = Pixels(a, b, c);
                if (!isAny)
                {
                    continue;
                }

                if (covers && turn != 0)
                {
                    Cover(a, b, c, 1 / turn, first, last);
                }
            }

            (facing[next], facing[next + 1], facing[next + 2]) = (list[i], list[i + 1], list[i + 2]);
            next += 3;
        }

        one.Count = next - one.FirstIndex;
    }

    /// <summary>Pixels across and up, the depth as the picture knows it, and one that is below 0 before the near plane.</summary>
    private static void Place(in Candidate one, Span<Vector4> places)
    {
        (Matrix4x4 toPixels, Vector3[] positions, float behind) = (one.ToPixels, one.Positions, one.Behind);
        for (int i = 0; i < places.Length; i++)
        {
            Vector4 place = Vector4.Transform(positions[i], toPixels);
            places[i] = new Vector4(place.AsVector3() / place.W, place.Z) + new Vector4(0, 0, behind, 0);
        }
    }

    private static bool ReachesEye(in Vector4 a, in Vector4 b, in Vector4 c) => MathF.Min(a.W, MathF.Min(b.W, c.W)) <= 0;

    /// <summary>The first and last pixels whose middle may lie in a triangle.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private (Vector128<int> First, Vector128<int> Last, bool IsAny) Pixels(in Vector4 a, in Vector4 b, in Vector4 c)
    {
        var least = Vector4.Min(a, Vector4.Min(b, c)).AsVector128();
        var most = Vector4.Max(a, Vector4.Max(b, c)).AsVector128();
        var first = Vector128.Max(Vector128.Ceiling(least - Vector128.Create(0.5f + Rounding)), Vector128<float>.Zero);
        var last = Vector128.Min(Vector128.Floor(most - Vector128.Create(0.5f - Rounding)), lastPixel);
        bool isAny = (Vector128.GreaterThan(first, last).ExtractMostSignificantBits() & 3) == 0;
        return (Vector128.ConvertToInt32Native(first), Vector128.ConvertToInt32Native(last), isAny);
    }

    /// <summary>Brings a triangle's depth to the places that it covers.</summary>
    private void Cover(in Vector4 a, in Vector4 b, in Vector4 c, float share, Vector128<int> first, Vector128<int> last)
    {
        (int left, int right) = ((first[0] + 1) / Step, Math.Min(last[0] / Step, columns - 1));
        int high = Math.Min(last[1] / Step, rows - 1);

        // How much the second and the third corner count at a place.
        (float bAcross, float bUp) = ((c.Y - a.Y) * share, (a.X - c.X) * share);
        (float cAcross, float cUp) = ((a.Y - b.Y) * share, (b.X - a.X) * share);
        for (int y = (first[1] + 1) / Step; y <= high; y++)
        {
            float up = (y * Step) + 0.5f - a.Y;
            for (int x = left; x <= right; x++)
            {
                float across = (x * Step) + 0.5f - a.X;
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

    /// <summary>Finds the farthest depth of each place and those around it.</summary>
    private void Widen()
    {
        Parallel.For(0, rows, y =>
        {
            ReadOnlySpan<float> own = nearest.AsSpan(y * columns, columns);
            Span<float> to = between.AsSpan(y * columns, columns);
            for (int x = 0; x < to.Length; x++)
            {
                to[x] = MathF.Max(own[x], MathF.Max(own[Math.Max(0, x - 1)], own[Math.Min(own.Length - 1, x + 1)]));
            }
        });
        Parallel.For(0, rows, y =>
        {
            ReadOnlySpan<float> own = between.AsSpan(y * columns, columns);
            ReadOnlySpan<float> below = between.AsSpan(Math.Max(0, y - 1) * columns, columns);
            ReadOnlySpan<float> above = between.AsSpan(Math.Min(rows - 1, y + 1) * columns, columns);
            Span<float> to = farthest.AsSpan(y * columns, columns);
            for (int x = 0; x < to.Length; x++)
            {
                to[x] = MathF.Max(own[x], MathF.Max(below[x], above[x]));
            }
        });
    }

    /// <summary>Keeps the triangles that nothing covers.</summary>
    private void FindUncovered(ref Candidate one, int* to)
    {
        ReadOnlySpan<Vector4> places = corners.AsSpan(one.FirstCorner, one.Positions.Length);
        ReadOnlySpan<int> list = facing.AsSpan(one.FirstIndex, one.Count);
        int* next = to + one.FirstIndex;
        for (int i = 0; i + 2 < list.Length; i += 3)
        {
            (int a, int b, int c) = (list[i], list[i + 1], list[i + 2]);
            if (!IsCovered(places[a], places[b], places[c], one.Slack))
            {
                (next[0], next[1], next[2]) = (a, b, c);
                next += 3;
            }
        }

        one.Count = (int)(next - to) - one.FirstIndex;
    }

    private bool IsCovered(in Vector4 a, in Vector4 b, in Vector4 c, float slack)
    {
        if (ReachesEye(a, b, c))
        {
            return false;
        }

        (Vector128<int> first, Vector128<int> last, _) = Pixels(a, b, c);
        (int left, int right) = (Math.Min(first[0] / Step, columns - 1), Math.Min(last[0] / Step, columns - 1));
        (int low, int high) = (Math.Min(first[1] / Step, rows - 1), Math.Min(last[1] / Step, rows - 1));
        if ((right - left + 1) * (high - low + 1) > MostPlaces)
        {
            return false;
        }

        float depth = MathF.Min(a.Z, MathF.Min(b.Z, c.Z)) - slack;
        for (int y = low; y <= high; y++)
        {
            for (int x = left; x <= right; x++)
            {
                if (depth <= farthest[(y * columns) + x])
                {
                    return false;
                }
            }
        }

        return true;
    }

    /// <summary>One part in one of its looks.</summary>
    private struct Candidate
    {
        public Matrix4x4 ToPixels;
        public Vector3[] Positions;
        public ArraySegment<int> Triangles;
        public int FirstCorner;
        public int FirstIndex;
        public int Count;

        /// <summary>The sign of a triangle's area that shows its front; 0 where both sides show.</summary>
        public int Front;
        public bool IsSolid;
        public bool WasSeen;

        /// <summary>Both in the picture's depth.</summary>
        public float Behind;
        public float Slack;
    }
}
