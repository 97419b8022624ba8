using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The corners of a surface with all that its mesh knows of them. Lists that the mesh lacks stay empty.</summary>
internal sealed class HullCorners
{
    private const uint White = 0xFFFFFFFF;
    private readonly bool hasNormals;
    private readonly bool hasTangents;
    private readonly bool hasSecondUvs;
    private readonly bool hasColours;

    public HullCorners(Mesh mesh)
        : this(mesh.Normals.Length > 0, mesh.Tangents.Length > 0, mesh.SecondUvs.Length > 0, mesh.Colours.Length > 0, 0)
    {
        Positions.AddRange(mesh.Positions);
        Normals.AddRange(mesh.Normals);
        Tangents.AddRange(mesh.Tangents);
        Uvs.AddRange(mesh.Uvs.Length > 0 ? mesh.Uvs : new Vector2[mesh.Positions.Length]); // cut faces always have their own
        SecondUvs.AddRange(mesh.SecondUvs);
        Colours.AddRange(mesh.Colours);
    }

    /// <summary>None yet, but of the same kind.</summary>
    public HullCorners(HullCorners like)
        : this(like.hasNormals, like.hasTangents, like.hasSecondUvs, like.hasColours, like.Count)
    {
    }

    private HullCorners(bool normals, bool tangents, bool secondUvs, bool colours, int room)
    {
        (hasNormals, hasTangents, hasSecondUvs, hasColours) = (normals, tangents, secondUvs, colours);
        Positions = new List<Vector3>(room);
        Normals = new List<Vector3>(normals ? room : 0);
        Tangents = new List<Vector4>(tangents ? room : 0);
        Uvs = new List<Vector2>(room);
        SecondUvs = new List<Vector2>(secondUvs ? room : 0);
        Colours = new List<uint>(colours ? room : 0);
    }

    public int Count => Positions.Count;

    public List<Vector3> Positions { get; }

    public List<Vector3> Normals { get; }

    public List<Vector4> Tangents { get; }

    public List<Vector2> Uvs { get; }

    public List<Vector2> SecondUvs { get; }

    public List<uint> Colours { get; }

    public int Add(HullCorners from, int corner)
    {
        Positions.Add(from.Positions[corner]);
        Uvs.Add(from.Uvs[corner]);
        if (hasNormals)
        {
            Normals.Add(from.Normals[corner]);
        }

        if (hasTangents)
        {
            Tangents.Add(from.Tangents[corner]);
        }

        if (hasSecondUvs)
        {
            SecondUvs.Add(from.SecondUvs[corner]);
        }

        if (hasColours)
        {
            Colours.Add(from.Colours[corner]);
        }

        return Count - 1;
    }

    /// <summary>Adds a corner on the edge from one to another.</summary>
    public int AddBetween(HullCorners from, int first, int second, float share)
    {
        Positions.Add(Vector3.Lerp(from.Positions[first], from.Positions[second], share));
        Uvs.Add(Vector2.Lerp(from.Uvs[first], from.Uvs[second], share));
        if (hasNormals)
        {
            Normals.Add(Unit(Vector3.Lerp(from.Normals[first], from.Normals[second], share)));
        }

        if (hasTangents)
        {
            Vector4 tangent = Vector4.Lerp(from.Tangents[first], from.Tangents[second], share);
            Tangents.Add(new Vector4(Unit(new Vector3(tangent.X, tangent.Y, tangent.Z)), from.Tangents[first].W));
        }

        if (hasSecondUvs)
        {
            SecondUvs.Add(Vector2.Lerp(from.SecondUvs[first], from.SecondUvs[second], share));
        }

        if (hasColours)
        {
            Colours.Add(Mix(from.Colours[first], from.Colours[second], share));
        }

        return Count - 1;
    }

    /// <summary>Adds a corner of a cut face.</summary>
    public void AddFlat(Vector3 position, Vector3 normal, Vector4 tangent, Vector2 uv)
    {
        Positions.Add(position);
        Uvs.Add(uv);
        if (hasNormals)
        {
            Normals.Add(normal);
        }

        if (hasTangents)
        {
            Tangents.Add(tangent);
        }

        if (hasSecondUvs)
        {
            SecondUvs.Add(uv);
        }

        if (hasColours)
        {
            Colours.Add(White);
        }
    }

    public Mesh ToMesh(int[] triangles) => new()
    {
        Positions = [.. Positions],
        Normals = [.. Normals],
        Tangents = [.. Tangents],
        Uvs = [.. Uvs],
        SecondUvs = [.. SecondUvs],
        Colours = [.. Colours],
        Triangles = triangles,
    };

    private static Vector3 Unit(Vector3 way) => way.LengthSquared() > 0 ? Vector3.Normalize(way) : way;

    private static uint Mix(uint first, uint second, float share)
    {
        uint mixed = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float from = (first >> shift) & 255;
            float to = (second >> shift) & 255;
            mixed |= (uint)(from + ((to - from) * share) + 0.5f) << shift;
        }

        return mixed;
    }
}
