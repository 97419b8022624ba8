/*
 * Holds the skinned renderer, the still renderer and the collider of one part, with a mode that
 * tells which renderer shows it. InitRenderType picks the mode: SceneObject without animation,
 * Skinned in a moving scene or when the model ignores the choice, otherwise Mesh. SetVisible
 * relies on the mode, so it has to be picked before. Entering Skinned or Mesh turns that renderer
 * on, even for a hidden part, until SetVisible is called.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The renderers and the collider of one part's object.</summary>
public sealed class SceneObjectRenderer
{
    private static readonly HashSet<string> movingScenes =
    [
        "KF_ANIMATION", "SPORT_ANIMATION", "YOGA_ANIMATION", "MUSCLE_ANIMATION", "CirculatorySystem",
        "GUPEN_ANIMATION", "GUANJIE_ANIMATION", "DZFX", "MotionPose", "JGCS_ANIMATION", "PT_ANIMATION", "KF_V2_ANIMATION",
    ];

    public SceneObjectRenderer(Model part)
    {
        model = part;
        smr = part.Object.Get<SkinnedRenderer>();
        mr = FindStill();
        collider = part.Object.Get<MeshCollider>();
        hasAnimation = smr is not null && !part.isNotNeedUnbundling;
    }

    public Model model { get; }

    public SkinnedRenderer? smr { get; }

    public MeshRenderer? mr { get; private set; }

    public MeshCollider? collider { get; }

    /// <summary>The object has bones that an animation may move.</summary>
    public bool hasAnimation { get; }

    public RendererType CurrentRendererType { get; private set; }

    public void InitRenderType(string? sceneType)
    {
        if (!hasAnimation)
        {
            SwitchToSceneObject();
        }
        else if (model.IgnoreInitRenderType || (sceneType is not null && movingScenes.Contains(sceneType)))
        {
            SwitchToSkinned();
        }
        else
        {
            // A still renderer may have been added since the constructor looked, so search again
            // before SwitchToMesh makes one.
            mr ??= FindStill();
            SwitchToMesh();
        }
    }

    public void SwitchToSkinned()
    {
        if (CurrentRendererType != RendererType.Skinned)
        {
            CurrentRendererType = RendererType.Skinned;
            Switch(smr, true);
            Switch(mr, false);
        }
    }

    public void SwitchToMesh()
    {
        if (CurrentRendererType == RendererType.Mesh)
        {
            return;
        }

        CurrentRendererType = RendererType.Mesh;
        Switch(smr, false);
        // Happens once at most, since mr then holds the new renderer and later switches reuse it.
        if (mr is null && smr?.Material is not null)
        {
            mr = model.Object.Add<MeshRenderer>();
            mr.Materials = smr.Materials;
        }

        Switch(mr, true);
    }

    public void SwitchToSceneObject() => CurrentRendererType = RendererType.SceneObject;

    public void SetVisible(bool visible)
    {
        model.isActive = visible;
        if (model.IsGone)
        {
            return;
        }

        // An animated part keeps its object on and has only its collider and renderer switched
        // below.
        if (!hasAnimation)
        {
            model.Object.IsOn = visible;
        }

        if (model.IsCanCtrlCollider)
        {
            Switch(collider, visible);
        }

        // At most one renderer gets the value: in Mesh mode mr does, while smr is replaced by
        // null, which Switch ignores.
        Switch(CurrentRendererType == RendererType.Mesh ? mr : null, visible);
        Switch(CurrentRendererType == RendererType.Skinned ? smr : null, visible);
    }

    private static void Switch(Component? component, bool isOn)
    {
        if (component.Alive() is { } living)
        {
            living.IsOn = isOn;
        }
    }

    /// <summary>
    /// The filter keeps mr from being the same component as smr.
    /// </summary>
    private MeshRenderer? FindStill() =>
        model.Object.Components.OfType<MeshRenderer>().FirstOrDefault(renderer => renderer is not SkinnedRenderer);
}
