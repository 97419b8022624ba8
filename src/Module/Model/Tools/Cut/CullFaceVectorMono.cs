using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The flat face that a cut has left on a piece, or the inner side of an open sheet. It shows its tissue, but fades, lights up
/// and takes colours together with the piece.
/// </summary>
[InTemplates]
public sealed class CullFaceVectorMono : Component
{
    public const string NamePrefix = "CullFace";

    /// <summary>
    /// Faces of one cut lie in one plane, also where parts reach into each other: there the smaller face is seen. A face of
    /// twice the size yields so much more; one of a metre as much as what stands on the plane.
    /// </summary>
    private const float YieldsMoreForTwice = 3;

    /// <summary>Which cut of the piece made it.</summary>
    public int cut { get; set; }

    /// <summary>The tissue.</summary>
    public Material? tissue { get; set; }

    /// <summary>Gives a piece the face of one of its cuts; nothing happens where the cut has left none.</summary>
    internal static void Add(SceneObject piece, FastHull hull, int cut)
    {
        BoneMono? looks = piece.Get<BoneMono>();
        if ((looks is { IsSheet: true } ? LiningOf(piece, hull) : hull.GetMesh(cut)) is not { } mesh)
        {
            return;
        }

        string name = NamePrefix + (Random.Shared.NextSingle() * 100).ToString(CultureInfo.InvariantCulture);
        var holder = new SceneObject(name, piece) { Layer = piece.Layer };
        holder.Add(new MeshHolder { Mesh = mesh });
        Material? tissue = (hull.IsTendon(cut) ? looks?.Tendon : null) ?? looks?.matHullBone ?? piece.Get<MeshRenderer>()?.Material;
        holder.Add(new MeshRenderer { Materials = [tissue] });
        var face = (CullFaceVectorMono)holder.Add(new CullFaceVectorMono { cut = cut, tissue = tissue });
        if (looks is { HasRim: true } && tissue is not null)
        {
            Guard.Follow(face, face.PaintRim(tissue, looks, hull));
        }
    }

    /// <summary>The piece was cut again.</summary>
    internal void TakeWhatIsLeft(FastHull hull)
    {
        if (hull.GetMesh(cut) is { } rest)
        {
            Object.Get<MeshHolder>()!.Mesh = rest;
        }
        else
        {
            Object.DestroyNow();
        }
    }

    /// <summary>A look that isn't the piece's own covers the tissue too.</summary>
    internal void Follow(Model part, Material?[] looks)
    {
        bool isPlain = looks is [var look, ..] && (look == part.normalMat || part.normalMats.Contains(look));
        Object.Get<MeshRenderer>()?.Material = isPlain ? tissue : looks.FirstOrDefault();
    }

    /// <summary>The face of a saved piece finds its picture under its own name.</summary>
    internal async Task ReadPicture(string folder)
    {
        string path = Path.Combine(folder, Object.Name + ".png");
        Texture? picture = await Task.Run(() => File.Exists(path) ? Texture.FromPicture(File.ReadAllBytes(path)) : null);
        picture?.Wrap = TextureWrap.Repeat;
        Wear(picture);
    }

    protected override void Started()
    {
        if (Object.Get<MeshRenderer>() is { Mesh: { } mesh } shown)
        {
            shown.Yields = YieldsMoreForTwice * MathF.Log2(0.001f + mesh.Bounds.Size.Length());
        }
    }

    /// <summary>An open sheet has no face, but an inner side that a cut lays open.</summary>
    private static Mesh? LiningOf(SceneObject piece, FastHull hull)
    {
        piece.Children.FirstOrDefault(child => child.Get<CullFaceVectorMono>() is not null)?.DestroyNow();
        return hull.GetLining();
    }

    /// <summary>Until the picture is ready the face shows the plain tissue.</summary>
    private async Task PaintRim(Material plain, BoneMono looks, FastHull hull)
    {
        var painter = new CutFacePicture(looks, plain.MainTexture, hull.EdgesOf(cut), Object.Get<MeshHolder>()!.Mesh!.Bounds.Size);
        Wear(await Task.Run(painter.Paint));
    }

    private void Wear(Texture? picture)
    {
        if (this.Alive() is null || picture is null || tissue is null)
        {
            return;
        }

        Material own = tissue.Copy();
        own.MainTexture = picture;
        MeshRenderer shown = Object.Get<MeshRenderer>()!;
        shown.Material = shown.Material == tissue ? own : shown.Material;
        tissue = own;
    }
}
