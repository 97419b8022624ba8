using System.Numerics;
using System.Runtime.CompilerServices;
using Kelto.Content.Modelling;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Content;

/// <summary>The pick meshes of landmarks, for pictures of them and for the side from which each is seen.</summary>
public static class AreaSurfaces
{
    /// <summary>So much of a spot must look to one side; else it looks up, down or all around.</summary>
    private const float ToOneSide = 0.2f;

    private static readonly Vector3 lit = new(0, 0.53f, 0.87f);

    /// <summary>By their names; only those whose templates are built.</summary>
    public static Dictionary<string, PartSurface> Read(string target, IEnumerable<MadePart> areas)
    {
        // Templates name classes of this assembly, which is loaded only once somebody uses it.
        RuntimeHelpers.RunModuleConstructor(typeof(TemplateData).Module.ModuleHandle);
        return areas.Select(area => area.Template).Distinct().AsParallel().SelectMany(template =>
            TemplateReader.Read(template, File.ReadAllBytes(Path.Combine(target, "templates", template + ".glb"))).Root.Children
                .Where(node => node.Mesh is not null).Select(node => (node.Name, Surface: Surface(node)))).ToDictionary(area => area.Name, area => area.Surface);
    }

    /// <summary>Degrees about the upright: 0 front, 90 the body's left, 180 back.</summary>
    public static int Facing(PartSurface area)
    {
        Vector3 sum = default;
        float all = 0;
        for (int i = 0; i < area.Triangles.Length; i += 3)
        {
            Vector3 corner = area.Points[area.Triangles[i]];
            Vector3 own = Vector3.Cross(area.Points[area.Triangles[i + 1]] - corner, area.Points[area.Triangles[i + 2]] - corner);
            sum += own;
            all += own.Length();
        }

        return new Vector2(sum.X, sum.Z).Length() > ToOneSide * all
            ? ((int)MathF.Round(MathF.Atan2(-sum.X, sum.Z) * 180 / MathF.PI) + 360) % 360
            : 0;
    }

    private static PartSurface Surface(TemplateNode node) => new(
        [.. node.Mesh!.Positions.Select(point => point + node.Place.Position)], node.Mesh.Normals, node.Mesh.Triangles, lit, default, []);
}
