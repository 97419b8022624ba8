/*
 * Keeps the distance between picture and pointer from the start of a drag and sets the position
 * from it at each move, held within limits. The model's handling is switched off when a drag
 * begins and on again when it ends, so both calls must come in pairs.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Moves a picture with the finger. A part of it always stays on the screen, and the model rests meanwhile.</summary>
public sealed class UIDrag : Component, ICanvasDrag
{
    /// <summary>
    /// The strip that stays visible, in pixels. Position is the top left corner with y upwards: on
    /// a screen of 1000 x 1000, a picture of 300 x 300 may have x from -100 to 800 and y from 200
    /// to 1100.
    /// </summary>
    private const float EdgeDistance = 200;

    private Vector2 m_offset;

    public ImportImageFunction? importImageFunction { get; set; }

    private CanvasRect m_rt => Object.Get<CanvasRect>()!;

    public void DragBegan(CanvasPointer pointer)
    {
        m_offset = new Vector2(Place.Position.X, Place.Position.Y) - pointer.Start;
        SetModelOperator(false);
        Dragged(pointer);
    }

    public void Dragged(CanvasPointer pointer)
    {
        Vector2 size = m_rt.Size;
        Vector2 at = pointer.Position + m_offset;
        Place.Position = new Vector3(
            Within(at.X, EdgeDistance - size.X, World.Screen.Width - EdgeDistance),
            Within(at.Y, EdgeDistance, World.Screen.Height + size.Y - EdgeDistance),
            0);
    }

    public void DragEnded(CanvasPointer pointer)
    {
        Dragged(pointer);
        SetModelOperator(true);
    }

    /// <summary>A screen smaller than its edges leaves the picture free.</summary>
    private static float Within(float value, float least, float most) => least < most ? Math.Clamp(value, least, most) : value;

    private void SetModelOperator(bool isOpen)
    {
        // The shared controller is used only without an owner; an owner whose view isn't an
        // AnatomyModelView changes nothing.
        if (importImageFunction is { } owner)
        {
            (owner.ModelView as AnatomyModelView)?.SetModelOperator(isOpen);
        }
        else
        {
            TouchController.instance.SetModelOperator(isOpen);
        }
    }
}
