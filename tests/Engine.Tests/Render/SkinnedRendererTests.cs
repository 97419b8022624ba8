/*
 * Checks how a surface hung on two bones follows them, and that a file with a wrong bone number is
 * turned down. The tests build the same small bar with Bar(), write it to memory with
 * TemplateWriter and read it back with TemplateReader, so the file format is tested along with the
 * bending. Those that bend the bar turn the object at "lower/upper" and compare the places in
 * SkinnedRenderer.Mesh.
 */
using System.Numerics;

namespace Kelto.Engine.Tests;

public sealed class SkinnedRendererTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>A bar of two bones goes through a file; its upper half then bends, also mirrored and enlarged.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-3)]
    public void BonesBendTheSurfaceInItsOwnFrame(float scale)
    {
        using var file = new MemoryStream();
        TemplateWriter.Write(Bar(), file);
        SceneObject model = TemplateReader.Read("bar", file.ToArray()).Make(null);
        model.Place.LocalScale = new Vector3(scale, MathF.Abs(scale), MathF.Abs(scale));
        SceneObject surface = model.Find("surface")!;
        Assert.False(surface.Get<MeshHolder>() is null);
        SkinnedRenderer skinned = surface.Get<SkinnedRenderer>()!;
        AssertNear(new Vector3(0, 2, 0), skinned.Mesh!.Positions[2]);
        // Turning the whole model moves bones and surface alike, so nothing changes in the
        // surface's own frame and the version must stay as it is.
        int version = skinned.Mesh.Version;
        model.Place.LocalEuler = new Vector3(10, 20, 30);
        Assert.Equal(version, skinned.Mesh.Version);
        model.Find("lower/upper")!.Place.LocalEuler = new Vector3(90, 0, 0);
        // Position 2 stands one unit above the joint at (0, 1, 0); a quarter turn about x carries
        // that unit from y to z, which gives (0, 1, 1). The scale of the model does not show,
        // because the places are in the surface's frame.
        AssertNear(new Vector3(0, 1, 1), skinned.Mesh.Positions[2]);
        AssertNear(Vector3.Zero, skinned.Mesh.Positions[0]);
        // The pose must keep the bent places after the bone has turned back and the renderer's own
        // mesh has followed it.
        Mesh pose = skinned.TakePose()!;
        model.Find("lower/upper")!.Place.LocalEuler = Vector3.Zero;
        AssertNear(new Vector3(0, 2, 0), skinned.Mesh.Positions[2]);
        AssertNear(new Vector3(0, 1, 1), pose.Positions[2]);
    }

    /// <summary>The mean of two places would lie nearer to the joint: the flesh would sink into the bone.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(0.5f, 0.8536f)]
    [InlineData(1, 0.7071f)]
    public void Flesh_between_two_bones_keeps_its_distance_from_the_joint_unless_it_runs_straight(float straightness, float distance)
    {
        TemplateNode bar = Bar();
        // Each position has four bone numbers, so those of position 2 start at index 8. Here it
        // hangs half on each bone: one leaves it at (0, 2, 0), the other takes it to (0, 1, 1).
        // Their mean (0, 1.5, 0.5) is 0.7071 from the joint, the result at straightness 1; at 0.5
        // the distance is halfway between that and 1.
        bar.Children[1].Mesh!.BoneNumbers[9] = 1;
        bar.Children[1].Mesh!.BoneNumbers[8] = 0;
        bar.Children[1].Mesh!.BoneWeights[2] = new Vector4(0.5f, 0.5f, 0, 0);
        bar.Children[1].Skin!.Straightness = straightness;
        using var file = new MemoryStream();
        TemplateWriter.Write(bar, file);
        SceneObject model = TemplateReader.Read("bar", file.ToArray()).Make(null);
        model.Find("lower/upper")!.Place.LocalEuler = new Vector3(90, 0, 0);
        Vector3 flesh = model.Find("surface")!.Get<SkinnedRenderer>()!.Mesh!.Positions[2];
        Assert.Equal(distance, Vector3.Distance(flesh, new Vector3(0, 1, 0)), 1e-3f);
    }

    /// <summary>Drawing it would fail in every frame.</summary>
    [Fact]
    public void ASurfaceThatAsksForAMissingBoneIsRefused()
    {
        TemplateNode bar = Bar();
        // The skin has two bones, numbered 0 and 1, so 2 is the first number out of range. The
        // writer lets it pass; the reader must throw.
        bar.Children[1].Mesh!.BoneNumbers[8] = 2;
        using var file = new MemoryStream();
        TemplateWriter.Write(bar, file);
        Assert.Throws<InvalidDataException>(() => TemplateReader.Read("bar", file.ToArray()));
    }

    /// <summary>
    /// The surface must stay the second child of the root, since tests reach it as Children[1].
    /// </summary>
    private static TemplateNode Bar()
    {
        var root = new TemplateNode { Name = "bar" };
        TemplateNode lower = root.Add(new TemplateNode { Name = "lower" });
        TemplateNode upper = lower.Add(new TemplateNode
        {
            Name = "upper",
            Place = TemplateNode.Unmoved with { Position = new Vector3(0, 1, 0) },
        });
        // Each matrix carries a place from the surface into the frame of its bone. The upper bone
        // stands at y = 1, so its matrix moves by -1.
        root.Add(new TemplateNode
        {
            Name = "surface",
            Mesh = new Mesh
            {
                Positions = [Vector3.Zero, new(0.1f, 0, 0), new(0, 2, 0)],
                Normals = [Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ],
                Triangles = [0, 1, 2],
                BoneNumbers = [0, 0, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0],
                BoneWeights = [Vector4.UnitX, Vector4.UnitX, Vector4.UnitX],
            },
            Materials = [null],
            Skin = new TemplateSkin([lower, upper], [Matrix4x4.Identity, Matrix4x4.CreateTranslation(0, -1, 0)]),
        });
        return root;
    }

    private static void AssertNear(Vector3 expected, Vector3 found) =>
        Assert.True(Vector3.Distance(expected, found) < 1e-4f, $"{found} is not {expected}");
}
