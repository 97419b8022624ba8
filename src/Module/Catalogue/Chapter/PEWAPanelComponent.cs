/*
 * Puts the records of meridians on the fixed buttons of a panel and marks the one whose time it
 * is. Update finds a button for each record by name, keeps the record in the button's DataB and
 * then asks MeridianHours for the current entries. Mark compares these with the kept records by
 * "app_id". Taps leave through OnItemClick, which the owner sets.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The twelve meridians, each with its button; that of the present double hour is marked.</summary>
[CustomGComponent("Chapter", "PEWAPanel")]
[CustomGComponent("GuanHuai_Chapter", "PEWAPanel")]
public sealed class PEWAPanelComponent : CustomGComponent
{
    [BindingPath]
    private readonly UiButton btn_all = null!;

    /// <summary>A meridian was tapped: its place, its record, its button.</summary>
    public Action<int, JsonObject, UiButton>? OnItemClick { get; set; }

    /// <summary>Records name the buttons on which they stand; a name without a button is passed over.</summary>
    public void Update(IReadOnlyList<JsonObject> childrenData)
    {
        IsVisible = true;
        // The place reported on a tap is an index into this array, not among all children; of
        // buttons with the same name the first is kept.
        UiButton[] buttons = [.. Children.OfType<UiButton>().DistinctBy(button => button.Name)];
        foreach (JsonObject record in childrenData)
        {
            int place = Array.FindIndex(buttons, button => button.Name == record.TextOf("struct_sort"));
            if (place >= 0)
            {
                Show(place, record, buttons[place]);
            }
        }

        MeridianHours.Ask(current =>
        {
            // The answer arrives through a callback, and the panel may have been disposed of by
            // then.
            if (!IsDisposed)
            {
                Mark(buttons, current);
            }
        });
    }

    public void Hide() => IsVisible = false;

    private void Show(int place, JsonObject record, UiButton button)
    {
        button.Text = record.TextOf("struct_name");
        button.Icon = record.TextOf("first_icon_url");
        button.DataB = record;
        // OnItemClick is read when the tap comes, so a handler set after Update is still found.
        button.OnClick.Set(() => OnItemClick?.Invoke(place, record, button));
    }

    private void Mark(UiButton[] buttons, JsonNode[] current)
    {
        foreach (JsonNode entry in current)
        {
            foreach (UiButton button in buttons)
            {
                if (button.DataB is not JsonObject record)
                {
                    continue;
                }

                bool isNow = record.TextOf("app_id") == entry.TextOf("app_id");
                // The 0 matters too: it takes the mark off a meridian whose hour has passed.
                button.SetControllerIndex("select", isNow ? 1 : 0);
                if (isNow)
                {
                    // The title comes from the hour's entry and is written only if a button holds
                    // the matching meridian.
                    btn_all.Text = entry.TextOf("title");
                }
            }
        }
    }
}
