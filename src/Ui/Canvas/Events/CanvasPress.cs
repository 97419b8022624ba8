/*
 * Turns the course of one finger into calls on the objects chosen when it went down. Begin must
 * come first, then Follow for movement, and End once at the finish. The three targets can be
 * different objects, and a drag that starts on another object than the pressed one ends the press
 * early.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>One press on a panel, from the first touch to the release: a click, or a drag.</summary>
internal sealed class CanvasPress(CanvasPointer pointer)
{
    private SceneObject? pressed;
    private SceneObject? dragged;

    public SceneObject? ClickTarget { get; private set; }

    public bool IsDragged { get; private set; }

    public void Begin(SceneObject? pressTarget, SceneObject? clickTarget, SceneObject? dragTarget)
    {
        pressed = pressTarget;
        ClickTarget = clickTarget;
        dragged = dragTarget;
        CanvasEvents.Tell<ICanvasPress>(pressed, part => part.Pressed(pointer));
    }

    public void Follow(Vector2 position, bool hasMoved)
    {
        // The step is taken from the old position, so it must be computed before that is
        // overwritten.
        pointer.Move = position - pointer.Position;
        pointer.Position = position;
        if (dragged.Alive() is null || (!IsDragged && !hasMoved))
        {
            return;
        }

        if (!IsDragged)
        {
            IsDragged = true;
            CanvasEvents.Tell<ICanvasDrag>(dragged, part => part.DragBegan(pointer));
            // When both are the same object, it hears of the release only in End.
            if (pressed != dragged)
            {
                LetGo();
            }
        }

        CanvasEvents.Tell<ICanvasDrag>(dragged, part => part.Dragged(pointer));
    }

    public void End(bool isClick)
    {
        LetGo();
        if (isClick)
        {
            CanvasEvents.Tell<ICanvasClick>(ClickTarget, part => part.Clicked(pointer));
        }

        if (IsDragged)
        {
            CanvasEvents.Tell<ICanvasDrag>(dragged, part => part.DragEnded(pointer));
        }
    }

    private void LetGo()
    {
        CanvasEvents.Tell<ICanvasPress>(pressed, part => part.Released(pointer));
        // Forgetting the object keeps End from reporting a second release after a drag has already
        // let go.
        pressed = null;
    }
}
