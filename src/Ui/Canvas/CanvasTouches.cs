using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>Lets the widgets of its surface take touches while it is on. A surface without it is only looked at.</summary>
public sealed class CanvasTouches : Component;
