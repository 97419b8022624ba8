using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Moves from a panel's field to the next one with the tab key, and back with shift; the last leads to the first.</summary>
public sealed class ChangeInputFieldCursor : Component
{
    public enum Direction
    {
        vertical,
        horizontal,
    }

    public Direction direction { get; set; }

    public static CanvasControl GetNextSelectable(CanvasControl current, Vector3 dir) =>
        current.FindNext(dir) ?? Develop.FindLoopSelectable(current, -dir);

    protected override void FrameTick()
    {
        InputState input = World.Input;
        if (!input.WasKeyPressed(Key.Tab) || Object.Get<CanvasInput>() is not { HasFocus: true } current)
        {
            return;
        }

        Vector3 way = direction == Direction.horizontal ? -Vector3.UnitX : Vector3.UnitY;
        way *= input.IsShiftHeld ? 1 : -1;
        if (GetNextSelectable(current, way) is CanvasInput next)
        {
            Run(Routines.NextFrame(next.Select)); // another field with this class must not pass the focus on
        }
    }
}
