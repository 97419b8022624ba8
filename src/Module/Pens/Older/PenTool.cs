namespace Kelto.Module;

/// <summary>The pens' button on the older canvas.</summary>
internal static class PenTool
{
    [CanvasTool("Brush")]
    internal static void Open() => CanvasDrawLineEntity.Open();
}
