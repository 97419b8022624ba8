using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A row of the tree of layers.</summary>
internal static class LayerOperateItem
{
    private const float Indent = 56;
    private const float FirstColumn = 32;
    private const float NameAfterToggle = 80;

    public static void Fill(UiButton row, LayerInfo node, LayerPanel panel)
    {
        UiObject toggle = row.GetChild("ExpendToggle")!;
        UiObject name = row.GetChild("title")!;
        toggle.X = FirstColumn + (Indent * (node.parentNum - 1));
        name.X = toggle.X + NameAfterToggle;
        name.Text = node.Title;
        var tick = (UiButton)row.GetChild("ShowToggle")!;
        row.IsSelected = tick.IsSelected = node.isSelected;
        row.SetControllerIndex("state", (int)node.state);
        row.SetControllerIndex("expand", node.isLeafNode ? 0 : node.isExpend ? 2 : 1);
        row.OnClick.Set(() => panel.SelectEvent(node));
        Bind(toggle, () => panel.Expand(node, !node.isExpend));
        Bind(tick, () => panel.OnChangeNextState(node));
    }

    /// <summary>A touch on a button of the row isn't one on the row.</summary>
    private static void Bind(UiObject button, Action action) => button.OnClick.Set(context =>
    {
        context.StopPropagation();
        action();
    });
}
