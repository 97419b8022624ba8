using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The older canvas of trapped nerves: a menu of nerves, one of the places where they are trapped, and the skin.</summary>
public sealed class CanvasSJKYEntity : OlderTopicCanvas
{
    /// <summary>The menu of places, and the switch of the skin.</summary>
    public SceneObject[] kyUI { get; private set; } = [];

    public NameMenu sjUI { get; private set; } = null!;

    public NameMenu kyMenu { get; private set; } = null!;

    /// <summary>Its selected look follows the skin.</summary>
    public PanelSwitch skinImage { get; private set; } = null!;

    protected override void Created()
    {
        sjUI = new NameMenu(Object.Find("Nerves")!);
        kyMenu = new NameMenu(Object.Find("Places")!);
        kyUI = [Object.Find("Places")!, Object.Find("Skin")!];
        skinImage = new PanelSwitch(Object.Find("Skin/Switch")!);
    }
}
