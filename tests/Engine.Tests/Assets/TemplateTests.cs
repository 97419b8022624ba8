/*
 * Checks that templates survive the way through a file: written by TemplateWriter or by a foreign
 * glTF library, then read singly, from a folder or from a bundle. Sample builds the tree that most
 * of the round trips use, Write turns a tree into bytes, and ForeignArrow builds a file without
 * the engine's own writer. SampleComponent and SampleRecord receive the fields, so that
 * references, nested values and the moment of Created can be checked on the made objects.
 */
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using SharpGLTF.Schema2;

namespace Kelto.Engine.Tests;

public sealed class TemplateTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>The file comes from another program's writer: an arrow that points to its left, +x there, and forward.</summary>
    [Fact]
    public void FileOfAnotherProgramKeepsItsLeftAndItsFront()
    {
        SceneObject arrow = TemplateReader.Read("arrow", ForeignArrow()).Make(null);
        Assert.Equal("arrow(Clone)", arrow.Name);
        SceneObject tip = Assert.IsType<SceneObject>(arrow.Find("tip"));
        // The file's x axis points left and the engine's points right, so x changes its sign: (2,
        // 1, 3) becomes (-2, 1, 3).
        AssertNear(new Vector3(-2, 1, 3), tip.Place.LocalPosition);
        // In the file the quarter turn about y takes +x to -z. Mirrored in x, the same turn takes
        // +x to +z, so the rotation has to be converted along with the position.
        AssertNear(new Vector3(0, 0, 1), Vector3.Transform(Vector3.UnitX, tip.Place.LocalRotation));
        Mesh mesh = tip.Get<MeshHolder>()!.Mesh!;
        // Mirroring x alone would turn the triangle's back to the front: (-1, 0, 0) x (0, 1, 0) is
        // -z. Only with two corners swapped does the cross product give +z again, in line with the
        // normal.
        Vector3 front = Vector3.Cross(
            mesh.Positions[mesh.Triangles[1]] - mesh.Positions[mesh.Triangles[0]],
            mesh.Positions[mesh.Triangles[2]] - mesh.Positions[mesh.Triangles[0]]);
        AssertNear(Vector3.UnitZ, Vector3.Normalize(front));
        AssertNear(Vector3.UnitZ, mesh.Normals[0]);
        AssertNear(new Vector3(-1, 0, 0), mesh.Positions[1]);
        // The v coordinate runs the other way in the file: 1 - 0.25 = 0.75.
        Assert.Equal(0.75f, mesh.Uvs[0].Y, 4);
        Assert.Equal("red", tip.Get<MeshRenderer>()!.Material!.Name);
        // glTF keeps colours linear, and 0.2158605 is the linear value of 128 / 255, hence 80 in
        // hex for green.
        Assert.Equal("#FF8000", tip.Get<MeshRenderer>()!.Material!.Colour.ToString());
    }

    [Fact]
    public void WrittenTemplateComesBackWithItsComponents()
    {
        SceneObject first = TemplateReader.Read("set", Write(Sample())).Make(null);
        SceneObject part = first.Find("part")!;
        Assert.Equal(("BG", Layers.Number("Model"), false), (part.Tag, part.Layer, part.IsOn));
        AssertNear(new Vector3(1, 2, 3), part.Place.LocalPosition);
        Assert.Equal(40, part.Place.LocalEuler.Y, 3);
        // The writer and the reader each have to convert the corner order, so a round trip must
        // give back exactly the order that Sample set.
        Assert.Equal([2, 1, 0, 0, 1, 2], part.Get<MeshHolder>()!.Mesh!.Triangles);
        Assert.Equal((2, 0.25f), (part.Get<MeshRenderer>()!.Materials.Length, part.Get<MeshRenderer>()!.Behind));
        Assert.NotNull(part.Get<MeshCollider>());
        SampleComponent component = first.Get<SampleComponent>()!;
        // References must lead to the objects of this very instance, not to the nodes they were
        // written from or to copies.
        Assert.Same(part, component.Part);
        Assert.Same(part.Get<MeshCollider>(), component.Colliders.Single());
        Assert.Same(part.Get<MeshRenderer>()!.Materials[0], component.Look);
        Assert.Equal((7, "text", new Vector3(1, 2, 3)), (component.Count, component.Text, component.Way));
        Assert.Equal([1.5f, 2.5f], component.Inner!.Numbers);
        // 2 + 1 collider. Had Created run before the fields were filled, Part would be null and
        // the result 0.
        Assert.Equal(3, component.PartsAtStart);
    }

    /// <summary>
    /// The cases run from text that is no template at all to JSON that parses but can't be used: a
    /// mesh index with nothing behind it, two nodes that are each other's child, a component key or
    /// field that isn't accepted, an unknown required extension, and a buffer kept in an outside
    /// file. Each must end as a finished load with an error.
    /// </summary>
    [Theory]
    [InlineData("no template at all")]
    [InlineData("{\"nodes\":[{\"mesh\":5}]}")]
    [InlineData("{\"nodes\":[{\"children\":[1]},{\"children\":[0]}]}")]
    [InlineData("{\"nodes\":[{\"extras\":{\"components\":[{\"key\":\"System.Diagnostics.Process\"}]}}]}")]
    [InlineData("{\"nodes\":[{\"extras\":{\"components\":[{\"key\":\"MeshCollider\",\"fields\":{\"World\":1}}]}}]}")]
    [InlineData("{\"extensionsRequired\":[\"X\"],\"nodes\":[{}]}")]
    [InlineData("{\"buffers\":[{\"uri\":\"../../etc/passwd\",\"byteLength\":4}],\"nodes\":[{}]}")]
    public async Task BrokenFileEndsWithOneError(string text)
    {
        string folder = Directory.CreateDirectory(Path.Combine(world.Folders.Temporary, "templates")).FullName;
        await File.WriteAllTextAsync(Path.Combine(folder, "broken.glb"), text);
        Catalogue.Current.AddSource(new TemplateFolder(folder));
        AssetLoad load = null!;
        world.Posts.Call(() => load = Catalogue.Current.Create("broken"));
        for (int i = 0; i < 500 && !load.IsDone; i++)
        {
            world.Frame.Run(0.01f);
            await Task.Delay(2);
        }

        Assert.True(load.IsDone);
        Assert.Null(load.Instance);
        Assert.StartsWith("Template 'broken' can't be read: ", load.Error);
        // A failed read must leave no entry behind that counts as loaded.
        Assert.Equal(0, Catalogue.Current.LoadedCount);
    }

    [Fact]
    public async Task ATemplateSharesPartsOfAnother()
    {
        string folder = Directory.CreateDirectory(Path.Combine(world.Folders.Temporary, "shared")).FullName;
        var copy = new TemplateNode { Name = "copy" };
        // Source names a template and a node in it. This child takes mesh and materials from there
        // and adds a collider, while the next one takes the mesh but brings its own material.
        copy.Add(new TemplateNode { Name = "again", Source = "set/part", Components = { new TemplateComponent("MeshCollider") } });
        copy.Add(new TemplateNode { Name = "red", Source = "set/part", Materials = [new Material("Standard") { Name = "own" }] });
        await File.WriteAllBytesAsync(Path.Combine(folder, "set.glb"), Write(Sample()));
        await File.WriteAllBytesAsync(Path.Combine(folder, "copy.glb"), Write(copy));
        var templates = new TemplateFolder(folder);
        // Both are read at the same time through one folder, so the shared template must not be
        // built twice: the assertions below ask for the same mesh and material objects, not equal
        // ones.
        ITemplate[] read = await Task.WhenAll(templates.Read("copy", default), templates.Read("set", default));
        (SceneObject two, SceneObject one) = (read[0].Make(null), read[1].Make(null));
        Mesh mesh = one.Find("part")!.Get<MeshHolder>()!.Mesh!;
        Assert.All(two.Children, part => Assert.Same(mesh, part.Get<MeshHolder>()!.Mesh));
        Assert.Same(one.Find("part")!.Get<MeshRenderer>()!.Materials[0], two.Find("again")!.Get<MeshRenderer>()!.Materials[0]);
        Assert.Equal("own", two.Find("red")!.Get<MeshRenderer>()!.Material!.Name);

        // The template exists but has no node of that name, which must fail the read rather than
        // give an empty child.
        copy.Children[0].Source = "set/stranger";
        await File.WriteAllBytesAsync(Path.Combine(folder, "wrong.glb"), Write(copy));
        await Assert.ThrowsAsync<InvalidDataException>(() => templates.Read("wrong", default));
    }

    [Fact]
    public async Task BundleReadsItsTemplatesAndStaysOpenForOthers()
    {
        string path = Path.Combine(world.Folders.Temporary, "V1__set.ab");
        // The archive must be closed before Bundle.Open, since a zip file gets its directory only
        // on disposal.
        using (ZipArchive zip = ZipFile.Open(path, ZipArchiveMode.Create))
        {
            using Stream entry = zip.CreateEntry("set.glb").Open();
            entry.Write(Write(Sample()));
        }

        Bundle bundle = await Bundle.Open(path);
        Bundle again = await Bundle.Open(path);
        ITemplate template = await bundle.Read("set");
        // The other handle on the same path and the template already read must both go on working
        // after this.
        bundle.Close(alsoTemplates: false);
        Assert.Equal("set(Clone)", template.Make(null).Name);
        Assert.Single(await again.ReadAll());
        // A key is a name inside the bundle, so one that climbs out of it is refused.
        await Assert.ThrowsAsync<InvalidDataException>(() => again.Read("../set"));
        await File.WriteAllTextAsync(path + "x", "nothing");
        await Assert.ThrowsAsync<InvalidDataException>(() => Bundle.Open(path + "x"));
    }

    [Fact]
    public async Task BundleBringsTheSoundsOfItsTemplates()
    {
        string path = Path.Combine(world.Folders.Temporary, "bell.ab");
        var root = new TemplateNode { Name = "bell" };
        root.Components.Add(new TemplateComponent("SoundSource") { Fields = { ["Clip"] = new SoundFile("ring.wav"), ["Volume"] = 0.5 } });
        // A mono sound of 8000 samples a second with two bytes each needs 16000 bytes a second;
        // the data part has just that many, so the clip lasts 1 second.
        byte[] second = [.. "RIFF\0\0\0\0WAVEfmt \x10\0\0\0\x01\0\x01\0"u8, .. BitConverter.GetBytes(8000), .. BitConverter.GetBytes(16000),
            2, 0, 16, 0, .. "data"u8, .. BitConverter.GetBytes(16000), .. new byte[16000]];
        using (ZipArchive zip = ZipFile.Open(path, ZipArchiveMode.Create))
        {
            // A zip archive in create mode writes one entry at a time, so each stream is closed
            // before the next entry begins.
            foreach ((string name, byte[] file) in ((string, byte[])[])[("bell.glb", Write(root)), ("ring.wav", second)])
            {
                using Stream entry = zip.CreateEntry(name).Open();
                entry.Write(file);
            }
        }

        SoundSource source = (await (await Bundle.Open(path)).Read("bell")).Make(null).Get<SoundSource>()!;
        // The clip's name is the file's without its ending, and the volume, written as a double,
        // arrives as a float.
        Assert.Equal(("ring", 1f, 0.5f), (source.Clip!.Name, source.Clip.Length, source.Volume));
    }

    private static TemplateNode Sample()
    {
        // Two triangles over the same three corners, wound in opposite ways. SubMeshStarts cuts
        // the six indices at 3, so each triangle is a part of its own and takes one of the two
        // materials.
        var mesh = new Mesh
        {
            Positions = [new(0, 0, 0), new(1, 0, 0), new(0, 1, 0)],
            Normals = [Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ],
            Triangles = [2, 1, 0, 0, 1, 2],
            SubMeshStarts = [0, 3],
        };
        Material[] looks = [new("Standard") { Name = "one" }, new("Standard") { Name = "two" }];
        var part = new TemplateNode
        {
            Name = "part",
            Tag = "BG",
            Layer = Layers.Number("Model"),
            IsOn = false,
            Place = new PlaceValues(new Vector3(1, 2, 3), Angles.FromEuler(0, 40, 0), Vector3.One),
            Mesh = mesh,
            Materials = looks,
            Behind = 0.25f,
        };
        var collider = new TemplateComponent("MeshCollider");
        part.Components.Add(collider);
        // Has no key, because it stands for a plain value inside a component's field and not for a
        // component.
        var inner = new TemplateComponent { Fields = { ["Numbers"] = new[] { 1.5f, 2.5f } } };
        var root = new TemplateNode { Name = "set" };
        // Fields hold the node, collider and material objects themselves; the part is also hung
        // under the root below, so the references stay within the written tree.
        root.Components.Add(new TemplateComponent("Sample")
        {
            Fields =
            {
                ["Part"] = part, ["Colliders"] = new[] { collider }, ["Look"] = looks[0], ["Count"] = 7, ["Text"] = "text",
                ["Way"] = new Vector3(1, 2, 3), ["Inner"] = inner,
            },
        });
        root.Add(part);
        return root;
    }

    private static byte[] Write(TemplateNode root)
    {
        var file = new MemoryStream();
        TemplateWriter.Write(root, file);
        return file.ToArray();
    }

    private static byte[] ForeignArrow()
    {
        ModelRoot model = ModelRoot.CreateModel();
        // Written in full, because the bare name means the engine's own material here.
        SharpGLTF.Schema2.Material red = model.CreateMaterial("red");
        red.InitializePBRMetallicRoughness();
        MaterialChannel colour = red.FindChannel("BaseColor")!.Value;
        colour.Color = new Vector4(1, 0.2158605f, 0, 1);
        Node tip = model.UseScene(0).CreateNode("arrow").CreateNode("tip");
        tip.LocalTransform = new SharpGLTF.Transforms.AffineTransform(
            Vector3.One, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2), new Vector3(2, 1, 3));
        tip.Mesh = model.CreateMesh("arrow");
        MeshPrimitive triangle = tip.Mesh.CreatePrimitive();
        triangle.Material = red;
        Add("POSITION", DimensionType.VEC3, 0, 0, 0, 1, 0, 0, 0, 1, 0);
        Add("NORMAL", DimensionType.VEC3, 0, 0, 1, 0, 0, 1, 0, 0, 1);
        Add("TEXCOORD_0", DimensionType.VEC2, 0, 0.25f, 1, 0, 0, 1);
        return model.WriteGLB().ToArray();

        // Expects numbers for exactly three corners: 9 for VEC3, 6 for VEC2. No index accessor is
        // set, so the reader has to number the corners itself.
        void Add(string name, DimensionType kind, params float[] numbers)
        {
            byte[] bytes = MemoryMarshal.AsBytes<float>(numbers).ToArray();
            Accessor accessor = model.CreateAccessor(name);
            accessor.SetVertexData(model.UseBufferView(bytes, target: BufferMode.ARRAY_BUFFER), 0, 3, new SharpGLTF.Memory.AttributeFormat(kind));
            triangle.SetVertexAccessor(name, accessor);
        }
    }

    /// <summary>
    /// Compares by distance, since turning angles into quaternions and back leaves rounding errors.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.0001f, $"{actual} instead of {expected}");
}

/// <summary>
/// Target for the fields that Sample writes under the same key. Its setters are filled by name, and
/// Created notes whether they were filled in time.
/// </summary>
[InTemplates("Sample")]
public sealed class SampleComponent : Component
{
    public SceneObject? Part { get; set; }

    public List<MeshCollider> Colliders { get; set; } = [];

    public Material? Look { get; set; }

    public int Count { get; set; }

    public string Text { get; set; } = "";

    public Vector3 Way { get; set; }

    public SampleRecord? Inner { get; set; }

    /// <summary>
    /// Not settable from outside, so only Created can have given it its value.
    /// </summary>
    public int PartsAtStart { get; private set; }

    protected internal override void Created() => PartsAtStart = Part is null ? 0 : 2 + Colliders.Count;
}

public sealed class SampleRecord
{
    public float[] Numbers { get; set; } = [];
}
