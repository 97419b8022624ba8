namespace Kelto.Ui.Canvas;

/// <summary>Hears of presses on its object or below it.</summary>
public interface ICanvasPress
{
    void Pressed(CanvasPointer pointer);

    /// <summary>The finger is lifted, wherever it is, or the press has become a drag of something else.</summary>
    void Released(CanvasPointer pointer)
    {
    }
}

/// <summary>Hears of clicks: pressed and released on the same object.</summary>
public interface ICanvasClick
{
    void Clicked(CanvasPointer pointer);
}

/// <summary>Hears of the mouse that comes over its object and leaves it.</summary>
public interface ICanvasHover
{
    void Entered(CanvasPointer pointer);

    void Left(CanvasPointer pointer)
    {
    }
}

/// <summary>Takes drags that begin on its object or below it.</summary>
public interface ICanvasDrag
{
    void DragBegan(CanvasPointer pointer)
    {
    }

    void Dragged(CanvasPointer pointer);

    void DragEnded(CanvasPointer pointer)
    {
    }
}

/// <summary>Scrolls with the wheel.</summary>
public interface ICanvasWheel
{
    void Wheeled(float turns);
}

/// <summary>Hears when its object gets and loses the focus.</summary>
public interface ICanvasFocus
{
    void Selected();

    void Deselected()
    {
    }
}

/// <summary>Answers the Enter and Escape keys while its object has the focus.</summary>
public interface ICanvasAnswer
{
    void Submitted()
    {
    }

    void Cancelled()
    {
    }
}
