/*
 * Applies show, hide, fade, highlight, dye and cursor operations to parts found by name in
 * CurrentModelData. The setters turn a flag or a code into a ModelOperaType and pass it to
 * ApplyModel(string, ModelOperaType), one name at a time, directly or through ApplyModels. Because
 * that method is virtual, an override in a subclass also takes effect for the setters built on it.
 */
namespace Kelto.Module;

/// <summary>Operations on parts by name; names that the view doesn't hold are passed over.</summary>
public partial class AnatomyModelView
{
    public virtual void ApplyModel(string name, ModelOperaType operation)
    {
        // Display and Hide alone respect the ignore list; a listed part can still be dyed, faded
        // or highlighted. A null list holds nothing back.
        bool isManagedElsewhere = operation is ModelOperaType.Display or ModelOperaType.Hide
            && IgnoreOperaModelNameList?.Contains(name) == true;
        if (!isManagedElsewhere && CurrentModelData.TryGetValue(name, out Model? part) && !part.IsGone)
        {
            part.ApplyModel(operation);
        }
    }

    public void ApplyModels(IReadOnlyList<string> names, ModelOperaType operation)
    {
        for (int i = 0; i < names.Count; i++)
        {
            ApplyModel(names[i], operation);
        }
    }

    /// <summary>
    /// The action gets the part itself, so neither the ignore list nor an override of ApplyModel
    /// has a say here.
    /// </summary>
    public void ApplyModels(IEnumerable<string> names, Action<Model> action)
    {
        foreach (string name in names)
        {
            if (CurrentModelData.GetValueOrDefault(name) is { IsGone: false } part)
            {
                action(part);
            }
        }
    }

    public void ApplyModel(string name, int code)
    {
        ModelOperaType? operation = code switch
        {
            PartState.Hidden => ModelOperaType.Hide,
            PartState.Translucent => ModelOperaType.Transparent,
            PartState.Highlighted => ModelOperaType.Highlight,
            PartState.Shown => ModelOperaType.Display,
            _ => null,
        };
        // A code outside the four states leaves the part untouched.
        if (operation is { } known)
        {
            ApplyModel(name, known);
        }
    }

    public void SetModelVisible(string name, bool isVisible) => SetModelsVisible([name], isVisible);

    public void SetModelsVisible(IReadOnlyList<string> names, bool isVisible) =>
        ApplyModels(names, isVisible ? ModelOperaType.Display : ModelOperaType.Hide);

    public void SetModelSelected(string name, bool isSelected) => SetModelsSelected([name], isSelected);

    public void SetModelsSelected(IReadOnlyList<string> names, bool isSelected) =>
        ApplyModels(names, isSelected ? ModelOperaType.Highlight : ModelOperaType.CancelHighlight);

    public void SetModelTrans(string name, bool isTransparent) => SetModelsTrans([name], isTransparent);

    public void SetModelsTrans(IReadOnlyList<string> names, bool isTransparent) =>
        ApplyModels(names, isTransparent ? ModelOperaType.Transparent : ModelOperaType.CancelTansparent);

    public void SetModelDye(string name, string dye) => SetModelsDye([name], dye);

    /// <summary>
    /// Unlike an unknown state code, an unmatched dye still acts: the parts get Normal. Case
    /// counts, so "jk" gives Normal too.
    /// </summary>
    public void SetModelsDye(IReadOnlyList<string> names, string dye) => ApplyModels(names, dye switch
    {
        "JK" => ModelOperaType.DyeJk,
        "YD" => ModelOperaType.DyeYd,
        "WD" => ModelOperaType.DyeWd,
        "XT" => ModelOperaType.DyeXt,
        "YC" => ModelOperaType.DyeYc,
        "SD" => ModelOperaType.DyeSd,
        _ => ModelOperaType.Normal,
    });

    public void SetModelCusorOver(string name, bool isOver) =>
        ApplyModel(name, isOver ? ModelOperaType.OverCursor : ModelOperaType.CancelOverCursor);

    /// <summary>
    /// The keys are copied to a list first, so the dictionary isn't being enumerated while parts
    /// change.
    /// </summary>
    public void HideAllModels() => SetModelsVisible([.. CurrentModelData.Keys], false);

    /// <summary>
    /// An empty name means that no part is under the cursor. Going from "a" to "b" cancels a, then
    /// marks b. The cancel has to come first: when the same name arrives twice, the part must end
    /// up marked.
    /// </summary>
    private void CursorOverProcess(string name)
    {
        if (CursorOverModel.Length > 0)
        {
            SetModelCusorOver(CursorOverModel, false);
        }

        if (name.Length > 0)
        {
            SetModelCusorOver(name, true);
        }

        CursorOverModel = name;
    }
}
