/*
 * Lists the options of one attribute and lets the user choose among them. The choice is stored in
 * the options themselves, under "selected", so the node given to data is changed in place. Choose
 * applies the rule for one or several, then Refresh redraws the rows and fits the height; Selected
 * reads the result back.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The options of one attribute of plans; some attributes take several.</summary>
[CustomGComponent("CustomPlan", "SelectList")]
public sealed class SelectList : CustomGComponent
{
    /// <summary>
    /// These values are written into the data and also serve as the index of the row's "selectVC"
    /// controller, so the two must stay in step.
    /// </summary>
    private const int Chosen = 0;
    private const int NotChosen = 1;

    [BindingPath]
    private readonly UiObject title = null!;

    [BindingPath]
    private readonly UiObject subTitle = null!;

    [BindingPath]
    private readonly UiList list = null!;

    private JsonNode? listData;

    /// <summary>An attribute with its options.</summary>
    public JsonNode? data
    {
        get => listData;
        set
        {
            // Must come first, since TakesSeveral and Options read it.
            listData = value;
            title.Text = value.TextOf("label");
            subTitle.IsVisible = TakesSeveral;
            Refresh();
        }
    }

    /// <summary>
    /// Clones the options because a JsonNode can't be in two arrays at once; changes to the result
    /// don't reach the list.
    /// </summary>
    public JsonArray Selected => new([.. Options.Where(IsChosen).Select(option => option?.DeepClone())]);

    private bool TakesSeveral => listData.TextOf("labelValue") is "pose" or "equip";

    private JsonArray Options => listData.ListOf("children");

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        list.ItemRenderer = (index, row) =>
        {
            JsonNode? option = Options[index];
            ((UiComponent)row).Write("text", option.TextOf("value"));
            ((UiComponent)row).SetControllerIndex("selectVC", option.NumberOf("selected"));
            row.OnClick.Set(() => Choose(option));
        };
    }

    private static bool IsChosen(JsonNode? option) => option.NumberOf("selected") == Chosen;

    private void Choose(JsonNode? chosen)
    {
        foreach (JsonObject option in Options.OfType<JsonObject>())
        {
            if (ReferenceEquals(option, chosen))
            {
                // With several allowed, a press toggles this option and leaves the others alone.
                // Otherwise it stays chosen even when pressed again, and the rest are cleared.
                option["selected"] = TakesSeveral && IsChosen(option) ? NotChosen : Chosen;
            }
            else if (!TakesSeveral)
            {
                option["selected"] = NotChosen;
            }
        }

        Refresh();
    }

    private void Refresh()
    {
        list.ItemCount = Options.Count;
        list.ResizeToFit();
        // Must follow the resizing: a list at 60 that grew to 200 makes the component 260 high.
        Height = list.Y + list.Height;
    }
}
