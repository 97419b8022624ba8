/*
 * Keeps a label's card, dot and line in step with its type and state. Begin has to come first: it
 * ties the point to the label, binds the taps and shows the first card. Afterwards Show swaps the
 * card and SetState changes the look, and both end in Paint, which also has the line updated.
 * Places are handled in pixels of the window and turned into canvas units when they are written.
 * The label function supplies the room and keeps track of which label is chosen.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>One label: a card on the panel, a point on the model, and the line between them.</summary>
public sealed partial class MarkLabelItem : Component
{
    private const string NameText = "NameText";

    private string labelName = "";
    /// <summary>
    /// From the middle of the open description card to where the middle of the name card was, in
    /// pixels; closing the description adds it to find the way back.
    /// </summary>
    private Vector2 hang;
    private Vector2 share; // where in the room the card stands
    /// <summary>
    /// True once a tap on the chosen label has opened the editor. SetState clears it, so after a
    /// new choice the next tap opens the editor again.
    /// </summary>
    private bool wasEdited;
    private bool isCovered;

    public BaseLabelFunction labelFunction { get; private set; } = null!;

    /// <summary>The part that carries the label.</summary>
    public SceneObject? markModelParent { get; set; }

    /// <summary>The point on the model.</summary>
    public SceneObject markPoint { get; private set; } = null!;

    /// <summary>The dot that the panel draws over it.</summary>
    public CanvasRect markPointUi { get; private set; } = null!;

    public CanvasRect markLine { get; private set; } = null!;

    /// <summary>The card that is seen.</summary>
    public CanvasRect markLabelUi { get; private set; } = null!;

    public LabelType currentLabelType { get; private set; }

    public LabelState State { get; private set; }

    public string mvNo { get; set; } = "";

    public string mvlId { get; set; } = "";

    /// <summary>The number of the view that it belongs to.</summary>
    public int LabelSortNum { get; set; }

    /// <summary>
    /// Setting it writes nothing to the card. It appears with the next LabelName that is set or the
    /// next card that is shown, so set it before the name.
    /// </summary>
    public string LabelDescription { get; set; } = "";

    public string LabelName
    {
        get => labelName;
        set
        {
            labelName = value;
            WriteTexts();
        }
    }

    /// <summary>The size of the card in pixels.</summary>
    public Vector2 CardSize => markLabelUi.Size * UnitPixels;

    /// <summary>The middle of the card in pixels from the lower left, wherever its pivot is.</summary>
    public Vector2 CardPlace
    {
        get
        {
            // Corners 0 and 2 lie opposite each other, so half their sum is the middle. Without a
            // viewer the corners are used as pixels as they are.
            Vector3[] corners = markLabelUi.Corners;
            Vector3 middle = (corners[0] + corners[2]) / 2;
            return (Surface.Viewer?.ToScreen(middle) ?? middle).AsVector2();
        }

        set
        {
            // Moves by the difference, so the pivot doesn't matter: from 300 to 340 at 2 pixels a
            // unit adds 20 units.
            markLabelUi.AnchoredPosition += (value - CardPlace) / UnitPixels;
            // A fraction of the room, which FitRoom turns back into pixels: with the corner at 100
            // and a width of 800, a middle at 500 gives 0.5.
            share = (value - labelFunction.Room.Corner) / labelFunction.Room.Size;
        }
    }

    private CanvasSurface Surface => Object.GetAbove<CanvasSurface>()!.Root;

    private float UnitPixels => Surface.UnitPixels;

    /// <summary>Ties a fresh copy of the template to its point.</summary>
    public void Begin(BaseLabelFunction function, SceneObject point, LabelType type)
    {
        (labelFunction, markPoint) = (function, point);
        point.Get<MarkPoint>()!.markLabelItem = this;
        markPointUi = Part("Point");
        markLine = Part("Line");
        Press(markPointUi.Object.Find("Button")!, () => labelFunction.ClickLabelByMarkPoint(this));
        // Every card is bound and switched off before Show turns on the wanted one. Cards are
        // found by the names of the LabelType members, so these must match the names in the
        // template.
        foreach (LabelType each in Enum.GetValues<LabelType>())
        {
            SceneObject card = Part($"{each}").Object;
            Press(card, Tap);
            card.Add<MarkLabelUiMove>();
            card.IsOn = false;
        }

        Press(Part($"{LabelType.EditLabelTypeFour}").Object.Find("shut")!, Delete);
        Object.IsOn = true;
        Show(type);
    }

    /// <summary>Changes the card. The new one takes the place of the old; the description hangs down from the name.</summary>
    public void Show(LabelType type)
    {
        CanvasRect? before = markLabelUi;
        // LabelType begins at 1, so the first call from Begin can't equal the unset value 0 and is
        // not skipped.
        if (type == currentLabelType)
        {
            return;
        }

        bool wasOpen = currentLabelType == LabelType.ShowLabelTypeThree;
        // Read before markLabelUi changes, because CardPlace measures the card that is seen. The
        // first card has none before it and stays where the template has it.
        Vector2? place = before is null ? null : CardPlace + (wasOpen ? hang : default);
        before?.Object.IsOn = false;
        (currentLabelType, markLabelUi) = (type, Part($"{type}"));
        markLabelUi.Object.IsOn = true;
        markLabelUi.Pivot = before?.Pivot ?? markLabelUi.Pivot;
        // The texts go in and the card is rebuilt before CardSize is read, since the clamping
        // below depends on the new size.
        WriteTexts();
        if (place is { } at)
        {
            CardPlace = labelFunction.Room.Clamp(at, CardSize);
            if (type == LabelType.ShowLabelTypeThree)
            {
                // Lowers the middle by half the difference in height, so that the upper edges
                // meet: a name of 40 pixels and an open card of 200 give 80 down. Clamping may
                // shift the card again, so hang is taken from the place it has really got.
                Vector2 below = at - new Vector2(0, (CardSize.Y - (before!.Height * UnitPixels)) / 2);
                CardPlace = labelFunction.Room.Clamp(below, CardSize);
                hang = at - CardPlace;
            }
        }

        Paint();
    }

    public void SetState(LabelState state)
    {
        State = state;
        wasEdited = false;
        Paint();
    }

    /// <summary>The window has another size; the card keeps its place in it.</summary>
    public void FitRoom() => CardPlace = labelFunction.Room.Clamp(labelFunction.Room.Corner + (share * labelFunction.Room.Size), CardSize);

    /// <summary>No longer the chosen one.</summary>
    public void CancelHigh()
    {
        // The two cards of a chosen label while reading go back to the plain name; the editing
        // card stays and only loses its strong look.
        if (currentLabelType is LabelType.ShowLabelTypeOne or LabelType.ShowLabelTypeThree)
        {
            Show(LabelType.ShowLabelTypeTwo);
        }

        SetState(LabelState.Normal);
    }

    /// <summary>Another part of the model lies before the point.</summary>
    public void SetCovered(bool covered)
    {
        if (isCovered != covered)
        {
            isCovered = covered;
            ShowDot();
        }
    }

    public void Delete()
    {
        // The function drops the label while its objects still exist. The point is destroyed on
        // its own, as it is a separate object on the model.
        labelFunction.RemoveMarkFromMarkList(this);
        markPoint.Destroy();
        Object.Destroy();
    }

    private static void Press(SceneObject part, Action action) => part.GetOrAdd<CanvasButton>().OnClick.Set(action);

    private CanvasRect Part(string name) => Object.Find(name)!.Get<CanvasRect>()!;

    private void WriteTexts()
    {
        // A name may be set before Begin has shown a card; Show then writes it.
        if (markLabelUi is null)
        {
            return;
        }

        markLabelUi.Object.Find(NameText)!.Get<CanvasText>()!.Text = labelName;
        markLabelUi.Object.Find("Description")?.Get<CanvasPart>()!.Text = LabelDescription;
        CanvasArranger.RebuildNow(markLabelUi);
    }

    private void Tap()
    {
        // The end of a drag must not count as a tap. While the model can be turned, only the
        // editing card still answers.
        if (labelFunction.IsDragLabel || (labelFunction.IsShiJiao && currentLabelType != LabelType.EditLabelTypeFour))
        {
            return;
        }

        switch (currentLabelType)
        {
            // While answering, the short and the open card of the chosen label take turns.
            // Otherwise the short one falls to the default, like a label that isn't chosen yet.
            case LabelType.ShowLabelTypeOne when labelFunction.IsAnswering:
                Show(LabelType.ShowLabelTypeThree);
                break;
            case LabelType.ShowLabelTypeThree:
                Show(LabelType.ShowLabelTypeOne);
                break;
            case LabelType.EditLabelTypeFour when State == LabelState.High:
                TapChosen();
                break;
            default:
                labelFunction.ChangeSelectColor(this);
                break;
        }
    }

    /// <summary>The second tap opens the editor, the third lets go.</summary>
    private void TapChosen()
    {
        if (wasEdited)
        {
            SetState(LabelState.Normal);
            labelFunction.ClearCurrentMarkLabelItem();
        }
        else
        {
            wasEdited = true;
            labelFunction.LabelPanel!.Edit(this);
        }
    }

    private void Paint()
    {
        bool isHigh = State == LabelState.High;
        bool isQuiet = State == LabelState.NoLine;
        // The open description card keeps its own colours; the dot, the line and the point below
        // are painted for all cards.
        if (currentLabelType != LabelType.ShowLabelTypeThree)
        {
            Tone(markLabelUi.Object, isHigh ? "on" : isQuiet ? "tile" : "panel");
            string words = isHigh ? "on-text" : isQuiet ? "text-soft" : "text";
            Tone(markLabelUi.Object.Find(NameText)!, words);
            markLabelUi.Object.Find(NameText)!.Get<CanvasText>()!.IsBold = isHigh;
            // Bold letters take another width, so the card is arranged anew.
            CanvasArranger.RebuildNow(markLabelUi);
            Tone(markLabelUi.Object.Find("shut/icon"), words);
        }

        Tone(markLine.Object.Find("inner"), isHigh ? "main-deep" : "main");
        Tone(markPointUi.Object.Find("Button/dot"), isHigh ? "main-deep" : "main");
        markPointUi.Place.LocalScale = new Vector3(isHigh ? 1.45f : 1);
        markLine.Object.IsOn = !isQuiet;
        markPoint.IsOn = isQuiet;
        ShowDot();
        // Comes last, when the card has its final size, because the line leads to it.
        labelFunction.UpdateMarkLabelLine(this);
    }

    /// <summary>
    /// Both reasons to hide the dot are joined here, so that neither Paint nor SetCovered switches
    /// on a dot that the other has to keep hidden.
    /// </summary>
    private void ShowDot() => markPointUi.Object.IsOn = State != LabelState.NoLine && !isCovered;

    /// <summary>
    /// Takes null for parts that a card lacks, such as the cross, and passes over them.
    /// </summary>
    private static void Tone(SceneObject? part, string name)
    {
        if (part?.Get<CanvasTone>() is { } tone)
        {
            tone.Name = name;
            tone.Apply();
        }
    }
}
