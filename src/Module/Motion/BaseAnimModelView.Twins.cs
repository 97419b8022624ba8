/*
 * Swaps muscles for their twins from the template that collection_b names, as the last step after
 * loading. Each entry keeps its old key, so the collider baking that walks CurrentModelData
 * reaches the twin.
 */
namespace Kelto.Module;

/// <summary>Muscles that stand still make way for twins that come with the timeline.</summary>
public abstract partial class BaseAnimModelView
{
    private const string TwinPrefix = "jirou_rig_";
    private const string MuscleTemplate = "JR";

    private void ReplaceDyeJrList()
    {
        string own = _kevrNoun?.collection_b ?? "";
        if (own.Length == 0 || LoadTemplate.instance.FindTemplateInstance(own, this)?.Get<TemplateData>() is not { } template)
        {
            return;
        }

        HashSet<string> muscles = [.. KevrTemplateDefined.GetInstance().GetModelNames(MuscleTemplate)];
        // The twin of "SanJiaoJi_L_01" would be "jirou_rig_SanJiaoJi_L_01". Repeated names are
        // dropped, as ToDictionary throws on them.
        var twins = template.models.OfType<Model>()
            .Where(part => part.Object.Name.StartsWith(TwinPrefix, StringComparison.Ordinal) && muscles.Contains(part.Object.Name[TwinPrefix.Length..]))
            .DistinctBy(part => part.Object.Name).ToDictionary(part => part.Object.Name);
        foreach (string name in CurrentModelData.Keys.ToArray())
        {
            if (twins.TryGetValue(TwinPrefix + PublicTools.GetModelNameWithNoPrefix(name), out Model? twin))
            {
                // Hiding goes by name, so it comes before the swap; afterwards the name leads to
                // the twin.
                SetModelVisible(name, false);
                CurrentModelData[name] = twin;
                twin.CurrentModelView = this;
                twin.ApplyModel(ModelOperaType.Display);
            }
        }
    }
}
