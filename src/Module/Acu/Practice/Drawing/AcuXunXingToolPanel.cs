/*
 * Turns presses on a bar of pen buttons into messages for the functions that draw and record
 * strokes. BaseAwake wires the buttons, Init keeps the view through which Tell sends and then
 * handles the command that came with it, and ReceiveMessage opens or closes the pen. The two
 * chosen indexes are shared: the buttons set them, ShowChosen marks them, and each opening sends
 * them along. Before Init has brought an AnatomyModelView a choice is kept and marked, but no
 * message goes out.
 */
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Three widths, six colours, undo and clear for the pen that draws on the model. Choices last as long as the panel.</summary>
public sealed class AcuXunXingToolPanel : BasePanel
{
    private const int ChoosePenModeIndex = 2;
    /// <summary>
    /// The position in the array is the number sent to the pen, and the text is the last part of
    /// the object's path. Reordering changes what a button means; renaming needs the same change in
    /// the canvas objects.
    /// </summary>
    private static readonly string[] widths = ["button-thick", "button-coarse", "button-moreCoarse"];
    private static readonly string[] colours = ["red", "yellow", "green", "bule", "purple", "white"];
    private AnatomyModelView? _anatomyModelView;
    private int _chooseColorIndex;
    private int _chooseThicknessIndex = 2;

    public override void BaseAwake()
    {
        base.BaseAwake();
        for (int i = 0; i < widths.Length; i++)
        {
            // Each handler needs a copy of its own: all would share the loop variable and send 3,
            // its value after the loop.
            int width = i;
            Bind("bottomOne/thicknessMenu/" + widths[i], () =>
            {
                ChooseThickness(width);
                Tell(FunctionID.TeachPen, SceneMessageCMD.ChooseThickness, $"{width}");
            });
        }

        for (int i = 0; i < colours.Length; i++)
        {
            int colour = i;
            Bind("bottomTwo/ColorsMenu/" + colours[i], () =>
            {
                ChooseColor(colour);
                Tell(FunctionID.TeachPen, SceneMessageCMD.ChoosePenColor, $"{colour}");
            });
        }

        Bind("bottomThree/OperaMenu/Undo", () => Tell(FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd));
        Bind("bottomThree/OperaMenu/Clear", () => Tell(FunctionID.TeachPen, SceneMessageCMD.ClearPenHandwriting));
        ShowChosen();
    }

    /// <summary>Takes the view, a command and what that carries.</summary>
    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is object?[] and [AnatomyModelView view, SceneMessageCMD cmd, var para])
        {
            _anatomyModelView = view;
            ReceiveMessage(cmd, para);
        }
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.AcuXunXingToolOpen)
        {
            // Mode, colour and width in this order; a panel on which nothing was chosen yet sends
            // "2#0#2".
            Tell(FunctionID.TeachPen, SceneMessageCMD.OpenTeach, $"{ChoosePenModeIndex}#{_chooseColorIndex}#{_chooseThicknessIndex}");
        }
        else if (cmd == SceneMessageCMD.AcuXunXingToolClose)
        {
            Tell(FunctionID.TeachPen, SceneMessageCMD.CloseTeach);
        }
    }

    private void ChooseThickness(int width)
    {
        _chooseThicknessIndex = width;
        kelto_log.kelto_write_log($"{width}==thickness");
        ShowChosen();
    }

    private void ChooseColor(int colour)
    {
        _chooseColorIndex = colour;
        kelto_log.kelto_write_log($"{colour}==color");
        ShowChosen();
    }

    private void ShowChosen()
    {
        Mark("bottomOne/thicknessMenu/", widths, _chooseThicknessIndex);
        Mark("bottomTwo/ColorsMenu/", colours, _chooseColorIndex);
    }

    private void Mark(string menu, string[] buttons, int chosen)
    {
        // Goes over the whole row, so that the mark of the former choice is taken away by the same
        // call.
        for (int i = 0; i < buttons.Length; i++)
        {
            new PanelSwitch(Object.Find("DrawLineImage/" + menu + buttons[i])!).HasSelectedLook = i == chosen;
        }
    }

    private void Bind(string button, Action action) => Object.Find("DrawLineImage/" + button)!.Get<CanvasButton>()!.OnClick.Add(action);

    /// <summary>
    /// Sends nothing while there is no view, which lets buttons work before Init.
    /// </summary>
    private void Tell(FunctionID target, SceneMessageCMD cmd, object? para = null) =>
        _anatomyModelView?.SendMessageInModelView(FunctionID.AcuXunXingToolFunction, target, cmd, para);
}
