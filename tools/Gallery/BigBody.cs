/*
 * Makes a heavy test figure from a table of limbs, each a line with a radius and a share of the
 * parts. Make walks the table and calls Add for each part, which shapes a spindle along the limb
 * and moves it out from the axis. Colliders, if wanted, follow once all parts have their meshes.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Gallery;

/// <summary>A figure as heavy as a whole anatomical body: thousands of muscles in layers around the limbs.</summary>
public static class BigBody
{
    public const int Parts = 2000;
    private const int Around = 12;
    private const int Along = 25;

    /// <summary>
    /// The shares add up to 1, so the rounded counts add up to Parts: 0.30 gives 600 and 0.07 gives
    /// 140. A changed share needs another to make up for it.
    /// </summary>
    private static readonly (Vector3 From, Vector3 To, float Radius, float Share)[] limbs =
    [
        (new(0, 0.95f, 0), new(0, 1.45f, 0), 0.15f, 0.30f),
        (new(0, 1.45f, 0), new(0, 1.72f, 0), 0.075f, 0.08f),
        (new(0.19f, 1.42f, 0), new(0.34f, 1.12f, 0), 0.05f, 0.07f),
        (new(-0.19f, 1.42f, 0), new(-0.34f, 1.12f, 0), 0.05f, 0.07f),
        (new(0.34f, 1.14f, 0), new(0.46f, 0.85f, 0.03f), 0.04f, 0.07f),
        (new(-0.34f, 1.14f, 0), new(-0.46f, 0.85f, 0.03f), 0.04f, 0.07f),
        (new(0.09f, 0.98f, 0), new(0.11f, 0.5f, 0), 0.075f, 0.10f),
        (new(-0.09f, 0.98f, 0), new(-0.11f, 0.5f, 0), 0.075f, 0.10f),
        (new(0.11f, 0.52f, 0), new(0.12f, 0.05f, 0), 0.055f, 0.07f),
        (new(-0.11f, 0.52f, 0), new(-0.12f, 0.05f, 0), 0.055f, 0.07f),
    ];

    /// <summary>2,000 parts and 1.2 million triangles; every part has a mesh of its own, as real ones do.</summary>
    public static SceneObject Make(SceneObject? holder = null, bool hasColliders = true)
    {
        var root = new SceneObject("Body", holder);
        // A fixed seed gives the same figure on each run, as long as the order of limbs and of
        // draws in Add stays.
        var random = new Random(7);
        Material flesh = Flesh("#AE4C40");
        foreach ((Vector3 from, Vector3 to, float radius, float share) in limbs)
        {
            int count = (int)MathF.Round(Parts * share);
            for (int i = 0; i < count; i++)
            {
                // The half keeps the value strictly between 0 and 1; with 200 parts it goes from
                // 0.0025 to 0.9975.
                Add(root, from, to, radius, (i + 0.5f) / count, random).Material = flesh;
            }
        }

        if (hasColliders)
        {
            foreach (SceneObject part in root.Children)
            {
                part.Add<MeshCollider>();
            }
        }

        return root;
    }

    public static Material Flesh(string colour)
    {
        var flesh = new Material("Standard") { Name = "Flesh", Colour = Colour.Parse(colour) };
        flesh.SetFloat("_Fibres", 1);
        flesh.SetColour("_TendonColor", Colour.Parse("#EDE5D3"));
        return flesh;
    }

    /// <summary>Golden angles spread the parts evenly around the limb; later ones lie further out.</summary>
    private static MeshRenderer Add(SceneObject root, Vector3 from, Vector3 to, float radius, float turn, Random random)
    {
        // Runs from 0.35 to 1 of the radius. The root keeps the outer rings from thinning out: a
        // turn of 0.25 already gives 0.675.
        float out1 = 0.35f + (0.65f * MathF.Sqrt(turn));
        // 2.399963 is the golden angle in radians; from one part to the next the angle grows by
        // 4000 / count of them, so by 20 in a limb of 200 parts.
        float angle = turn * 2.399963f * 4000;
        Vector3 axis = to - from;
        float length = 0.35f + (0.3f * random.NextSingle());
        // Start and length together stay within 1, so no part is laid past the limb's end: a
        // length of 0.5 leaves a start from 0 to 0.5.
        float start = random.NextSingle() * (1 - length);
        Quaternion along = Angles.Between(Vector3.UnitY, axis);
        var part = new SceneObject($"Part{root.Children.Count:0000}", root);
        Vector3 side = Vector3.Transform(new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)), along) * radius * out1;
        part.Place.LocalPosition = from + (axis * start) + side;
        Mesh mesh = Shapes.Spindle(Around, Along);
        // Scaling must come before turning, while the spindle still stands along Y. The turn goes
        // into the points themselves, so the part's Place only holds a position.
        Matrix4x4 shape = Matrix4x4.CreateScale(radius * 0.2f, axis.Length() * length, radius * 0.2f) * Matrix4x4.CreateFromQuaternion(along);
        mesh.Positions = [.. mesh.Positions.Select(point => Vector3.Transform(point, shape))];
        mesh.RecalculateNormals();
        part.Add<MeshHolder>().Mesh = mesh;
        return part.Add<MeshRenderer>();
    }
}
