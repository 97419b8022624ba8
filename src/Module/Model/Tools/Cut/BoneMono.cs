using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What a part looks like inside: bone has a light rim around its marrow, muscle its fibres, organs their tissue.</summary>
[InTemplates]
public sealed class BoneMono : Component
{
    private const int Bones = 1;
    private const int Muscles = 3;

    /// <summary>The pictures of tissues cover this many metres.</summary>
    private const float PictureSize = 0.04f;

    /// <summary>The cut face's material.</summary>
    public Material? matHullBone { get; set; }

    /// <summary>For muscles: the face where the cut goes through their tendon.</summary>
    public Material? Tendon { get; set; }

    /// <summary>A rim runs along the edge of the face.</summary>
    public bool HasRim { get; set; }

    /// <summary>The part is an open sheet, which has no inside.</summary>
    public bool IsSheet { get; set; }

    public Colour lineColor { get; set; } = Colour.FromBytes(247, 235, 223, 255);

    public Colour inSideColor { get; set; } = new(1, 0.6f, 0.6f);

    /// <summary>Reads all pictures on another thread, for the first cut.</summary>
    public static void ReadAhead() => Guard.Follow(nameof(BoneMono), Task.Run(() =>
    {
        Array.ForEach(["matHull", "JiRouMesh", "Sinew", "MatAllCilp"], look => BuiltIn.Load<Material>("Materials/" + look));
        CutConfiguration.Current.data.matList.ForEach(tissue => _ = (Picture(tissue.Mat_A), Picture(tissue.Mat_N)));
    }));

    /// <summary>The looks that the part's template brings, else those that its name asks for; the picture lies accordingly.</summary>
    public static BoneMono Of(SceneObject part)
    {
        BoneMono looks = part.Get<BoneMono>() is { matHullBone: not null } brought ? brought : (BoneMono)part.Add(ByName(part));
        part.Add(looks.HasRim ? new TargetUvMapper { square = true } : new WorldUvMapper { scale = new Vector2(1 / PictureSize) });
        return looks;
    }

    private static BoneMono ByName(SceneObject part)
    {
        string name = part.Name.Replace("(Clone)", "");
        int kind = PublicTools.GetModelRmID(name);
        MatList? tissue = CutConfiguration.Current.TissueOf(name); // also of cartilages and ligaments, which the menus count as bones
        var looks = new BoneMono
        {
            HasRim = kind == Bones && tissue is null,
            IsSheet = CutConfiguration.Current.IsOpen(name),
            Tendon = kind == Muscles ? BuiltIn.Load<Material>("Materials/Sinew") : null,
        };
        looks.matHullBone = looks.IsSheet ? BuiltIn.Load<Material>("Materials/MatAllCilp")
            : tissue is not null ? GetVisceraMat(name, tissue)
            : kind == Bones ? BuiltIn.Load<Material>("Materials/matHull")
            : kind == Muscles ? BuiltIn.Load<Material>("Materials/JiRouMesh")
            : PlainMaterial(name, part.Get<Model>()?.normalMat ?? part.Get<MeshRenderer>()?.Material);
        return looks;
    }

    private static Material GetVisceraMat(string name, MatList tissue)
    {
        var material = new Material("Custom/TestShader10") { Name = name + "_Mat" };
        material.SetTexture("_MainTex", Picture(tissue.Mat_A));
        material.SetTexture("_CenterTex", Picture(tissue.Mat_A));
        material.SetTexture("_BumpMap", Picture(tissue.Mat_N));
        material.SetFloat("_BumpScale", 0.1f);
        material.SetColour("_Specular", new Colour(0, 0, 0));
        material.SetFloat("_Gloss", 98);
        return material;
    }

    private static Texture? Picture(string name)
    {
        Texture? picture = BuiltIn.Load<Texture>("Maps/" + name);
        picture?.Wrap = TextureWrap.Repeat;
        return picture;
    }

    /// <summary>Vessels, nerves and ligaments are the same inside and outside, only a little darker.</summary>
    private static Material PlainMaterial(string name, Material? outside)
    {
        Colour colour = outside?.Colour ?? Colour.White;
        const float Shade = 0.85f;
        return new Material("Standard")
        {
            Name = name + "_Mat", Colour = new Colour(colour.R * Shade, colour.G * Shade, colour.B * Shade),
        };
    }
}
