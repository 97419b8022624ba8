using System.Numerics;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

public static class Develop
{
    /// <summary>The last control that can be reached in a direction; the cursor wraps to it from the end of a form.</summary>
    public static CanvasControl FindLoopSelectable(CanvasControl current, Vector3 direction)
    {
        var passed = new HashSet<CanvasControl>();
        while (passed.Add(current) && current.FindNext(direction) is { } next)
        {
            current = next;
        }

        return current;
    }
}
