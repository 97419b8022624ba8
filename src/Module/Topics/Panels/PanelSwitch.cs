using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A tile on a topic's panel that switches something: its selected look follows what the panel says.</summary>
public sealed class PanelSwitch(SceneObject tile)
{
    private readonly ThemeInitSprite theme = tile.GetOrAdd<ThemeInitSprite>();

    public CanvasButton Button { get; } = tile.Get<CanvasButton>()!;

    public bool IsShown
    {
        get => tile.IsOn;
        set => tile.IsOn = value;
    }

    public bool HasSelectedLook
    {
        get => theme.IsSelect;
        set => theme.SetSelectStateOnBtn(value);
    }

    public void LookLike(PanelSwitch other) => (IsShown, HasSelectedLook) = (other.IsShown, other.HasSelectedLook);
}
