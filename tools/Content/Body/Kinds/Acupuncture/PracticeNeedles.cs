using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// The needles of the practice. Their tip is the origin, and they point out of the skin. The first two objects below one are
/// marks on its shaft by which the program measures the depth, the deeper one first.
/// </summary>
public static class PracticeNeedles
{
    private const float Cun = 25;

    /// <summary>The share of the shaft in a needle's length; the rest is its handle.</summary>
    private const float ShaftShare = 0.55f;

    /// <summary>A needle as thin as a real one couldn't be seen.</summary>
    private const float Thicker = 2.6f;

    /// <summary>Name and shaft in millimetres.</summary>
    private static readonly (string Name, float Shaft)[] needles =
        [("PEWA_Zheng_13mm", 13), ("PEWA_Zheng_25mm", 25), ("PEWA_Zheng_40mm", 40), ("PEWA_Zheng_50mm", 50)];

    public static void Build(string root, string target)
    {
        foreach ((string name, float shaft) in needles)
        {
            using FileStream file = File.Create(Path.Combine(target, "builtin", name + ".glb"));
            TemplateWriter.Write(Make(name, shaft), file);
        }
    }

    private static TemplateNode Make(string name, float shaft)
    {
        Surface form = PlaceShapes.Needle(name, shaft, shaft / ShaftShare);
        var steel = new Material("Standard") { Name = name, Colour = Colour.Parse("#8E9AA6") };
        steel.SetFloat("_Glossiness", 0.5f);
        var needle = new TemplateNode
        {
            Name = name,
            Mesh = new Mesh
            {
                Name = name,
                Positions = [.. form.Points.Select(point => new Vector3(point.X * Thicker, point.Y, point.Z * Thicker) / 1000)],
                Normals = [.. form.Normals],
                Triangles = [.. form.Triangles],
            },
            Materials = [steel],
        };
        needle.Add(Mark("deeper", 0));
        needle.Add(Mark("higher", shaft < Cun ? Cun / 2 : Cun));
        return needle;
    }

    private static TemplateNode Mark(string name, float height) => new()
    {
        Name = name, Place = TemplateNode.Unmoved with { Position = new Vector3(0, height / 1000, 0) },
    };
}
