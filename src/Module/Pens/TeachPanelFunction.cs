/*
 * Runs the panel on which a pen, its colour and its thickness are chosen, and turns each choice
 * into scene messages and saved settings. UiInstance makes the page; UiInstanceAfter then wires
 * the buttons, reads the saved choice, fills the pen list and marks what is chosen. A tap changes
 * the index properties first, then tells the other functions, saves, and lets ShowChoice redraw
 * all marks from those properties. Messages coming in show or fold the panel, set the undo button,
 * or close and reopen the pens. Closing only hides the page, so the choices live on in this
 * object.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The panel of the pens: which one, its colour and thickness, undo and clear. Choices stay saved.</summary>
public class TeachPanelFunction : BaseModelFunction
{
    /// <summary>
    /// Holds pen and colour as "pen#colour", for example "1#3"; thickness is saved apart, under one
    /// key for each pen.
    /// </summary>
    private const string ChoiceKey = "teachPenRecord";
    private const int AllPens = -1;
    private const int SurfacePen = 2;
    /// <summary>
    /// Text number of pen 0; the names of the three pens are texts 9, 10 and 11.
    /// </summary>
    private const int FirstPenText = 9;
    private const int Middle = 1;

    /// <summary>
    /// Indexed by pen number, like IconURL and ChooseThicknessIndexs: the three must keep the same
    /// length and order.
    /// </summary>
    private static readonly string[] thicknessKeys = ["LightPenChoose", "DrawPenChoose", "3DPenChoose"];
    private static readonly string[] IconURL = ["ui://n7q1vs3pohk83t", "ui://n7q1vs3pohk83u", "ui://n7q1vs3pohk83s"];

    private readonly int _penType;

    /// <param name="view">The view to draw on.</param>
    /// <param name="fid">Its id.</param>
    /// <param name="active">Whether it takes messages from the start.</param>
    /// <param name="with3DBrush">Offers the pen that draws on the model.</param>
    /// <param name="penType">The only pen offered; -1 for all.</param>
    public TeachPanelFunction(BaseModelView view, FunctionID fid, bool active, bool with3DBrush, int penType)
        : base(view, fid, active)
    {
        (IsContain3DBrush, _penType) = (with3DBrush, penType);
        view.AddRecord();
    }

    public bool IsContain3DBrush { get; }

    public int ChoosePenModeIndex { get; private set; }

    public int ChooseColorIndex { get; private set; }

    /// <summary>
    /// One entry for each pen, so that a pen gets its own thickness back when it is chosen again;
    /// the colour is shared by all pens.
    /// </summary>
    public int[] ChooseThicknessIndexs { get; } = [Middle, Middle, Middle];

    protected UIGcomponentAgent? CurrentGcomponent { get; private set; }

    /// <summary>Where its page lies.</summary>
    protected virtual string PackageName => "TeachPage";

    protected virtual int Order => 30;

    /// <summary>
    /// Usable only once UiInstance has set CurrentGcomponent; before that, reading it throws.
    /// </summary>
    private UiComponent Page => CurrentGcomponent!.TargetPanel;

    private UiList Pens => (UiList)Page.GetChild("penlist")!;

    /// <summary>
    /// What OpenTeach carries to the pens: pen 1, colour 3, thickness 2 gives "1#3#2". The saved
    /// record has only the first two parts.
    /// </summary>
    private string Choice => $"{ChoosePenModeIndex}#{ChooseColorIndex}#{ChooseThicknessIndexs[ChoosePenModeIndex]}";

    private static Settings Saved => World.Current.Settings;

    public override void UiInstance(bool isHorizontal) => CurrentGcomponent = UiManager.CreateGcomponentAgent(
        this, PackageName, isHorizontal ? "TeachPanelV2_H" : "TeachPanelV2_V", false,
        isHorizontal ? UIDisplayArea.Bottom : UIDisplayArea.Center, Order, AnchorPoint.Low_Left);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.On("Clear", () => SendMessageInScene(FunctionID.All, SceneMessageCMD.ClearPenHandwriting, null));
        Page.On("close", Close2D);
        Page.On("lastStep", Undo);
        // State 0 of "updown" is the unfolded panel, so a tap there folds it and a tap in state 1
        // unfolds it.
        Page.On("currentChoose", () => Fold(Page.GetController("updown")!.SelectedIndex == 0));
        if (Page.GetChild("title") is { } title)
        {
            title.Text = ModelView.GetNounName() ?? "";
        }

        // ReadPenRecord has to settle the pen before ShowChoice marks it, and FillPens has to
        // create the list items that ShowChoice goes through.
        ReadPenRecord();
        FillPens();
        for (int i = 0; i < PenLooks.Colours.Length; i++)
        {
            // A for loop has one variable for all its rounds; without this copy every handler
            // would see the final value of i.
            int colour = i;
            Page.On(ColourButton(i), () => ChooseColour(colour));
        }

        for (int i = 0; i < PenLooks.Widths.Length; i++)
        {
            int thickness = i;
            Page.On(SizeButton(i), () => ChooseThickness(thickness));
        }

        ShowChoice();
    }

    public override void UiDispose()
    {
    }

    /// <summary>Nobody loses a drawing: the pens' panel stays as long as it is open.</summary>
    public override Action? PrepareNewForm() => CurrentGcomponent is { Active: true } ? null : static () => { };

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // Null means that the message says nothing about undo, and the button keeps its state.
        if (CanUndo(cmd, para) is { } canUndo)
        {
            AllowUndo(canUndo);
        }

        switch (cmd)
        {
            case SceneMessageCMD.ShowTeachPanel when para is bool isShown:
                ShowTeachPanel(isShown);
                break;
            case SceneMessageCMD.ShowPouMian or SceneMessageCMD.ClosePouMian:
                EventController.Instance.SetSpecialWindowForPenDraw(cmd == SceneMessageCMD.ShowPouMian, 100);
                break;
            case SceneMessageCMD.DynamicModel:
                SendMessageInScene(FunctionID.TeachPen, SceneMessageCMD.CloseTeach, null);
                break;
            case SceneMessageCMD.StaticStateModel:
                // The pens get the full choice again, since it may have changed while they were
                // closed.
                SendMessageInScene(FunctionID.TeachPen, SceneMessageCMD.OpenTeach, Choice);
                break;
            // Takes the pen over silently: nothing is sent or saved, and the marks follow at the
            // next ShowChoice. The number indexes the arrays kept for each pen, so it must lie
            // between 0 and 2.
            case SceneMessageCMD.AcuBrushInit when para is int pen:
                ChoosePenModeIndex = pen;
                break;
        }
    }

    /// <summary>What a message tells about strokes that could be taken back; none if nothing.</summary>
    protected virtual bool? CanUndo(SceneMessageCMD cmd, object? para) =>
        cmd == SceneMessageCMD.UpdateUndoRedoUI && para is int state ? PublicTools.GetUndoSelected(state) : null;

    protected void AllowUndo(bool isAllowed)
    {
        if (Page.GetChild("lastStep") is { } undo)
        {
            CurrentGcomponent!.DisableAndFade(undo, isAllowed);
        }
    }

    /// <summary>
    /// Only asks for the step back. The button itself changes when a message arrives from which
    /// CanUndo can read the new state.
    /// </summary>
    protected virtual void Undo()
    {
        SendMessageInScene(FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd, null);
        EngineMessageManager.SendMessageToRn("ClickBackLast");
    }

    /// <summary>Only the pens stay on the screen.</summary>
    protected virtual void Appear()
    {
        // The own page is shown after the others are hidden, so it ends up visible. From then on
        // the back key runs Close2D, until Close2D gives the key back.
        UiManager.HideAllPanel(Page.Name);
        UiDisplay(true);
        GetScene().TakeBackKey(PackageName, Close2D);
    }

    /// <summary>
    /// Undoes what Appear and ShowTeachPanel did: panels, back key and rotation. FreeBackKey drops
    /// its step only after the current press is over, so the press that closes the panel does not
    /// also leave the scene.
    /// </summary>
    protected virtual void Close2D()
    {
        UiDisplay(false);
        UiManager.ShowAllPanel(Page.Name);
        GetScene().FreeBackKey(PackageName);
        SendMessageInScene(FunctionID.Rotation, SceneMessageCMD.Open, null);
        SendMessageInScene(FunctionID.All, SceneMessageCMD.CloseTeach, null);
    }

    /// <summary>
    /// Colour 0 is on button "n75", colour 5 on "n80".
    /// </summary>
    private static string ColourButton(int index) => $"n{75 + index}";

    private static string SizeButton(int index) => $"size_{index + 1}";

    private void Fold(bool isFolded) => Page.SetControllerIndex("updown", isFolded ? 1 : 0);

    /// <summary>A stroke folds the panel; only its own button closes it.</summary>
    private void ShowTeachPanel(bool isShown)
    {
        Fold(!isShown);
        if (isShown)
        {
            Appear();
            // Rotation stays closed while the pens are open, also when the panel is folded;
            // Close2D opens it again.
            SendMessageInScene(FunctionID.Rotation, SceneMessageCMD.Close, null);
            SendMessageInScene(FunctionID.All, SceneMessageCMD.OpenTeach, Choice);
        }
    }

    /// <summary>
    /// A pen fixed by the constructor wins over the saved record, and the colour then stays as it
    /// is. Otherwise the record counts only as a whole, with exactly two numbers in range: "1#3"
    /// gives pen 1 and colour 3, while "3#1" or "1" changes nothing.
    /// </summary>
    private void ReadPenRecord()
    {
        int[] saved = [.. Saved.GetText(ChoiceKey).Split('#').Select(part => part.ToInt32())];
        if (_penType != AllPens)
        {
            ChoosePenModeIndex = _penType;
        }
        else if (saved is [>= 0 and <= SurfacePen, >= 0 and < 6])
        {
            (ChoosePenModeIndex, ChooseColorIndex) = (saved[0], saved[1]);
        }

        // The record may name the surface pen although this panel does not offer it; pen 0 takes
        // its place. A surface pen fixed by the constructor is kept.
        if (ChoosePenModeIndex == SurfacePen && !IsContain3DBrush && _penType == AllPens)
        {
            ChoosePenModeIndex = 0;
        }

        ReadThickness();
    }

    /// <summary>
    /// Reads the current pen's entry only, so ChoosePenModeIndex must be set before. Without a
    /// saved value the middle one is used, and a value out of range becomes the nearest valid
    /// index.
    /// </summary>
    private void ReadThickness() => ChooseThicknessIndexs[ChoosePenModeIndex] =
        Math.Clamp(Saved.GetInt(thicknessKeys[ChoosePenModeIndex], Middle), 0, PenLooks.Widths.Length - 1);

    private void FillPens()
    {
        // Pens that are not offered are added too, but hidden: ShowChoice relies on the child
        // index being the pen number.
        for (int i = 0; i < IconURL.Length; i++)
        {
            int pen = i;
            UiObject button = Pens.AddItemFromPool()!;
            button.Icon = IconURL[i];
            button.Text = MultiLanguageSystem.Instance.GetTxtContent(FirstPenText + i);
            // With all pens on offer, only the surface pen depends on IsContain3DBrush; with a
            // fixed pen, that one alone is visible.
            button.IsVisible = _penType == AllPens ? i != SurfacePen || IsContain3DBrush : i == _penType;
            button.OnClick.Set(() => ChoosePen(pen));
        }
    }

    private void ChoosePen(int pen)
    {
        if (pen == ChoosePenModeIndex)
        {
            return;
        }

        // The index changes first because ReadThickness looks up the key of the current pen. The
        // thickness is sent after the pen, as it belongs to the new one.
        ChoosePenModeIndex = pen;
        SendMessageInScene(FunctionID.All, SceneMessageCMD.ChoosePenMode, $"{pen}");
        ReadThickness();
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.ChooseThickness, $"{ChooseThicknessIndexs[pen]}");
        SaveChoice();
    }

    private void ChooseColour(int colour)
    {
        ChooseColorIndex = colour;
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.ChoosePenColor, $"{colour}");
        SaveChoice();
    }

    private void ChooseThickness(int thickness)
    {
        ChooseThicknessIndexs[ChoosePenModeIndex] = thickness;
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.ChooseThickness, $"{thickness}");
        for (int i = 0; i < thicknessKeys.Length; i++)
        {
            Saved.Set(thicknessKeys[i], ChooseThicknessIndexs[i]);
        }

        // Thickness is not part of the "pen#colour" record, so SaveChoice is not needed, only the
        // new marks.
        ShowChoice();
    }

    private void SaveChoice()
    {
        Saved.Set(ChoiceKey, $"{ChoosePenModeIndex}#{ChooseColorIndex}");
        ShowChoice();
    }

    /// <summary>
    /// Works out every mark from the index properties and changes no choice, so it can run again at
    /// any time once FillPens has filled the list.
    /// </summary>
    private void ShowChoice()
    {
        for (int i = 0; i < Pens.ChildCount; i++)
        {
            ((UiButton)Pens.GetChildAt(i)).IsSelected = i == ChoosePenModeIndex;
        }

        for (int i = 0; i < PenLooks.Colours.Length; i++)
        {
            Page.Mark(ColourButton(i), i == ChooseColorIndex);
        }

        int thickness = ChooseThicknessIndexs[ChoosePenModeIndex];
        for (int i = 0; i < PenLooks.Widths.Length; i++)
        {
            Page.Mark(SizeButton(i), i == thickness);
        }

        if (Page.GetChild("currentChoose") is UiComponent title)
        {
            // The name comes from the list item, hidden or not, and so matches the language
            // FillPens used.
            string pen = Pens.GetChildAt(ChoosePenModeIndex).Text ?? "";
            title.Text = UiPackage.IsOwnLanguage ? "当前选择" + pen : pen;
            title.SetControllerIndex("size", thickness);
            if (title.GetChild("icon") is UiGraph dot)
            {
                dot.Look = dot.Look with { Fill = PenLooks.Colours[ChooseColorIndex] };
            }
        }
    }
}
