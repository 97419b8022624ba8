/*
 * Shows the chosen actions in a dialog and lets the user take them out again. It works on the
 * caller's own list, so a removal here is seen there too, and onDelete then tells the caller which
 * action went.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The actions that were taken so far; each can be put back.</summary>
[CustomGComponent("CustomPlan", "SelectableDialog")]
public sealed class SelectableDialog : CustomGComponent
{
    [BindingPath]
    private readonly UiObject scrim = null!;

    [BindingPath]
    private readonly UiObject close = null!;

    [BindingPath]
    private readonly UiList list = null!;

    private List<JsonObject> actions = [];

    public Action<JsonObject>? onDelete { get; set; }

    public void setData(List<JsonObject> chosen)
    {
        // Keeps the list itself, not a copy. After changing it elsewhere, the caller has to call
        // this again to update the rows.
        actions = chosen;
        list.ItemCount = actions.Count;
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        scrim.OnClick.Set(() => IsVisible = false);
        close.OnClick.Set(() => IsVisible = false);
        list.ItemRenderer = (index, item) => Show(actions[index], (UiComponent)item);
    }

    private void Show(JsonObject action, UiComponent row)
    {
        row.GetChild("n4")!.Icon = action.TextOf("iconUrl");
        row.Write("n5", action.TextOf("animationName"));
        row.Write("n6", action.TextOf("bodyPart"));
        row.On("n10", () =>
        {
            // The action leaves the shared list and the rows are redrawn before onDelete runs, so
            // the handler finds the list up to date.
            actions.Remove(action);
            setData(actions);
            onDelete?.Invoke(action);
        });
    }
}
