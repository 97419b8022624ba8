/*
 * Holds the corners of a surface as parallel arrays, one for each kind of value, with the same
 * place meaning the same corner in all. An optional array of length 0 means that the mesh lacks
 * that kind, and adding skips it. New corners get their place from NewPlace, which lets all arrays
 * grow together, and ToMesh cuts off the spare room. A source of corners must have each optional
 * kind that the receiver has, since its arrays are read at the same corner.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The corners of a surface with all that its mesh knows of them. What the mesh lacks stays empty.</summary>
internal sealed class HullCorners
{
    private const uint White = 0xFFFFFFFF;

    private Vector3[] positions;
    private Vector2[] uvs; // cut faces always have their own
    private Vector3[] normals;
    private Vector4[] tangents;
    private Vector2[] secondUvs;
    private uint[] colours;

    /// <summary>Shares the mesh's own values until corners are added.</summary>
    public HullCorners(Mesh mesh)
    {
        (positions, normals, tangents, secondUvs, colours) = (mesh.Positions, mesh.Normals, mesh.Tangents, mesh.SecondUvs, mesh.Colours);
        uvs = mesh.Uvs.Length > 0 ? mesh.Uvs : new Vector2[positions.Length];
        // With no room to spare, the first added corner makes NewPlace resize. That allocates new
        // arrays, so the mesh's own are not written to.
        Count = positions.Length;
    }

    /// <summary>None yet, but of the same kind and with room for so many.</summary>
    public HullCorners(HullCorners like, int room)
    {
        (positions, uvs) = (new Vector3[room], new Vector2[room]);
        normals = Room(like.normals, room);
        tangents = Room(like.tangents, room);
        secondUvs = Room(like.secondUvs, room);
        colours = Room(like.colours, room);
    }

    public int Count { get; private set; }

    /// <summary>
    /// A view of the used part only. After an added corner has made the arrays grow, an older span
    /// still shows the old array.
    /// </summary>
    public ReadOnlySpan<Vector3> Positions => positions.AsSpan(0, Count);

    /// <summary>Tells the flesh of a muscle from its tendon; full where the mesh has no colours.</summary>
    public byte AlphaOf(int corner) => colours.Length > 0 ? (byte)(colours[corner] >> 24) : byte.MaxValue;

    public int Add(HullCorners from, int corner)
    {
        int place = NewPlace();
        positions[place] = from.positions[corner];
        uvs[place] = from.uvs[corner];
        Set(normals, place, from.normals, corner);
        Set(tangents, place, from.tangents, corner);
        Set(secondUvs, place, from.secondUvs, corner);
        Set(colours, place, from.colours, corner);
        return place;
    }

    /// <summary>Adds a corner on the edge from one to another.</summary>
    public int AddBetween(HullCorners from, int first, int second, float share)
    {
        // Copies the first corner whole, then overwrites what lies between the two. Lerp from the
        // other end may round differently, which matters because CutOutline joins only points that
        // are exactly equal.
        int place = Add(from, first);
        positions[place] = Vector3.Lerp(from.positions[first], from.positions[second], share);
        uvs[place] = Vector2.Lerp(from.uvs[first], from.uvs[second], share);
        if (normals.Length > 0)
        {
            // Mixing shortens a normal: halfway between (1, 0, 0) and (0, 1, 0) the length is
            // about 0.71, so it is brought back to 1.
            normals[place] = Unit(Vector3.Lerp(from.normals[first], from.normals[second], share));
        }

        if (tangents.Length > 0)
        {
            Vector4 tangent = Vector4.Lerp(from.tangents[first], from.tangents[second], share);
            // W carries a sign and is not mixed, since halfway between 1 and -1 it would be 0.
            tangents[place] = new Vector4(Unit(new Vector3(tangent.X, tangent.Y, tangent.Z)), from.tangents[first].W);
        }

        if (secondUvs.Length > 0)
        {
            secondUvs[place] = Vector2.Lerp(from.secondUvs[first], from.secondUvs[second], share);
        }

        if (colours.Length > 0)
        {
            colours[place] = Mix(from.colours[first], from.colours[second], share);
        }

        return place;
    }

    /// <summary>Adds a corner of a cut face.</summary>
    public void AddFlat(Vector3 position, Vector3 normal, Vector4 tangent, Vector2 uv)
    {
        int place = NewPlace();
        positions[place] = position;
        uvs[place] = uv;
        Set(normals, place, normal);
        Set(tangents, place, tangent);
        Set(secondUvs, place, uv);
        Set(colours, place, White);
    }

    public Mesh ToMesh(int[] triangles) => new()
    {
        Positions = Trimmed(positions),
        Normals = Trimmed(normals),
        Tangents = Trimmed(tangents),
        Uvs = Trimmed(uvs),
        SecondUvs = Trimmed(secondUvs),
        Colours = Trimmed(colours),
        Triangles = triangles,
    };

    /// <summary>
    /// At least one place, even for room 0, because length 0 would read as a missing kind and Grow
    /// would then leave it out for good.
    /// </summary>
    private static T[] Room<T>(T[] like, int room) => like.Length > 0 ? new T[Math.Max(1, room)] : [];

    private static void Set<T>(T[] values, int place, T value)
    {
        if (values.Length > 0)
        {
            values[place] = value;
        }
    }

    private static void Set<T>(T[] values, int place, T[] from, int corner)
    {
        if (values.Length > 0)
        {
            values[place] = from[corner];
        }
    }

    private static void Grow<T>(ref T[] values, int room)
    {
        if (values.Length > 0)
        {
            Array.Resize(ref values, room);
        }
    }

    /// <summary>
    /// A zero vector stays as it is; normalizing it would give NaN.
    /// </summary>
    private static Vector3 Unit(Vector3 way) => way.LengthSquared() > 0 ? Vector3.Normalize(way) : way;

    private static uint Mix(uint first, uint second, float share)
    {
        uint mixed = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float from = (first >> shift) & 255;
            float to = (second >> shift) & 255;
            // Adding 0.5 rounds to the nearest whole: from 0 to 255 at share 0.5 gives 128. The
            // share must lie between 0 and 1, or a byte could spill into its neighbours.
            mixed |= (uint)(from + ((to - from) * share) + 0.5f) << shift;
        }

        return mixed;
    }

    /// <summary>
    /// Without spare room the array itself is handed over, so the mesh then shares it with this
    /// instance.
    /// </summary>
    private T[] Trimmed<T>(T[] values) => values.Length > Count ? values[..Count] : values;

    private int NewPlace()
    {
        // Only the length of positions is checked, so the others must be resized to the same room
        // here. From 0 the room goes to 16, then 32.
        if (Count == positions.Length)
        {
            int room = Math.Max(16, Count * 2);
            Array.Resize(ref positions, room);
            Array.Resize(ref uvs, room);
            Grow(ref normals, room);
            Grow(ref tangents, room);
            Grow(ref secondUvs, room);
            Grow(ref colours, room);
        }

        return Count++;
    }
}
