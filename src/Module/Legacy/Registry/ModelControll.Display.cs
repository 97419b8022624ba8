/*
 * Changes how parts are shown: the selection, everything but the selection, or parts given by
 * name. HideOthers and FadeOthers note the active parts on the first call and work on the same
 * list on the next, so that parts hidden beforehand are left alone. Both spare what is selected at
 * the moment of the call. The toggles also set IsSelectionLock, which CheckSelection reads at the
 * next tap. EndToggles forgets these states when the view changes.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Hides and fades what is selected, or all others; each is a toggle.</summary>
public sealed partial class ModelControll
{
    /// <summary>What "hide others" found shown.</summary>
    private List<Model> TempDisplayModels { get; } = [];

    /// <summary>What "fade others" found shown.</summary>
    private List<Model> ActiveModels { get; } = [];

    public bool isHideOther { get; private set; }

    public bool isFadeOther { get; private set; }

    public void HideOthers()
    {
        IsSelectionLock = !IsSelectionLock;
        isHideOther = !isHideOther;
        if (isHideOther)
        {
            TempDisplayModels.Clear();
            // A part can count as active while its object is off in the tree; it is left out, or
            // the second call would display it.
            TempDisplayModels.AddRange(Living(currentModelData).Where(part => part.isActive && part.Object.IsOnInTree));
        }

        // With A, B and C shown and B selected, the first call hides A and C and the second shows
        // them again.
        SetModelsVisible(Others(TempDisplayModels), !isHideOther);
        if (!isHideOther)
        {
            TempDisplayModels.Clear();
        }
    }

    /// <summary>Forgets the toggle without showing anything.</summary>
    public void ResetHideOther()
    {
        // What the toggle hid stays hidden; the next HideOthers notes the shown parts anew.
        isHideOther = IsSelectionLock = false;
        TempDisplayModels.Clear();
    }

    public void FadeOthers()
    {
        // Filled only when empty, so the call that ends the fade works on the parts that the first
        // one found. EndToggles and ClearActiveModels empty it.
        if (ActiveModels.Count == 0)
        {
            ActiveModels.AddRange(Living(currentModelData).Where(part => part.isActive));
        }

        IsSelectionLock = !IsSelectionLock;
        isFadeOther = !isFadeOther;
        foreach (Model part in Others(ActiveModels))
        {
            if (isFadeOther)
            {
                part.BecomeTranslucent();
            }
            else
            {
                part.BecomeNormal();
            }
        }
    }

    /// <summary>Each selected part turns translucent or solid.</summary>
    public void Fade()
    {
        foreach (Model part in selection_scene_model_name)
        {
            // Read before the look changes: a solid part is about to turn translucent and sets the
            // lock, a translucent one clears it.
            IsSelectionLock = !part.isTranslucent;
            if (part.isTranslucent)
            {
                // Highlighted rather than normal, because the part is still selected.
                part.BecomeHight();
            }
            else
            {
                part.BecomeHightAndTranslucent();
            }
        }
    }

    /// <summary>Each selected part goes or comes back.</summary>
    public void OnChangeSelectedModelHiddenState()
    {
        foreach (Model part in selection_scene_model_name)
        {
            // Taken before the change as well: a part about to be hidden sets the lock.
            IsSelectionLock = part.isActive;
            SetSingleModelVisible(part, !part.isActive);
        }
    }

    /// <summary>The part without its siblings.</summary>
    public void SetSingleModelVisible(Model? part, bool isShown)
    {
        if (isShown)
        {
            // A null or removed part is passed over, unlike in SetModelVisible, which expects a
            // living one.
            part.Alive()?.BecomeSingleDisplay();
        }
        else
        {
            part.Alive()?.BecomeSingleHide();
        }
    }

    public void SetModelsSingleVisible(IEnumerable<object> parts, bool isShown)
    {
        // Nulls and objects of other types drop out here.
        foreach (Model part in parts.OfType<Model>())
        {
            SetSingleModelVisible(part, isShown);
        }
    }

    public void SetModelVisible(Model part, bool isShown)
    {
        if (isShown)
        {
            part.BecomeDisplay();
        }
        else
        {
            part.BecomeHide();
        }
    }

    public void SetModelsVisible(IEnumerable<Model> parts, bool isShown)
    {
        foreach (Model part in parts)
        {
            SetModelVisible(part, isShown);
        }
    }

    public void HideAllModel() => SetModelsVisible(Living(allModelData), false);

    /// <summary>
    /// True shows the part, in spite of the method's name; an unknown name does nothing.
    /// </summary>
    public void Hidemodel(string name, bool isShown) => ApplyOnModels([name], part => SetModelVisible(part, isShown));

    /// <summary>Shows a part translucent.</summary>
    public SceneObject? Fedamodel(string name)
    {
        if (allModelData.GetValueOrDefault(name).Alive() is not { } part)
        {
            return null;
        }

        part.Object.IsOn = true;
        part.BecomeDisplay();
        part.BecomeTranslucent();
        return part.Object;
    }

    public List<Model> ShowModelByNames(IEnumerable<string> names)
    {
        var shown = new List<Model>();
        ApplyOnModels(names, part =>
        {
            part.BecomeDisplay();
            shown.Add(part);
        });
        // ApplyOnModels has run to its end by now, so the list is complete: the parts found, in
        // the order of the names.
        return shown;
    }

    /// <summary>Names without a part are passed over.</summary>
    public void ApplyOnModels(IEnumerable<string> names, Action<Model> action)
    {
        foreach (Model part in names.Select(name => allModelData.GetValueOrDefault(name).Alive()).OfType<Model>())
        {
            action(part);
        }
    }

    /// <summary>Which names have no part, and which stand there twice.</summary>
    public (List<string> Missing, List<string> Repeated) CheckModelName(IReadOnlyList<string> names) => (
        [.. names.Where(name => allModelData.GetValueOrDefault(name).Alive() is null)],
        [.. names.CountBy(name => name).Where(name => name.Value > 1).Select(name => name.Key)]);

    /// <summary>Another view or another state of this one: what a toggle hid or faded is none of its business any more.</summary>
    internal void EndToggles()
    {
        ResetHideOther();
        // Isolation ends here too; with isISO false the next ISO call isolates afresh instead of
        // showing the old parts.
        isFadeOther = isISO = false;
        ActiveModels.Clear();
        hidiGOList.Clear();
        HideFadeController.Instance?.ToggledBack();
    }

    private IEnumerable<Model> Others(List<Model> parts)
    {
        HashSet<Model> selected = [.. selection_scene_model_name];
        // The array fixes the answer before the caller changes a part or clears the list.
        return parts.Where(part => !part.IsGone && !selected.Contains(part)).ToArray();
    }
}
