using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The parts from which a panel makes its items.</summary>
public sealed class CreateItemData : Component
{
    public Place? Parent { get; set; }

    public SceneObject? Item { get; set; }

    public SceneObject? ItemChild { get; set; }

    public CanvasImage? ItemBg { get; set; }

    public CanvasImage? pic { get; set; }

    public CanvasText? Title { get; set; }

    /// <summary>The first item has a form of its own.</summary>
    public SceneObject? GetItemChild(int index) => index == 0 ? Item : ItemChild;
}
