/*
 * Ties the buttons of the pen bar to the drawing and to the canvas of the view, and marks those
 * that fit the drawing's state. BaseAwake collects and binds the buttons by name; while the bar is
 * on, Refresh hangs on the drawing's Changed. The chosen pen, colour and size are kept by the
 * drawing, so the bar only reads them back.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The bar of the pens over an older view, whose own tools make way for it.</summary>
public sealed class CanvasDrawLineEntity : BasePanel
{
    /// <summary>
    /// In the order of the PenMode values: the index goes to ChoosePenMode, and Refresh casts the
    /// current mode back to an index.
    /// </summary>
    private static readonly string[] pens = ["Light", "Print", "Solid"];

    private Dictionary<string, CanvasButton> buttons = [];

    private static dramline Dramline => ScenePlaced.Of<dramline>();

    private static UIFunction Canvas => ScenePlaced.Of<UIFunction>();

    public static void Open()
    {
        UIFunction canvas = Canvas;
        // The main tools are handed over only if they exist and are on; otherwise null goes along.
        canvas.EnterOrExitBrushMode(true, canvas.canvas_main.Alive() is { IsOn: true } tools ? [tools] : null);
    }

    public override void BaseAwake()
    {
        base.BaseAwake();
        // Takes in buttons that are off, since Refresh switches some of them on later. Two of the
        // same name would make ToDictionary throw.
        buttons = Object.AllBelow<CanvasButton>(alsoOff: true).ToDictionary(button => button.Object.Name);
        Bind(pens, Dramline.ChoosePenMode);
        Bind(Numbered("Colour", PenLooks.Colours.Length), Dramline.SaveColorIndex);
        Bind(Numbered("Size", Dramline.weighness.Count), Dramline.SaveThicknessIndex);
        buttons["Lock"].OnClick.Set(Dramline.OpenLock);
        buttons["Undo"].OnClick.Set(Dramline.UndoDrawLine);
        buttons["Clear"].OnClick.Set(Canvas.ClearAllPenRecord);
        buttons["Share"].OnClick.Set(ShareController.StartShot);
        buttons["Close"].OnClick.Set(static () => Canvas.EnterOrExitprintingModel(false));
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        Canvas.canvasDrawLineEntity = Object;
        Dramline.Changed = Refresh;
        Refresh();
    }

    public override void BaseOnDisable()
    {
        // The drawing may already be gone when the bar goes off, so this asks for the instance and
        // accepts null.
        dramline.instance?.Changed = null;
        base.BaseOnDisable();
    }

    /// <summary>
    /// Names count from 1, indices from 0: a count of 3 gives Size1 to Size3, and Size1 chooses
    /// index 0.
    /// </summary>
    private static string[] Numbered(string name, int count) => [.. Enumerable.Range(1, count).Select(number => name + number)];

    private void Bind(string[] names, Action<int> choose)
    {
        for (int i = 0; i < names.Length; i++)
        {
            // A copy for each turn; the loop has one i for all the lambdas, which would stand at
            // names.Length by the time of a tap.
            int number = i;
            buttons[names[i]].OnClick.Set(() => choose(number));
        }
    }

    private void Refresh()
    {
        dramline drawing = Dramline;
        Mark(pens, (int)drawing.currentPenMode);
        Mark(Numbered("Colour", PenLooks.Colours.Length), drawing.Choice.ColorIndex);
        Mark(Numbered("Size", drawing.weighness.Count), drawing.Choice.thicknessIndex);
        OlderCanvas.Mark(buttons["Lock"], drawing.isLock);
        // The light pen's strokes fade, so undoing and sharing are hidden for it.
        bool stays = drawing.currentPenMode != PenMode.LightPen;
        buttons["Solid"].Object.IsOn = drawing.HasRibbons;
        buttons["Lock"].Object.IsOn = drawing.currentPenMode == PenMode.ThreeDimensionPen;
        buttons["Undo"].Object.IsOn = buttons["Share"].Object.IsOn = stays;
        buttons["Undo"].IsInteractive = drawing.CanUndo;
    }

    private void Mark(string[] names, int chosen)
    {
        for (int i = 0; i < names.Length; i++)
        {
            OlderCanvas.Mark(buttons[names[i]], i == chosen);
        }
    }
}
