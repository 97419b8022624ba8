/*
 * Holds the tab's frame: it fits the top bar to the screen and passes its data on to the draggable
 * content.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The tab "我的".</summary>
[CustomGComponent("Mine(KF)", "mine")]
public sealed class MinePageFgui : CustomGComponent, IContentData
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiObject _dragGObject = null!;

    /// <summary>
    /// Content that doesn't implement IContentData gets nothing, without an error.
    /// </summary>
    public void InitData(JsonNode data) => (_dragGObject as IContentData)?.InitData(data);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
    }
}
