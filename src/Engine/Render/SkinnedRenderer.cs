using System.Numerics;

namespace Kelto.Engine;

/// <summary>
/// Draws a mesh that bones bend. The bones may stand anywhere in the tree, but not below this object. The bent
/// surface lies in this object's own frame, at any scale or mirroring, so a collider that takes it fits the picture.
/// </summary>
public class SkinnedRenderer : MeshRenderer
{
    private const float SmallestBend = 1e-6f;

    /// <summary>Flesh between two bones may stand out of the boxes of both by this share of its size.</summary>
    private const float BoxMargin = 0.15f;

    [NotCopied]
    private Mesh? bent;

    [NotCopied]
    private Matrix4x4[] moves = [];

    [NotCopied]
    private Mesh? bentFrom;

    [NotCopied]
    private bool isStale;

    /// <summary>The surface at rest, with the numbers and weights of its bones.</summary>
    public Mesh? Surface { get; set; }

    public SceneObject[] Bones { get; set; } = [];

    /// <summary>For each bone the way from the surface's frame into its own, at rest.</summary>
    public Matrix4x4[] ToBones { get; set; } = [];

    /// <summary>
    /// From 0, where flesh between two bones keeps its distance from the joint, to 1, where it runs straight from one bone to the other, as
    /// a sheet far from the joint does.
    /// </summary>
    public float Straightness { get; set; }

    /// <summary>The surface as the bones bend it now.</summary>
    public override Mesh? Mesh
    {
        get
        {
            if (Follow())
            {
                Bend();
            }

            return bent;
        }
    }

    /// <summary>Bends all surfaces whose bones have moved, on every core.</summary>
    /// <param name="renderers">Those that are switched on.</param>
    /// <param name="due">Is filled with those that have been bent.</param>
    internal static void BendAll(IReadOnlyList<MeshRenderer> renderers, List<SkinnedRenderer> due)
    {
        due.Clear();
        for (int i = 0; i < renderers.Count; i++)
        {
            if (renderers[i] is SkinnedRenderer skinned && skinned.Follow())
            {
                due.Add(skinned);
            }
        }

        if (due.Count > 0)
        {
            Parallel.For(0, due.Count, i =>
            {
                due[i].Bend();
                CardMeshPage.Prepare(due[i].bent!);
            });
        }
    }

    /// <summary>The surface as it is bent now, for colliders. It stays so, and is worked out when somebody asks for its corners.</summary>
    public Mesh? TakePose()
    {
        Follow();
        if (Surface is not { } surface || bent is null || bent == surface)
        {
            return Surface;
        }

        Matrix4x4[] pose = [.. moves];
        float straightness = Straightness;
        var taken = new Mesh
        {
            Name = surface.Name,
            Uvs = surface.Uvs,
            SecondUvs = surface.SecondUvs,
            Colours = surface.Colours,
            Triangles = surface.Triangles,
            SubMeshStarts = surface.SubMeshStarts,
        };
        taken.FillLater(Around(surface, pose), mesh =>
        {
            (mesh.Positions, mesh.Normals) = (new Vector3[surface.Positions.Length], new Vector3[surface.Positions.Length]);
            BendCorners(surface, pose, straightness, mesh.Positions, mesh.Normals);
        });
        return taken;
    }

    private static Box Around(Mesh surface, Matrix4x4[] pose)
    {
        Box box = Box.Empty;
        Vector3 margin = surface.Bounds.Size * BoxMargin;
        foreach (Matrix4x4 move in pose)
        {
            Box moved = surface.Bounds.Transformed(move);
            box = box.With(moved.Min - margin).With(moved.Max + margin);
        }

        return box;
    }

    /// <summary>True when the surface has to be bent anew, since a bone has moved against this object.</summary>
    private bool Follow()
    {
        if (Surface is null || Surface.BoneWeights.Length != Surface.Positions.Length || Bones.Length != ToBones.Length)
        {
            bent = Surface;
            return false;
        }

        if (bentFrom != Surface || moves.Length != Bones.Length)
        {
            bentFrom = Surface;
            moves = new Matrix4x4[Bones.Length];
            bent = new Mesh
            {
                Rest = Surface,
                Name = Surface.Name,
                Positions = new Vector3[Surface.Positions.Length],
                Normals = new Vector3[Surface.Positions.Length],
                Uvs = Surface.Uvs,
                SecondUvs = Surface.SecondUvs,
                Colours = Surface.Colours,
                Triangles = Surface.Triangles,
                SubMeshStarts = Surface.SubMeshStarts,
            };
            isStale = true;
        }

        isStale |= FollowBones();
        return isStale;
    }

    private void Bend()
    {
        BendCorners(Surface!, moves, Straightness, bent!.Positions, bent.Normals);
        bent.Changed();
        _ = bent.Bounds; // measured here, where other cores do the same
        isStale = false;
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

    private static void BendCorners(Mesh from, Matrix4x4[] moves, float straightness, Vector3[] positions, Vector3[] normals)
    {
        if (straightness >= 1 || !Array.TrueForAll(moves, move => BoneMove.Fits(move)))
        {
            StretchCorners(from, moves, positions, normals);
            return;
        }

        BoneMove[] turns = Array.ConvertAll(moves, move => new BoneMove(move));
        (Vector3[] fromPositions, Vector3[] fromNormals, Vector4[] allWeights, int[] numbers) = (from.Positions, from.Normals, from.BoneWeights, from.BoneNumbers);
        for (int i = 0; i < positions.Length; i++)
        {
            Vector4 weights = allWeights[i];
            if (weights.Y == 0)
            {
                ref readonly Matrix4x4 whole = ref moves[numbers[i * 4]];
                (positions[i], normals[i]) = (Vector3.Transform(fromPositions[i], whole), Vector3.TransformNormal(fromNormals[i], whole));
                continue;
            }

            BoneMove move = turns[numbers[i * 4]] * weights.X;
            for (int next = 1; next < 4 && weights[next] > 0; next++)
            {
                move = move.With(turns[numbers[(i * 4) + next]], weights[next]);
            }

            (Vector3 point, Vector3 normal) = (fromPositions[i], fromNormals[i]);
            move.Apply(ref point, ref normal);
            positions[i] = straightness > 0
                ? Vector3.Lerp(point, Vector3.Transform(fromPositions[i], MeanMove(weights, moves, numbers, i)), straightness)
                : point;
            normals[i] = normal;
        }
    }

    /// <summary>Also for bones that change their size.</summary>
    private static void StretchCorners(Mesh from, Matrix4x4[] moves, Vector3[] positions, Vector3[] normals)
    {
        for (int i = 0; i < positions.Length; i++)
        {
            Matrix4x4 move = MeanMove(from.BoneWeights[i], moves, from.BoneNumbers, i);
            positions[i] = Vector3.Transform(from.Positions[i], move);
            normals[i] = Vector3.Normalize(Vector3.TransformNormal(from.Normals[i], move));
        }
    }

    private static Matrix4x4 MeanMove(Vector4 weights, Matrix4x4[] moves, int[] numbers, int corner)
    {
        Matrix4x4 move = moves[numbers[corner * 4]] * weights.X;
        for (int next = 1; next < 4 && weights[next] > 0; next++)
        {
            move += moves[numbers[(corner * 4) + next]] * weights[next];
        }

        return move;
    }
}
