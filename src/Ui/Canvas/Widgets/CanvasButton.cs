using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>Something to click.</summary>
public class CanvasButton : CanvasControl, ICanvasClick, ICanvasAnswer
{
    [field: NotCopied]
    public Listeners OnClick { get; } = new();

    public void Clicked(CanvasPointer pointer)
    {
        if (CanAnswer)
        {
            OnClick.Call();
        }
    }

    public void Submitted()
    {
        if (CanAnswer)
        {
            OnClick.Call();
        }
    }
}
