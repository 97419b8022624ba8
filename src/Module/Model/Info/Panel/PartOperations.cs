using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What can be done to the selected parts: hide and fade, show them alone, select several.</summary>
internal sealed class PartOperations
{
    private readonly BaseModelFunction panel;
    private readonly UIGcomponentAgent agent;
    private readonly OperationButtons toggles;
    private readonly SelectedParts selected;

    public PartOperations(BaseModelFunction panel, UIGcomponentAgent agent)
    {
        (this.panel, this.agent) = (panel, agent);
        toggles = new OperationButtons(agent, Page, Operate, key => Count!(key));
        selected = new SelectedParts(
            (UiList)((UiComponent)Page.GetChild("MultiPanel")!).GetChild("multiList")!,
            name => Tell(SceneMessageCMD.RemoveMultiSelect, name));
        toggles.Bind();
        Bind("solo", _ => ShowAlone());
        Bind("multi", context => TapMulti(context.ClickCount));
    }

    /// <summary>Counts the use of a button.</summary>
    public required Action<BuryKey> Count { get; init; }

    /// <summary>The records of the parts that the panel tells about; the list of several begins with them.</summary>
    public required Func<IEnumerable<JsonObject>> Shown { get; init; }

    /// <summary>One part is left of several: the panel tells about it again.</summary>
    public required Action<string> TellAbout { get; init; }

    public bool IsMulti => MultiButton is { IsSelected: true };

    private UiComponent Page => agent.TargetPanel;

    private UiButton? MultiButton => Page.GetChild("multi") as UiButton;

    /// <summary>Shows what is done to the selected parts.</summary>
    public void Follow(SelectManagerState state) => toggles.Follow(state);

    /// <summary>Lists the parts that are selected together.</summary>
    public void Follow(List<string> names) =>
        selected.Follow(names, name => panel.ModelView.RecordOf(name)?.TextOf("Chinese"));

    public void FadeOthers()
    {
        toggles.MarkFadeOthers();
        Operate(KeltoSelectType.TransparentOthers);
    }

    /// <summary>The button says whether several parts can be selected, also after undo and redo.</summary>
    public void ShowMulti(bool isMulti)
    {
        MultiButton?.IsSelected = isMulti;
        agent.SetBtnState(MultiButton, isMulti);
    }

    public void Reset()
    {
        ShowMulti(false);
        toggles.Reset();
    }

    private void Bind(string name, Action<UiEventContext> action)
    {
        if (Page.GetChild(name) is { } button)
        {
            button.Data = "GP:Normal-Select";
            button.OnClick.Set(action);
        }
    }

    private void Tell(SceneMessageCMD command, object what) =>
        panel.SendMessageInModelView(panel.ModelView.Id, command, what);

    private void Operate(KeltoSelectType operation) => Tell(SceneMessageCMD.SelectionModelOperator, operation);

    private void ShowAlone()
    {
        if (new PanelScenes(panel).OpenSelection())
        {
            Count(BuryKey.num_engine_rn_menu_singleShow);
        }
    }

    private void TapMulti(int clicks)
    {
        UiButton button = MultiButton!;
        if (clicks != 1)
        {
            button.IsSelected = !button.IsSelected; // the second click flipped it, but means nothing
        }
        else
        {
            Tell(SceneMessageCMD.SetMultiSelectionMode, button.IsSelected);
            string? only = selected.Clear();
            if (button.IsSelected)
            {
                Shown().ToList().ForEach(record => selected.Add(record.TextOf("ModelName"), record.TextOf("Chinese")));
            }
            else if (only is not null)
            {
                TellAbout(only);
            }

            agent.SetBtnState(button, button.IsSelected);
        }

        Count(BuryKey.num_engine_rn_menu_multiple);
    }
}
