using System.Text;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A row of filters; an open one shows its values below the row.</summary>
internal sealed class FilterBar
{
    private const string All = "全部";
    private readonly GDataList filters;
    private readonly GDataList values;
    private readonly UiController isOpen;
    private readonly Action<string> changed;
    private readonly Dictionary<JsonNode, string> chosen = [];
    private JsonArray nodes = [];
    private int open = -1;

    /// <param name="filters">Its rows are buttons that flip.</param>
    /// <param name="values">The values of the open filter.</param>
    /// <param name="isOpen">Shows the values on its page 1.</param>
    /// <param name="changed">Gets the filters as they go into an address.</param>
    public FilterBar(GDataList filters, GDataList values, UiController isOpen, Action<string> changed)
    {
        (this.filters, this.values, this.isOpen, this.changed) = (filters, values, isOpen, changed);
        filters.OnItemRenderer = (_, node, button) => ShowFilter((JsonNode)node!, (UiComponent)button);
        filters.OnItemClick = (index, _, button) => Open(((UiButton)button).IsSelected ? index : -1);
        values.OnItemRenderer = (_, value, chip) => chip.Text = (string)value!;
        values.OnItemClick = (_, value, _) => Choose((string)value!);
        filters.onSizeChanged.Add(Spread);
    }

    /// <summary>Every filter takes part in its order, also with an empty value.</summary>
    public string Suffix
    {
        get
        {
            var suffix = new StringBuilder();
            foreach (JsonNode node in nodes.OfType<JsonNode>())
            {
                suffix.Append($"&{node.TextOf("fyParam")}={Uri.EscapeDataString(chosen.GetValueOrDefault(node, "").Replace("\"", ""))}");
            }

            return suffix.ToString();
        }
    }

    public void Show(JsonArray found)
    {
        (nodes, open) = (found, -1);
        chosen.Clear();
        isOpen.SelectedIndex = 0;
        filters.Update(nodes);
        Spread();
    }

    private void ShowFilter(JsonNode node, UiComponent button)
    {
        bool isSet = chosen.TryGetValue(node, out string? value);
        button.Text = isSet ? value : node.TextOf("fyValue");
        button.SetControllerIndex("set", isSet ? 1 : 0);
    }

    private void Open(int index)
    {
        if (open >= 0 && open != index)
        {
            ((UiButton)filters.GetChildAt(open)).IsSelected = false;
        }

        open = index;
        isOpen.SelectedIndex = index < 0 ? 0 : 1;
        if (index >= 0 && nodes[index] is { } node)
        {
            string[] offered = [All, .. node.ListOf("children").Select(child => child.TextOf("fyValue"))];
            values.Update(offered);
            values.SelectAt(Math.Max(0, Array.IndexOf(offered, chosen.GetValueOrDefault(node, All))));
        }
    }

    private void Choose(string value)
    {
        JsonNode node = nodes[open]!;
        if (value == All)
        {
            chosen.Remove(node);
        }
        else
        {
            chosen[node] = value;
        }

        ShowFilter(node, (UiComponent)filters.GetChildAt(open));
        Open(-1);
        Spread();
        changed(Suffix);
    }

    /// <summary>The first filter stands at the left edge, the last one at the right.</summary>
    private void Spread()
    {
        UiList row = filters;
        if (row.ChildCount > 1)
        {
            float free = row.Width - row.MarginLeft - row.MarginRight - row.Children.Sum(static filter => filter.Width);
            row.ColumnGap = Math.Max(24, free / (row.ChildCount - 1));
            row.EnsureBoundsCorrect();
        }
    }
}
