/*
 * Gathers the binary part of a glTF file together with the views and accessors that describe it.
 * The public methods for lists choose a number format, then pass through AddList, which has
 * AddView append the bytes and adds an accessor for them. They return the accessor's index, while
 * AddView, used directly for pictures, returns the view's. Bytes, Views and Accessors belong
 * together, so they should be written out only after the last addition.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;

namespace Kelto.Engine;

/// <summary>Collects lists of numbers for a file and describes where each lies.</summary>
internal sealed class NumberStore
{
    private const int ForCorners = 34962;
    private const int ForTriangles = 34963;
    private readonly MemoryStream bytes = new();

    public JsonArray Views { get; } = [];

    public JsonArray Accessors { get; } = [];

    /// <summary>
    /// Shows the stream's own memory without copying. The buffer is usually larger than what was
    /// written, hence the cut; a later addition may move to a new buffer, so don't hold on to the
    /// span.
    /// </summary>
    public ReadOnlySpan<byte> Bytes => bytes.GetBuffer().AsSpan(0, (int)bytes.Length);

    /// <summary>
    /// T must consist of floats alone, as the list is always described as floats. Lists that aren't
    /// corners get no target on their view.
    /// </summary>
    public int Add<T>(T[] items, string kind, bool isCorners = true)
        where T : unmanaged =>
        AddList(MemoryMarshal.AsBytes<T>(items), items.Length, kind, 5126, isCorners ? ForCorners : 0);

    /// <summary>Positions must tell their bounds.</summary>
    public int AddPositions(Vector3[] points)
    {
        // Taken part by part: (1, 5, 0) and (3, 2, 0) give (1, 2, 0) and (3, 5, 0). Aggregate
        // throws when there are no points.
        Vector3 low = points.Aggregate(Vector3.Min);
        Vector3 high = points.Aggregate(Vector3.Max);
        int accessor = Add(points, "VEC3");
        Accessors[accessor]!["min"] = new JsonArray(low.X, low.Y, low.Z);
        Accessors[accessor]!["max"] = new JsonArray(high.X, high.Y, high.Z);
        return accessor;
    }

    /// <summary>Times of a movement must tell their bounds too.</summary>
    public int AddTimes(float[] times)
    {
        int accessor = Add(times, "SCALAR", isCorners: false);
        // The first and last times serve as bounds, so the times must ascend and there must be at
        // least one.
        Accessors[accessor]!["min"] = new JsonArray(times[0]);
        Accessors[accessor]!["max"] = new JsonArray(times[^1]);
        return accessor;
    }

    public int AddColours(uint[] colours)
    {
        int accessor = AddList(MemoryMarshal.AsBytes<uint>(colours), colours.Length, "VEC4", 5121, ForCorners);
        Accessors[accessor]!["normalized"] = true;
        return accessor;
    }

    /// <summary>Places on a picture; those that stay within it take half the room.</summary>
    public int AddPlaces(Vector2[] places)
    {
        // A single place outside 0 to 1, as on a repeating picture, puts the whole list into
        // floats, since shares can't express it.
        if (places.Any(place => place != Vector2.Clamp(place, Vector2.Zero, Vector2.One)))
        {
            return Add(places, "VEC2");
        }

        ushort[] shares = [.. places.SelectMany(place => new[] { place.X, place.Y }).Select(share => (ushort)MathF.Round(share * ushort.MaxValue))];
        int accessor = AddList(MemoryMarshal.AsBytes<ushort>(shares), places.Length, "VEC2", 5123, ForCorners);
        Accessors[accessor]!["normalized"] = true;
        return accessor;
    }

    /// <summary>Four numbers of bones for each corner.</summary>
    public int AddBones(int[] bones) => bones.Any(bone => bone > byte.MaxValue)
        ? AddList(MemoryMarshal.AsBytes<ushort>([.. bones.Select(bone => (ushort)bone)]), bones.Length / 4, "VEC4", 5123, ForCorners)
        : AddList([.. bones.Select(bone => (byte)bone)], bones.Length / 4, "VEC4", 5121, ForCorners);

    /// <summary>Four shares for each corner; in whole numbers too their sum must be the whole.</summary>
    public int AddWeights(Vector4[] weights)
    {
        ushort[] shares = new ushort[weights.Length * 4];
        for (int i = 0; i < weights.Length; i++)
        {
            int left = ushort.MaxValue;
            int strongest = 0;
            for (int bone = 0; bone < 4; bone++)
            {
                // Cut, not rounded, so that weights summing to 1 don't use up more than the whole
                // and what is left doesn't fall below 0.
                shares[(i * 4) + bone] = (ushort)(weights[i][bone] * ushort.MaxValue);
                left -= shares[(i * 4) + bone];
                strongest = weights[i][bone] > weights[i][strongest] ? bone : strongest;
            }

            // The strongest bone takes the remainder, where it shows least. Weights of 0.5 and 0.5
            // give 32767 each with 1 left; on a tie the first bone counts as strongest, so it
            // becomes 32768 and the sum is 65535.
            shares[(i * 4) + strongest] += (ushort)left;
        }

        int accessor = AddList(MemoryMarshal.AsBytes<ushort>(shares), weights.Length, "VEC4", 5123, ForCorners);
        Accessors[accessor]!["normalized"] = true;
        return accessor;
    }

    public int AddTriangles(ReadOnlySpan<int> corners, int cornerCount)
    {
        // The corners of the whole mesh decide, not the length of this list, because the indices
        // point into the shared corner lists. With 65535 corners the highest index is 65534, which
        // still fits.
        if (cornerCount > ushort.MaxValue)
        {
            return AddList(MemoryMarshal.AsBytes(corners), corners.Length, "SCALAR", 5125, ForTriangles);
        }

        ushort[] small = new ushort[corners.Length];
        for (int i = 0; i < small.Length; i++)
        {
            small[i] = (ushort)corners[i];
        }

        return AddList(MemoryMarshal.AsBytes<ushort>(small), small.Length, "SCALAR", 5123, ForTriangles);
    }

    public int AddView(ReadOnlySpan<byte> data, int use = 0)
    {
        // Starts each view at a multiple of four, as floats and 32-bit numbers need: after 10
        // bytes the next view starts at 12. The offset must be taken after this and before the
        // data is written.
        while (bytes.Length % 4 != 0)
        {
            bytes.WriteByte(0);
        }

        var view = new JsonObject { ["buffer"] = 0, ["byteOffset"] = (int)bytes.Length, ["byteLength"] = data.Length };
        if (use != 0)
        {
            view["target"] = use;
        }

        bytes.Write(data);
        Views.Add(view);
        return Views.Count - 1;
    }

    /// <summary>
    /// The count is in items, not single numbers: ten VEC4 items count 10.
    /// </summary>
    private int AddList(ReadOnlySpan<byte> data, int count, string kind, int type, int use)
    {
        int view = AddView(data, use);
        Accessors.Add(new JsonObject { ["bufferView"] = view, ["componentType"] = type, ["count"] = count, ["type"] = kind });
        return Accessors.Count - 1;
    }
}
