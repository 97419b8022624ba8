/*
 * Builds the care mode's own tab, setting the top spacer's height once at construction and
 * answering InitData with a refresh of the drag area.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.GuanHuai;

/// <summary>The tab "我的".</summary>
[CustomGComponent("Mine(GuanHuai)", "mine")]
public sealed class MineFgui : CustomGComponent, IContentData
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly MineDragFgui _dragObject = null!;

    /// <summary>
    /// The data is not read; being called is itself the signal to refresh.
    /// </summary>
    public void InitData(JsonNode data) => _dragObject.Refresh();

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
    }
}
