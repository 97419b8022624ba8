using System.Numerics;
using System.Runtime.CompilerServices;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Content;

/// <summary>The surface of a part in the body's frame. Flesh tells how much of its colour each corner has, the rest is tendon.</summary>
public sealed record PartSurface(Vector3[] Points, Vector3[] Normals, int[] Triangles, Vector3 Colour, Vector3 Tendon, float[] Flesh);

/// <summary>Reads the surfaces of all parts from the built templates.</summary>
public static class BodySurfaces
{
    private static readonly string[] templates = ["GG", "JR", "integumentary_3", "rendai", "NeiZang", "MaiGuan", "ShenJing"];

    /// <param name="target">The folder of the built content.</param>
    /// <param name="hasWoman">Reads the woman's parts too, under their own names.</param>
    public static Dictionary<string, PartSurface> Read(string target, bool hasWoman = false)
    {
        // Templates name classes of this assembly, which is loaded only once somebody uses it.
        RuntimeHelpers.RunModuleConstructor(typeof(TemplateData).Module.ModuleHandle);
        string[] hers = hasWoman ? [.. templates.Select(template => "NvXing_" + template)] : [];
        return templates.Concat(hers).AsParallel().SelectMany(template =>
        {
            byte[] file = File.ReadAllBytes(Path.Combine(target, "templates", template + ".glb"));
            return Below(TemplateReader.Read(template, file).Root, Matrix4x4.Identity);
        }).ToDictionary(part => part.Name, part => part.Surface);
    }

    private static IEnumerable<(string Name, PartSurface Surface)> Below(TemplateNode node, Matrix4x4 above)
    {
        Matrix4x4 place = Matrix4x4.CreateScale(node.Place.Scale) * Matrix4x4.CreateFromQuaternion(node.Place.Rotation)
            * Matrix4x4.CreateTranslation(node.Place.Position) * above;
        IEnumerable<(string, PartSurface)> inner = node.Children.SelectMany(child => Below(child, place));
        return node.Mesh is { } mesh && node.Materials is [{ } look, ..] ? inner.Prepend((node.Name, Surface(mesh, look, place))) : inner;
    }

    public static PartSurface Surface(Mesh mesh, Material look, Matrix4x4 place)
    {
        bool hasFibres = look.GetFloat("_Fibres") > 0 && mesh.Colours.Length > 0;
        return new PartSurface(
            [.. mesh.Positions.Select(point => Vector3.Transform(point, place))],
            [.. mesh.Normals.Select(normal => Vector3.TransformNormal(normal, place))],
            mesh.Triangles,
            Light(look.Colour),
            hasFibres ? Light(look.GetColour("_TendonColor")) : default,
            hasFibres ? [.. mesh.Colours.Select(colour => Math.Clamp((((colour >> 24) / 255f) - 0.3f) / 0.45f, 0, 1))] : []);
    }

    private static Vector3 Light(Colour colour) => new(colour.R, colour.G, colour.B);
}
