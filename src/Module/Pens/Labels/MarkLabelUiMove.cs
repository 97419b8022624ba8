using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Lets a finger move a card. From then on it stays where it was put, and no column moves it.</summary>
public sealed class MarkLabelUiMove : Component, ICanvasDrag
{
    private Vector2 _offset;

    private MarkLabelItem Label => Object.Parent!.Get<MarkLabelItem>()!;

    public void DragBegan(CanvasPointer pointer)
    {
        if (!Label.labelFunction.IsAnswering)
        {
            return; // on a slide that plays
        }

        _offset = Label.CardPlace - pointer.Start;
        Label.labelFunction.IsDragLabel = true;
        Label.labelFunction.RemoveSortFromList(Label);
        Label.Object.SiblingIndex = int.MaxValue;
    }

    public void Dragged(CanvasPointer pointer)
    {
        BaseLabelFunction function = Label.labelFunction;
        if (function.IsDragLabel)
        {
            Label.CardPlace = function.Room.Clamp(pointer.Position + _offset, Label.CardSize);
            function.UpdateMarkLabelLine(Label);
        }
    }

    public void DragEnded(CanvasPointer pointer) => Label.labelFunction.IsDragLabel = false;
}
