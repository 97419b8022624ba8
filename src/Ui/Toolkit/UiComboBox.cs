namespace Kelto.Ui.Toolkit;

/// <summary>A button that opens a list of choices below it. The list comes from the layout's "dropdown" component.</summary>
public class UiComboBox : UiButton
{
    private string[] items = [];
    private int selectedIndex = -1;
    private UiComponent? dropdown;

    public string[] Items
    {
        get => items;
        set
        {
            items = value;
            SelectedIndex = items.Length == 0 ? -1 : Math.Clamp(selectedIndex, 0, items.Length - 1);
        }
    }

    /// <summary>What the choices stand for, in the order of the items.</summary>
    public string[] Values { get; set; } = [];

    /// <summary>The address of the opened part; it holds a list named "list".</summary>
    public string DropdownUrl { get; set; } = "ui://Common/Choices";

    public int VisibleItemCount { get; set; } = 8;

    /// <summary>Set by code it raises no event.</summary>
    public int SelectedIndex
    {
        get => selectedIndex;
        set
        {
            selectedIndex = value < items.Length ? value : -1;
            Text = selectedIndex >= 0 ? items[selectedIndex] : "";
        }
    }

    public string Value
    {
        get => selectedIndex >= 0 && selectedIndex < Values.Length ? Values[selectedIndex] : "";
        set => SelectedIndex = Array.IndexOf(Values, value);
    }

    public override void Dispose()
    {
        dropdown?.Dispose();
        base.Dispose();
    }

    internal override void Tapped(UiEventContext context)
    {
        base.Tapped(context);
        dropdown ??= UiPackage.Create(DropdownUrl) as UiComponent;
        if (dropdown?.GetChild("list") is UiList list)
        {
            dropdown.Width = Width;
            list.ItemRenderer = (index, row) => row.Text = items[index];
            list.ItemCount = items.Length;
            list.ResizeToFit(VisibleItemCount);
            list.OnClickItem.Set((UiEventContext choice) => Choose(list.GetChildIndex((UiObject)choice.Data!)));
            Root?.TogglePopup(dropdown, this);
        }
    }

    private void Choose(int index)
    {
        Root?.HidePopup(dropdown);
        if (index != selectedIndex)
        {
            SelectedIndex = index;
            FireKnown("changed");
        }
    }
}
