/*
 * Wraps a part, or its group of siblings, in SceneObjectRenderers and passes visibility changes on
 * to them. The constructor turns the objects on, collects the wrappers and picks their render
 * type; SetVisible picks it again, then switches them all and records the new state on each model.
 * SetSingleVisible goes through mainRenderer alone and leaves the state index as it was.
 */
namespace Kelto.Module;

/// <summary>
/// Shows and hides a part. A piece of a group takes its siblings with it; a part with bones wears either its
/// bending or its still renderer, whichever the scene needs.
/// </summary>
public sealed class ModelRenderCtrl
{
    public ModelRenderCtrl(Model part)
    {
        foreach (Model member in part.isIndependent ? [part] : Siblings(part))
        {
            member.Object.IsOn = true;
            renderers.Add(new SceneObjectRenderer(member));
        }

        if (renderers.Count == 0)
        {
            kelto_log.error_log("renderers.Count=0的model name-----" + part.Object.Name);
        }

        // With several members the part is found by its object's name; with none, or no match,
        // this is null and SetSingleVisible does nothing.
        mainRenderer = renderers.Count == 1
            ? renderers[0]
            : renderers.Find(renderer => renderer.model.Object.Name == part.Object.Name);
        InitRenderType(part);
    }

    public List<SceneObjectRenderer> renderers { get; } = [];

    public SceneObjectRenderer? mainRenderer { get; }

    public void InitRenderType(Model part)
    {
        if (!renderers.Exists(renderer => renderer.hasAnimation))
        {
            renderers.ForEach(renderer => renderer.SwitchToSceneObject());
            return;
        }

        // A part in a view goes by that view's content alone; the sub scene, then the main scene,
        // are asked only when it has no view.
        string? sceneType = part.CurrentModelView is { } view
            ? view.GetKevrNoun()?.sceneType
            : SceneManagement.instance.CurrentSubScene?.SceneType ?? SceneManagement.instance.CurrentMainScene?.SceneType;
        renderers.ForEach(renderer => renderer.InitRenderType(sceneType));
    }

    public void SetVisible(bool visible, Model part)
    {
        // Must come first, because each renderer's SetVisible switches the component that its
        // current type names.
        InitRenderType(part);
        foreach (SceneObjectRenderer renderer in renderers)
        {
            renderer.SetVisible(visible);
            renderer.model.SetModelVisileState(visible);
            renderer.model.current_state_index = visible ? PartState.Shown : PartState.Hidden;
        }
    }

    /// <summary>Only the part itself.</summary>
    public void SetSingleVisible(bool visible) => mainRenderer?.SetVisible(visible);

    private static IEnumerable<Model> Siblings(Model part)
    {
        IReadOnlyDictionary<string, Model>? known = part.CurrentModelView?.CurrentModelData
            ?? ModelControll.instance?.allModelData;
        // The model table is keyed with the prefix, the child list is not: prefix "A_" and child
        // "rib" look up "A_rib".
        string prefix = part.isPrefix ? part.prefix : "";
        foreach (string child in KevrSubmodeParentDefined.GetInstance(true)
            .GetChildModelListByParentName(part.parentModelName))
        {
            if (known?.GetValueOrDefault(prefix + child) is { IsGone: false } sibling)
            {
                yield return sibling;
            }
        }
    }
}
