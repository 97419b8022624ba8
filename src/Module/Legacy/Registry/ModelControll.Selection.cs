using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// What is selected: one part with its siblings, or in multi-selection several. The list is made once; whoever reads it
/// sees every change.
/// </summary>
public sealed partial class ModelControll
{
    /// <summary>The selection, in the order in which parts joined.</summary>
    public List<Model> selection_scene_model_name { get; } = [];

    public bool is_multi_Mode { get; set; }

    /// <summary>The selection is hidden or faded, or all others are: the next tap in multi-selection begins a new one.</summary>
    public bool IsSelectionLock { get; set; }

    /// <summary>The host has added parts to the selection.</summary>
    public bool searchMulState { get; set; }

    /// <summary>What is picked is hidden at once.</summary>
    public bool isHideChoose { get; set; }

    /// <summary>What was found or tapped together in multi-selection.</summary>
    public List<List<Model>> mulModelList { get; } = [];

    /// <summary>The part chosen last.</summary>
    public Model? currModel { get; set; }

    /// <summary>Switches between one part and several; the left menu makes way in most content.</summary>
    public bool Multi_Selection
    {
        set
        {
            is_multi_Mode = value;
            string noun = PublicData.instance.kevrNoun?.nounNo ?? "";
            if (noun != "KEVR0001" && !noun.Contains("QUYU00") && UIFunction.instance?.leftMenuButton.Alive() is { } button)
            {
                button.IsOn = !value;
            }
        }
    }

    public void ChooseModel(Model part)
    {
        List<Model> siblings = RelationModelChoose(part);
        currModel = part;
        if (is_multi_Mode ? IsToggled(part, siblings) : IsPutDown(part))
        {
            return;
        }

        Join(siblings);
        part.BecomeDisplay();
        part.BecomeHight();
        TouchController.instance.SetChangeRotateCenter(part);
    }

    /// <summary>What a tap picked; the answer is its row in the table of parts.</summary>
    public SubmodelDefinition? ChooseModel(SceneObject picked)
    {
        if (picked.Get<Model>() is not { } part)
        {
            return null;
        }

        ChooseModel(part);
        if (isHideChoose)
        {
            Log.Info("速隐藏 模型 " + NameOf(part));
            UIFunction.instance?.hide();
        }

        return SubmodelDefined.GetInstance().GetDefByName(NameOf(part));
    }

    /// <summary>The same without siblings and without a new centre of rotation.</summary>
    public void ChooseModelNoSetRotate(Model part)
    {
        if (!is_multi_Mode && selection_scene_model_name.Count > 0)
        {
            if (selection_scene_model_name.Contains(part))
            {
                part.BecomeNormal();
            }
            else
            {
                CancleSelect();
            }
        }

        if (selection_scene_model_name.Remove(part))
        {
            part.BecomeNormal();
            return;
        }

        selection_scene_model_name.Add(part);
        part.BecomeDisplay();
        part.BecomeHight();
    }

    public Model? ChooseModelnoSetRotate(SceneObject picked)
    {
        if (picked.Get<Model>() is not { } part)
        {
            return null;
        }

        ChooseModelNoSetRotate(part);
        return SubmodelDefined.GetInstance().GetDefByName(NameOf(part)) is null ? null : part;
    }

    /// <summary>The registered parts of the model that a part belongs to; a part of its own stands alone.</summary>
    public List<Model> RelationModelChoose(Model part) => part.isIndependent
        ? [part]
        : [.. KevrSubmodeParentDefined.GetInstance().GetChildModelListByParentName(part.parentModelName)
            .Select(name => allModelData.GetValueOrDefault(name).Alive()).OfType<Model>()];

    public void CancleSelect()
    {
        RecordPanelController.Record(() => new RecordItem { type = ActionType.cancleSelect });
        CancelHighOnSelectionList();
        TouchController.instance.SetChangeRotateCenter(null);
        mulModelList.Clear();
        searchMulState = false;
    }

    /// <summary>Translucent parts keep their look.</summary>
    public void CancelHighOnSelectionList()
    {
        Guard.Each(selection_scene_model_name.Where(part => !part.IsGone && !part.isTranslucent), part => part.BecomeNormal());
        selection_scene_model_name.Clear();
    }

    public void ClearActiveModels()
    {
        ActiveModels.Clear();
        CancelHighOnSelectionList();
    }

    /// <summary>The first step of every tap on a part.</summary>
    public void CheckSelection()
    {
        if (IsSelectionLock && is_multi_Mode)
        {
            TellRemoved(selection_scene_model_name);
            CancelHighOnSelectionList();
            IsSelectionLock = false;
        }
    }

    public Model? getLastChoose() => selection_scene_model_name.LastOrDefault();

    private void Join(IEnumerable<Model> parts) =>
        selection_scene_model_name.AddRange(parts.Where(part => !selection_scene_model_name.Contains(part)));

    /// <summary>In multi-selection a tap on a selected part lights it up or lets it go.</summary>
    private bool IsToggled(Model part, List<Model> siblings)
    {
        if (SceneManagement.instance.LayerMenuState != "1")
        {
            DissolveGroupsOf(part);
        }

        if (!selection_scene_model_name.Contains(part))
        {
            return false;
        }

        if (!part.isSeleted)
        {
            part.BecomeDisplay();
            part.BecomeHight();
            return true;
        }

        part.BecomeNormal();
        if (!siblings.Exists(sibling => sibling.isSeleted))
        {
            selection_scene_model_name.RemoveAll(siblings.Contains);
        }

        return true;
    }

    /// <summary>Parts that were found together are let go together once one of them is tapped.</summary>
    private void DissolveGroupsOf(Model part)
    {
        foreach (List<Model> group in mulModelList.Where(group => group.Count > 1 && group.Contains(part)))
        {
            foreach (Model member in group)
            {
                member.BecomeNormal();
                selection_scene_model_name.Remove(member);
            }

            TellRemoved(group);
        }
    }

    private void TellRemoved(List<Model> parts) => EngineMessageManager.SendMessageToRn(
        SceneInnerMessage.removeMutiChooseElements, PartNotice.OfNames(string.Join(',', parts.Select(NameOf))));

    /// <summary>One part makes way for the next. One that still shines through its translucency is put down by its tap.</summary>
    private bool IsPutDown(Model part)
    {
        if (selection_scene_model_name.Count == 0)
        {
            return false;
        }

        if (ModelSearch.IsLayerSelected)
        {
            CancleSelect();
        }
        else
        {
            CancelHighOnSelectionList();
        }

        if (!part.isSeleted)
        {
            return false;
        }

        part.BecomeNormal();
        selection_scene_model_name.Clear();
        TouchController.instance.SetChangeRotateCenter(null);
        return true;
    }
}
