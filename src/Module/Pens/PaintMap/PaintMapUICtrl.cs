using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The buttons of the paint map: first the depth of the board, then tools, colours and widths.</summary>
public sealed class PaintMapUICtrl : Component, ICanvasDrag
{
    /// <summary>So many pixels move the board through the whole model.</summary>
    private const float DepthPixels = 1000;

    private static readonly (string Button, FigureMode Mode)[] tools =
    [
        ("btnPen", FigureMode.pen), ("btnArrow", FigureMode.arrow), ("btnCircal", FigureMode.circal),
        ("btnSquare", FigureMode.square), ("btnText", FigureMode.text), ("btnEraser", FigureMode.earser),
    ];

    private static readonly string[] colours =
        ["btnColorRed", "btnColorYellow", "btnColorGreen", "btnColorBlue", "btnColorPurple", "btnColorWhite"];

    private static readonly string[] widths = ["minRadius", "midRadius", "maxRadius"];

    private float oldValue;

    private PaintMap3DCtrl Map => Object.Get<PaintMap3DCtrl>()!;

    private PaintMapPanel Panel => Object.Get<PaintMapPanel>()!;

    private SceneObject Begin => Object.Find("Begin")!;

    private SceneObject Edit => Object.Find("Edit")!;

    private CanvasSlider Depth => Begin.Find("Bar/btnDragZ")!.Get<CanvasSlider>()!;

    private CanvasInput Words => Edit.Find("Words")!.Get<CanvasInput>()!;

    public void DragBegan(CanvasPointer pointer) => oldValue = Depth.Value;

    public void Dragged(CanvasPointer pointer)
    {
        if (Map.isDragZMode)
        {
            Depth.Value = Math.Clamp(oldValue + ((pointer.Position.Y - pointer.Start.Y) / DepthPixels), 0, 1);
        }
    }

    protected override void Created()
    {
        Press(Begin, "Bar/btnExit", () => Panel.Close());
        Press(Begin, "Bar/btnEdit", () => Map.EditBegin());
        Press(Edit, "Bar/btnUndo", () => Map.OnUndoClicked());
        Press(Edit, "Bar/btnRedo", () => Map.OnRedoClicked());
        Press(Edit, "Bar/btnClear", () => Map.OnClearClick());
        Press(Edit, "Bar/btnSaveAll", () => Map.OnSaveAllAndClearClick());
        Press(Edit, "Bar/btnEditOver", () => Panel.Close());
        Depth.OnChanged.Add(value => Map.SetDepth(value));
        Words.OnChanged.Add(words => Map.Words = words);
        foreach ((string button, FigureMode mode) in tools)
        {
            Press(Edit, "Tools/" + button, () => Map.fmode = mode);
        }

        Button(Edit, "Tools/btnText").OnClick.Add(() => Words.Field?.RequestFocus());

        for (int i = 0; i < colours.Length; i++)
        {
            int colour = i;
            Press(Edit, "Bar/" + colours[i], () => Map.brushSet.Colour = PaintSetting.Colours[colour]);
        }

        for (int i = 0; i < widths.Length; i++)
        {
            int width = i;
            Press(Edit, "Bar/" + widths[i], () => Map.brushSet.Thickness = width);
        }

        Map.ActionRefreshUI = RefreshUI;
    }

    private static CanvasButton Button(SceneObject part, string name) => part.Find(name)!.Get<CanvasButton>()!;

    private void Press(SceneObject part, string name, Action action) => Button(part, name).OnClick.Set(() =>
    {
        action();
        RefreshUI();
    });

    private void RefreshUI()
    {
        (Begin.IsOn, Edit.IsOn) = (Map.isDragZMode, Map.isEdit);
        Depth.SetSilently(Map.paintMapZ);
        Array.ForEach(tools, tool => OlderCanvas.Mark(Button(Edit, "Tools/" + tool.Button), tool.Mode == Map.fmode));
        for (int i = 0; i < colours.Length; i++)
        {
            Button(Edit, "Bar/" + colours[i]).Object.IsOn = Map.fmode != FigureMode.earser;
            OlderCanvas.Mark(Button(Edit, "Bar/" + colours[i]), PaintSetting.Colours[i] == Map.brushSet.Colour);
        }

        for (int i = 0; i < widths.Length; i++)
        {
            OlderCanvas.Mark(Button(Edit, "Bar/" + widths[i]), i == Map.brushSet.Thickness);
        }

        Words.Object.IsOn = Map.fmode == FigureMode.text;
        Button(Edit, "Bar/btnUndo").IsInteractive = Map.CanUndo;
        Button(Edit, "Bar/btnRedo").IsInteractive = Map.CanRedo;
    }
}
