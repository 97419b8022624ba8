using System.IO.Compression;
using System.Numerics;
using System.Runtime.CompilerServices;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Content;

/// <summary>
/// The hint that shows how to cut: a dashed line runs across a thigh bone, whose upper piece lifts. The content server gives
/// it out in one bundle, upright and lying for the two forms of the window.
/// </summary>
public static class CutGuide
{
    private const string Name = "cutmode";
    private const string Bone = "GuGu_L";
    private const float Length = 4;
    private const float LineHalf = 0.12f;
    private const int Dashes = 7;

    /// <summary>So that the cut face of the lower piece is seen.</summary>
    private const float Lean = 0.35f;

    public static void Build(string root, string target)
    {
        // Templates name classes of this assembly, which is loaded only once somebody uses it.
        RuntimeHelpers.RunModuleConstructor(typeof(TemplateData).Module.ModuleHandle);
        Template bones = TemplateReader.Read("GG", File.ReadAllBytes(Path.Combine(target, "templates/GG.glb")));
        TemplateNode bone = bones.Root.Children.Single(part => part.Name == Bone);
        var marrow = new Material("Standard")
        {
            Name = "Marrow", MainTexture = Texture.FromPicture(File.ReadAllBytes(Path.Combine(target, "builtin/Maps/Marrow.png"))),
        };
        string file = Path.Combine(target, "served/guide", Name + ".keltogif");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var bundle = new ZipArchive(File.Create(file), ZipArchiveMode.Create);
        foreach ((string form, float turn) in new[] { ("_v", 0f), ("_h", MathF.PI / 2) })
        {
            using Stream entry = bundle.CreateEntry(Name + form + ".glb").Open();
            TemplateWriter.Write(Make(Name + form, bone, marrow, turn), entry);
        }
    }

    private static TemplateNode Make(string name, TemplateNode bone, Material marrow, float turn)
    {
        Mesh whole = bone.Mesh!;
        Vector3 middle = whole.Bounds.Centre;
        new FastHull(whole).Split(middle, Vector3.UnitY, fillCut: true, new WorldUvMapper { scale = new Vector2(8) }, out FastHull over, out FastHull under);
        var hint = new TemplateNode { Name = name };
        TemplateNode stand = hint.Add(new TemplateNode
        {
            Name = "Stand",
            Place = TemplateNode.Unmoved with { Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, Lean) },
        });
        stand.Add(Piece("Over", over, bone, marrow, -middle));
        stand.Add(Piece("Under", under, bone, marrow, -middle));
        stand.Add(Line());
        hint.Components.Add(new TemplateComponent("ClipPlayer") { Fields = { ["Clips"] = new[] { Movement(-middle) }, ["PlaysOnStart"] = true } });
        return hint;
    }

    private static TemplateNode Piece(string name, FastHull piece, TemplateNode bone, Material marrow, Vector3 at)
    {
        var made = new TemplateNode { Name = name, Place = TemplateNode.Unmoved with { Position = at }, Mesh = piece.GetMesh(0), Materials = bone.Materials };
        made.Add(new TemplateNode { Name = "Face", Mesh = piece.GetMesh(piece.CutCount), Materials = [marrow] });
        return made;
    }

    /// <summary>It grows from its left end.</summary>
    private static TemplateNode Line()
    {
        const float Step = 2 * LineHalf / Dashes;
        const float Width = 0.004f;
        Vector3[] corners =
        [
            .. Enumerable.Range(0, Dashes).SelectMany(static dash => new Vector3[]
            {
                new(dash * Step, -Width, 0), new(dash * Step, Width, 0), new((dash + 0.6f) * Step, Width, 0), new((dash + 0.6f) * Step, -Width, 0),
            }),
        ];
        return new TemplateNode
        {
            Name = "Line",
            Place = TemplateNode.Unmoved with { Position = new Vector3(-LineHalf, 0, 0.05f) },
            Mesh = new Mesh
            {
                Name = "Line",
                Positions = corners,
                Normals = [.. corners.Select(static _ => Vector3.UnitZ)],
                Triangles = [.. Enumerable.Range(0, Dashes).SelectMany(static dash => new[] { 0, 1, 2, 0, 2, 3 }.Select(corner => corner + (dash * 4)))],
            },
            Materials = [new Material("Kelto/Line") { Name = "Line", Colour = Colour.Parse("#0094E5") }],
        };
    }

    private static MotionClip Movement(Vector3 at) => new()
    {
        Name = Name,
        Length = Length,
        Curves =
        [
            new MotionCurve(
                "Stand/Line", MotionPart.Scale, [0, 0.3f, 1.2f, 1.6f, 1.7f, Length],
                [.. new[] { 0.001f, 0.001f, 1, 1, 0.001f, 0.001f }.Select(static share => new Vector4(share, 1, 1, 0))]),
            new MotionCurve(
                "Stand/Over", MotionPart.Position, [0, 1.6f, 2.3f, 3.4f, Length],
                [.. new[] { 0, 0, 0.1f, 0.1f, 0 }.Select(height => new Vector4(at + new Vector3(0, height, 0), 0))]),
        ],
    };
}
