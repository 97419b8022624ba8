using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Several menus may ask for the same part; it is hidden when the last one lets it go.</summary>
public sealed partial class ModelControll
{
    /// <summary>Selected parts that no menu shows any more.</summary>
    public List<Model> orphanList { get; } = [];

    public void ChangeModelShowStateByName(string name, bool isShown)
    {
        if (currentModelData.GetValueOrDefault(name).Alive() is not { } part)
        {
            return;
        }

        part.showNum += isShown ? 1 : -1;
        if (isShown)
        {
            part.BecomeDisplay();
            part.BecomeNormal();
        }
        else
        {
            part.BecomeHide();
        }
    }

    public void ChangeModelShowStateByName(List<string> names, bool isShown)
    {
        foreach (string name in names)
        {
            if (currentModelData.GetValueOrDefault(GetModelNameAddPrefix(name)).Alive() is not { } part)
            {
                continue;
            }

            part.showNum += isShown ? 1 : -1;
            bool isSelected = selection_scene_model_name.Contains(part);
            if (isShown && !isSelected && !part.isActive)
            {
                part.BecomeDisplay();
            }
            else if (!isShown && part.showNum <= 0)
            {
                HideOrKeep(part, isSelected);
            }
        }
    }

    public void CheckorphanListState() => orphanList.RemoveAll(part => part.IsGone || !part.isActive);

    /// <summary>The name that a part has in this content: with the prefix under which it is registered.</summary>
    public string GetModelNameAddPrefix(string name)
    {
        string[] prefixes = Prefixes;
        return prefixes.Select(prefix => prefix + name).FirstOrDefault(currentModelData.ContainsKey)
            ?? prefixes.FirstOrDefault("") + name;
    }

    public string GetModelNameNoPrefix(string name) =>
        Prefixes.Aggregate(name, (rest, prefix) => rest.Replace(prefix, ""));

    /// <summary>The column also holds angles of old cameras, which are none.</summary>
    private static string[] Prefixes =>
        PublicData.instance.kevrNoun?.camParentRot is { } text && !text.Contains("(0.0, 0.0, 0.0)")
            ? text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            : [];

    private void HideOrKeep(Model part, bool isSelected)
    {
        if (!isSelected)
        {
            part.BecomeHide();
        }
        else if (!orphanList.Contains(part))
        {
            orphanList.Add(part);
        }
    }
}
