using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>Shows of all below only what lies inside this rectangle.</summary>
public sealed class CanvasClip : Component;
