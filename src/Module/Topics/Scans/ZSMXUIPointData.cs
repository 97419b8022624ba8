using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

public enum ZSMXUIPointState
{
    /// <summary>Shown unless the model covers it.</summary>
    Display,

    Hide,

    /// <summary>Shown alone, unless the model covers it.</summary>
    ISO,
}

/// <summary>The icon of a mark.</summary>
/// <param name="point">Its object on the panel.</param>
/// <param name="mark">The point on the model.</param>
public sealed class ZSMXUIPointData(SceneObject point, SceneObject mark)
{
    public SceneObject point { get; } = point;

    public SceneObject mark { get; } = mark;

    public ZSMXUIPointState pointState { get; private set; }

    public PanelSwitch Button { get; } = new(point.Children[0]);

    public CanvasRect Rect { get; } = point.Get<CanvasRect>()!;

    public void Become(ZSMXUIPointState state)
    {
        pointState = state;
        point.IsOn = state != ZSMXUIPointState.Hide;
    }
}
