using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>Something to click.</summary>
public class CanvasButton : CanvasControl, ICanvasClick, ICanvasAnswer
{
    private bool takesBackKey;

    [field: NotCopied]
    public Listeners OnClick { get; } = new();

    /// <summary>Closes what the user has opened, so the back key presses it while a finger could.</summary>
    public bool TakesBackKey
    {
        get => takesBackKey || Object.Get<CanvasPart>() is { Shown.TakesBackKey: true };
        set => takesBackKey = value;
    }

    /// <summary>Does what the panel's form is for.</summary>
    public bool TakesEnterKey => Object.Get<CanvasPart>() is { Shown.TakesEnterKey: true };

    /// <summary>What the button says: its component's title, or the first text on it.</summary>
    public string Text
    {
        get => Object.Get<CanvasPart>()?.Text ?? Object.GetBelow<CanvasText>(alsoOff: true)?.Text ?? "";
        set
        {
            if (Object.Get<CanvasPart>() is { } part)
            {
                part.Text = value;
            }
            else if (Object.GetBelow<CanvasText>(alsoOff: true) is { } text)
            {
                text.Text = value;
            }
        }
    }

    /// <summary>The same as it is read.</summary>
    public string ShownText => Object.Get<CanvasPart>()?.Shown.ShownText ?? Object.GetBelow<CanvasText>(alsoOff: true)?.ShownText ?? "";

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
