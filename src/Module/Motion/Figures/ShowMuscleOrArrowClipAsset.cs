/*
 * Fades masks in and out on the materials of a figure while a clip runs. TimelineStarted takes the
 * materials from the skins that BuildingUpBodyModelView left in LoadTemplate, Started loads the
 * masks into them, Shown sets the strength for each moment and Paused sets it back to 0. Skins,
 * materials and mask lists go together by position: body, head, trousers, shirt.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Blends masks into the skin and clothes of a figure while it lasts, such as the muscles at work.</summary>
[InTemplates]
public sealed class ShowMuscleOrArrowClipAsset : TimelineClip
{
    /// <summary>
    /// The shader slots run from _mask_1 to _mask_10; masks beyond the tenth are not used.
    /// </summary>
    private const int Masks = 10;
    private const string Look = "/renwu";
    private Material?[] mats = [];

    /// <summary>How long it takes to appear and to go.</summary>
    public float guodushichang { get; set; }

    /// <summary>It only appears.</summary>
    public bool isstart { get; set; }

    /// <summary>It is there from the start and only goes.</summary>
    public bool isstop { get; set; }

    /// <summary>
    /// Chooses both the skins and the mask lists, so the two stay matched.
    /// </summary>
    public bool isMan { get; set; }

    public List<Texture> maskTex { get; set; } = [];

    public List<Texture> maskTexTou { get; set; } = [];

    public List<Texture> maskTexKuzi { get; set; } = [];

    public List<Texture> maskTexYiFu { get; set; } = [];

    public List<Texture> WomanMaskTex { get; set; } = [];

    public List<Texture> WomanMaskTexTou { get; set; } = [];

    public List<Texture> WomanMaskTexKuzi { get; set; } = [];

    public List<Texture> WomanMaskTexYiFu { get; set; } = [];

    /// <summary>
    /// Fills the slots that have no mask of their own.
    /// </summary>
    public Texture? BlackMask { get; set; }

    /// <summary>Of body, head, trousers and shirt.</summary>
    private List<Texture>[] Parts => isMan
        ? [maskTex, maskTexTou, maskTexKuzi, maskTexYiFu]
        : [WomanMaskTex, WomanMaskTexTou, WomanMaskTexKuzi, WomanMaskTexYiFu];

    /// <summary>From 0 to 1.</summary>
    public float BlendAt(double time)
    {
        if (guodushichang <= 0)
        {
            return 1;
        }

        double left = Duration - time;
        // With a duration of 5 and a fade of 1, time 0.25 gives 0.25, time 3 gives 1 and time 4.5
        // gives 0.5. With isstart, 4.5 gives 1; with isstop, 0.25 gives 1. If both are set,
        // isstart wins.
        double part = !isstart && left <= guodushichang ? left : isstop && !isstart ? guodushichang : time;
        return (float)Math.Clamp(part / guodushichang, 0, 1);
    }

    protected override void TimelineStarted(SceneObject? target)
    {
        LoadTemplate? loader = ScenePlaced.FindQuietly<LoadTemplate>();
        List<SceneObject> skins = (isMan ? loader?.skin : loader?.womanSkin) ?? [];
        // Fewer than four skins would shift the pairing with the masks, so then none are used. A
        // skin without a material keeps its place as null for the same reason.
        mats = skins.Count < Parts.Length ? [] : [.. skins.Take(Parts.Length).Select(skin => skin.Alive()?.Get<MeshRenderer>()?.Materials.FirstOrDefault())];
    }

    protected override void Started(SceneObject? target)
    {
        for (int part = 0; part < mats.Length; part++)
        {
            if (mats[part] is { } material && material.Shader.Name.EndsWith(Look, StringComparison.Ordinal))
            {
                for (int i = 0; i < Masks; i++)
                {
                    // Each of the ten slots is written, so no mask of an earlier clip stays on the
                    // material: with three masks, slots 4 to 10 get BlackMask.
                    material.SetTexture($"_mask_{i + 1}", Parts[part].ElementAtOrDefault(i) ?? BlackMask);
                }
            }
        }
    }

    protected override void Shown(SceneObject? target, double time)
    {
        // At time 0 the strength is left as it was; blending begins with the first moment after
        // it.
        if (time > 0)
        {
            Blend(BlendAt(time));
        }
    }

    protected override void Paused(SceneObject? target) => Blend(0);

    private void Blend(float amount)
    {
        foreach (Material material in mats.OfType<Material>())
        {
            material.SetFloat("_BlendAmount", amount);
        }
    }
}
