using System.Numerics;

namespace Kelto.Engine;

/// <summary>
/// Draws a mesh that bones bend. The bones may stand anywhere in the tree, but not below this object. The bent
/// surface lies in this object's own frame, at any scale or mirroring, so a collider that takes it fits the picture.
/// </summary>
public class SkinnedRenderer : MeshRenderer
{
    private const float SmallestBend = 1e-6f;

    [NotCopied]
    private Mesh? bent;

    [NotCopied]
    private Matrix4x4[] moves = [];

    [NotCopied]
    private Mesh? bentFrom;

    /// <summary>The surface at rest, with the numbers and weights of its bones.</summary>
    public Mesh? Surface { get; set; }

    public SceneObject[] Bones { get; set; } = [];

    /// <summary>For each bone the way from the surface's frame into its own, at rest.</summary>
    public Matrix4x4[] ToBones { get; set; } = [];

    /// <summary>The surface as the bones bend it now.</summary>
    public override Mesh? Mesh
    {
        get
        {
            Bend();
            return bent;
        }
    }

    /// <summary>A copy of the bent surface that stays as it is, for colliders.</summary>
    public Mesh? TakePose()
    {
        Mesh? now = Mesh;
        return now is null ? null : new Mesh
        {
            Name = now.Name,
            Positions = [.. now.Positions],
            Normals = [.. now.Normals],
            Uvs = now.Uvs,
            SecondUvs = now.SecondUvs,
            Colours = now.Colours,
            Triangles = now.Triangles,
            SubMeshStarts = now.SubMeshStarts,
        };
    }

    /// <summary>Bends the surface anew where a bone has moved against this object.</summary>
    internal void Bend()
    {
        if (Surface is null || Surface.BoneWeights.Length != Surface.Positions.Length || Bones.Length != ToBones.Length)
        {
            bent = Surface;
            return;
        }

        bool isNew = bentFrom != Surface || moves.Length != Bones.Length;
        if (isNew)
        {
            bentFrom = Surface;
            moves = new Matrix4x4[Bones.Length];
            bent = new Mesh
            {
                Name = Surface.Name,
                Positions = new Vector3[Surface.Positions.Length],
                Normals = new Vector3[Surface.Positions.Length],
                Uvs = Surface.Uvs,
                SecondUvs = Surface.SecondUvs,
                Colours = Surface.Colours,
                Triangles = Surface.Triangles,
                SubMeshStarts = Surface.SubMeshStarts,
            };
        }

        if (FollowBones() || isNew)
        {
            BendCorners(Surface, bent!);
            bent!.Changed();
        }
    }

    private static bool IsSame(in Matrix4x4 a, in Matrix4x4 b)
    {
        Matrix4x4 difference = a - b;
        Vector3 most = Vector3.Max(
            Vector3.Max(Vector3.Abs(new Vector3(difference.M11, difference.M12, difference.M13)), Vector3.Abs(new Vector3(difference.M21, difference.M22, difference.M23))),
            Vector3.Max(Vector3.Abs(new Vector3(difference.M31, difference.M32, difference.M33)), Vector3.Abs(difference.Translation)));
        return MathF.Max(most.X, MathF.Max(most.Y, most.Z)) < SmallestBend;
    }

    /// <summary>A model that turns as a whole bends nothing.</summary>
    private bool FollowBones()
    {
        Matrix4x4 toLocal = Place.ToLocalMatrix;
        bool hasBent = false;
        for (int i = 0; i < Bones.Length; i++)
        {
            Matrix4x4 move = ToBones[i] * Bones[i].Place.ToWorldMatrix * toLocal;
            if (!IsSame(move, moves[i]))
            {
                moves[i] = move;
                hasBent = true;
            }
        }

        return hasBent;
    }

    private void BendCorners(Mesh from, Mesh to)
    {
        for (int i = 0; i < from.Positions.Length; i++)
        {
            Vector4 weights = from.BoneWeights[i];
            Matrix4x4 move = moves[from.BoneNumbers[i * 4]] * weights.X;
            for (int next = 1; next < 4 && weights[next] > 0; next++)
            {
                move += moves[from.BoneNumbers[(i * 4) + next]] * weights[next];
            }

            to.Positions[i] = Vector3.Transform(from.Positions[i], move);
            to.Normals[i] = Vector3.Normalize(Vector3.TransformNormal(from.Normals[i], move));
        }
    }
}
