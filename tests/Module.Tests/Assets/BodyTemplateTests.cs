/*
 * Reads installed .glb templates and checks them against the list of parts and against rules of
 * geometry, size and materials. Read parses a file and Make builds scene objects from it, whose
 * root carries TemplateData with the parallel arrays name and models. Fault judges a single mesh
 * and returns the first thing wrong with it, or null. The tests share only the World that finds
 * the package folder; each template is read from disk anew.
 */
using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>The installed body against the list of parts that the database is made from.</summary>
public sealed class BodyTemplateTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Pairs a template with the number of rows it must have in the list. The number guards the
    /// list itself, because a part missing from both list and template would otherwise go
    /// unnoticed.
    /// </summary>
    public static TheoryData<string, int> Templates => new()
    {
        { "GG", 276 }, { "JR", 367 }, { "rendai", 90 }, { "NeiZang", 44 }, { "MaiGuan", 71 }, { "ShenJing", 33 },
        { "integumentary_3", 33 }, { "XIAOREN", 20 },
    };

    [Theory]
    [MemberData(nameof(Templates))]
    public void TemplateHoldsTheListedPartsAtTheirCentres(string key, int count)
    {
        SceneObject body = Read(key).Make(null);
        TemplateData data = body.Get<TemplateData>()!;
        // The path climbs five folders from the build output. Column 6 names the template, column
        // 0 the part and columns 9 to 11 its centre. A part listed twice in one template makes
        // ToDictionary throw.
        Dictionary<string, Vector3> listed = File.ReadLines(Path.Combine(AppContext.BaseDirectory, "../../../../../content/body/list.tsv"))
            .Skip(1).Select(line => line.Split('\t')).Where(cells => cells[6] == key)
            .ToDictionary(cells => cells[0], cells => new Vector3(Number(cells[9]), Number(cells[10]), Number(cells[11])));
        Assert.Equal(count, listed.Count);
        // Order counts as well as content, since the names are compared one by one in the order of
        // the rows.
        Assert.Equal(listed.Keys, data.name);
        foreach ((string name, Model? part) in data.name.Zip(data.models))
        {
            SceneObject owner = part!.Object;
            Assert.Equal((name, body), (owner.Name, owner.Parent));
            Assert.True(Vector3.Distance(listed[name], owner.Place.LocalPosition) < 0.003f, name);
            // The mesh must lie around its own origin, so that the object's position alone says
            // where the part's centre is.
            Assert.True(owner.Get<MeshHolder>()!.Mesh!.Bounds.Centre.Length() < 0.0001f, name);
            Assert.True(owner.Get<MeshCollider>() is { IsWorking: true }, name);
            Assert.All([part.translucentMat, part.highlightMat, part.highlightTranslucentMat, part.ydhighlightMat], Assert.NotNull);
        }
    }

    [Theory]
    [InlineData("GG")]
    [InlineData("JR")]
    [InlineData("rendai")]
    [InlineData("NeiZang")]
    [InlineData("MaiGuan")]
    [InlineData("ShenJing")]
    [InlineData("Qie_GG")]
    [InlineData("Qie_JR")]
    public void EverySurfaceIsClosedAndLooksOutward(string key)
    {
        // Fault gives null for a good mesh and OfType drops nulls, so only messages are left and a
        // failure shows each of them. The three named templates may have surfaces that touch, the
        // others may not.
        string[] faults = [.. Read(key).Root.Children.AsParallel().Select(node => Fault(node.Mesh!, mayTouch: key is "rendai" or "JR" or "Qie_JR")).OfType<string>()];
        Assert.Empty(faults);
    }

    [Fact]
    public void The_whole_body_stays_light_enough_for_small_graphics_cards()
    {
        string[] systems = ["GG", "JR", "rendai", "NeiZang", "MaiGuan", "ShenJing", "integumentary_3"];
        // Triangles holds three corner numbers for each triangle, hence the division. The lower
        // limit catches templates that have lost much of their content.
        Assert.InRange(systems.Sum(key => Read(key).Root.Children.Sum(node => (node.Mesh?.Triangles.Length ?? 0) / 3)), 500_000, 1_300_000);
    }

    [Fact]
    public void A_part_of_several_materials_changes_all_of_them()
    {
        Model eye = PartOf("NeiZang", "YanQiu_L");
        MeshRenderer renderer = eye.Object.Get<MeshRenderer>()!;
        Assert.True(eye.isMultiMat);
        // There is one material for each submesh, so a look with a shorter or longer array would
        // leave the two out of step.
        Assert.Equal(renderer.Mesh!.SubMeshCount, eye.normalMats.Length);
        Assert.All([eye.translucentMats, eye.highlightMats, eye.ydhighlightMats], looks => Assert.Equal(eye.normalMats.Length, looks.Length));
        eye.BecomeHight();
        Assert.Equal(eye.highlightMats, renderer.Materials);
        eye.BecomeNormal();
        Assert.Equal(eye.normalMats, renderer.Materials);
    }

    [Fact]
    public async Task A_part_that_bends_stands_still_outside_of_moving_scenes()
    {
        SceneObject figure = (await new TemplateFolder(world.Folders.InPackage("templates")).Read("Am_JR", default)).Make(null);
        Model muscle = figure.Get<TemplateData>()!.models.First(part => part!.Object.Name == "Am_GongErTouJiChangTou_L")!;
        var renderer = new SceneObjectRenderer(muscle);
        Assert.True(renderer.hasAnimation);
        // The moving scene stands between two still ones, so switching back is tested too. Exactly
        // one of the skinned and the plain renderer is on at a time; with both on, the part would
        // be drawn twice.
        foreach ((string scene, bool bends) in new[] { ("MODELS", false), ("MUSCLE_ANIMATION", true), ("ISOLATE", false) })
        {
            renderer.InitRenderType(scene);
            Assert.Equal((bends, !bends), (renderer.smr!.IsOn, renderer.mr!.IsOn));
        }
    }

    /// <summary>
    /// Corners on the borders of texture pieces are doubled, so places count. Flesh may consist of halves that touch; what is
    /// cut as a solid has two triangles at each edge.
    /// </summary>
    private static string? Fault(Mesh mesh, bool mayTouch)
    {
        // Maps each place to the first corner found there. If corners 5 and 9 share a place, both
        // become 5, and triangles on either side of a texture border meet in the same edge.
        var first = new Dictionary<Vector3, int>();
        int[] corners = [.. mesh.Triangles.Select(corner => first.TryGetValue(mesh.Positions[corner], out int known) ? known : first[mesh.Positions[corner]] = corner)];
        var edges = new Dictionary<(int, int), int>();
        double volume = 0;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            (int a, int b, int c) = (corners[i], corners[i + 1], corners[i + 2]);
            // Adds six times the signed volume between the triangle and the origin. Only the sign
            // of the sum is used, so the factor stays in; it is positive when the triangles of a
            // closed surface face outward.
            volume += Vector3.Dot(mesh.Positions[a], Vector3.Cross(mesh.Positions[b], mesh.Positions[c]));
            foreach ((int from, int to) in ((int, int)[])[(a, b), (b, c), (c, a)])
            {
                // Edges are counted by direction: triangle (0, 1, 2) gives 0-1, 1-2 and 2-0, and a
                // neighbour across the first edge gives 1-0.
                edges[(from, to)] = edges.GetValueOrDefault((from, to)) + 1;
            }
        }

        // Closed means that each direction occurs as often as its opposite. Two halves that touch
        // along an edge give 2 and 2, which is closed but counts as touching.
        bool isClosed = edges.All(edge => edges.GetValueOrDefault((edge.Key.Item2, edge.Key.Item1)) == edge.Value);
        // A sum is finite only if none of its three numbers is NaN or infinite, so one test covers
        // a whole vector.
        bool isFinite = mesh.Positions.Concat(mesh.Normals).All(value => float.IsFinite(value.X + value.Y + value.Z));
        // The order matters, because the sign of the volume says something only about a closed
        // surface. A mesh without triangles has no open edge but a volume of 0, and so is reported
        // as inside out.
        return !isClosed ? $"{mesh.Name} is open" : !mayTouch && edges.Any(edge => edge.Value > 1) ? $"{mesh.Name} touches itself" : volume <= 0 ? $"{mesh.Name} is inside out" : !isFinite ? $"{mesh.Name} has holes in its numbers" : null;
    }

    /// <summary>
    /// The list is written with decimal points, which the culture of the machine must not
    /// reinterpret.
    /// </summary>
    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private Model PartOf(string key, string name)
    {
        TemplateData data = Read(key).Make(null).Get<TemplateData>()!;
        // The index in name is also the index in models. An unknown name gives -1 and throws here.
        return data.models[Array.IndexOf(data.name, name)]!;
    }

    private Template Read(string key)
    {
        string file = world.Folders.InPackage($"templates/{key}.glb");
        return TemplateReader.Read(key, File.ReadAllBytes(file));
    }
}
