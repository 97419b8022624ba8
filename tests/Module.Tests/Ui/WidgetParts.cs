/*
 * Builds the bare objects that widget tests need and plays a drag without real input. Panel gives
 * a surface, Part puts a sized and placed rectangle below a parent, and Drag hands a frame handle
 * a pointer at the wanted position.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

/// <summary>Panels made by hand, to try single widgets on.</summary>
internal static class WidgetParts
{
    public static SceneObject Panel()
    {
        var panel = new SceneObject("panel");
        panel.Add<CanvasSurface>();
        return panel;
    }

    public static CanvasRect Part(string name, SceneObject parent, Vector2 size, Vector2 place)
    {
        CanvasRect part = new SceneObject(name, parent).Add<CanvasRect>();
        part.SetSize(size);
        part.AnchoredPosition = place;
        return part;
    }

    public static void Drag(FrameHandle handle, Vector2 to)
    {
        var pointer = new CanvasPointer();
        // Reflection sets Position even where its setter is not public.
        typeof(CanvasPointer).GetProperty(nameof(CanvasPointer.Position))!.SetValue(pointer, to);
        handle.Dragged(pointer);
    }
}
