/*
 * Fills a drop-down with names and opens it after a short delay. CreateDropData stores the
 * callback and the options, ShowValue opens the list, and ExcuteClickEvent hands the chosen text
 * to the callback. Without a drop-down all three do nothing.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A titled drop-down that opens its list by itself.</summary>
public sealed class CreateToggleGroup : Component
{
    private const float ListHeight = 800;

    public UIDropdown? dropDown { get; set; }

    public Action<string>? OnClickItem { get; set; }

    public CanvasText? TitleText { get; set; }

    public void CreateDropData(string title, List<string> itemNames, Action<string> onClickItem)
    {
        if (dropDown is not { } list)
        {
            return;
        }

        if (TitleText is not null)
        {
            TitleText.Text = title;
        }

        OnClickItem = onClickItem;
        list.options.Clear();
        // A list still open would show the former options, so it goes before the new ones are
        // added.
        list.m_Dropdown.Alive()?.DestroyNow();
        list.AddOptions(itemNames);
        list.onPointerClick = () => list.m_Dropdown.Alive()?.Get<CanvasRect>()?.SetHeight(ListHeight);
        After(0.5f, ShowValue);
    }

    public void ShowValue()
    {
        if (dropDown is { } list)
        {
            list.Show();
            list.value = -1;
            // Opening from code involves no pointer, so the handler that sets the list's height is
            // called by hand.
            list.onPointerClick?.Invoke();
            Log.Error($"dropDown.value----:{list.value}");
        }
    }

    public void ExcuteClickEvent()
    {
        if (dropDown is { } list)
        {
            Log.Error($"dropDown.value:{list.value}");
            // The value must be a valid place in the options: 1 passes on the second text, and a
            // null text becomes an empty one.
            OnClickItem?.Invoke(list.options[list.value].text ?? "");
        }
    }
}
