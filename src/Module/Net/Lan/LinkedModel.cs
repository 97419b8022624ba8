using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What a client on the local socket reaches of the model on the screen.</summary>
internal static class LinkedModel
{
    /// <summary>The layer menu of the open scene.</summary>
    public static RightMenu3D? Menu => View?.Functions.OfType<RightMenu3D>().FirstOrDefault();

    /// <summary>What moves with the model.</summary>
    public static SceneObject? Holder =>
        View?.ModelOperatorHandle?.modelParent ?? TouchController.root?.Children.FirstOrDefault();

    /// <summary>Whether there are parts at all: a client may ask before they have been loaded.</summary>
    public static bool Stands =>
        (View?.CurrentModelData.Count ?? 0) > 0 || (ModelControll.instance?.currentModelData.Count ?? 0) > 0;

    private static BaseModelView? View => SceneManagement.instance.getCurrentScene()?.modelViewList.FirstOrDefault();

    /// <summary>Tints the shown parts among these, or gives them back their looks; unknown names are skipped.</summary>
    public static Model[] SelectModels(IEnumerable<string> names, bool active)
    {
        var changed = new List<Model>();
        foreach (string name in names)
        {
            Model[] found = Find(name);
            if (found.Length == 0)
            {
                kelto_log.error_log($"not found: {name} when select");
            }

            foreach (Model part in found.Where(part => part.isActive).Except(changed))
            {
                part.BecomeNormal();
                changed.Add(part);
                if (active)
                {
                    part.BecomeRed(out _);
                }
            }
        }

        return [.. changed];
    }

    /// <summary>The part of this name, or the parts of the group.</summary>
    private static Model[] Find(string name) => FindPart(name) is { } part ? [part]
        : [.. (ResModelParentDefined.GetInstance().GetDefinitionByName(name)?.load_model_list.Split(',') ?? []).Select(FindPart).OfType<Model>()];

    private static Model? FindPart(string name) =>
        View?.CurrentModelData.GetValueOrDefault(name).Alive()
            ?? ModelControll.instance?.currentModelData.GetValueOrDefault(name).Alive();
}
