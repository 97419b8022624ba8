using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Draws with one finger over whatever the screen shows: a light that fades, lines that stay, or ribbons on the model
/// of an older view.
/// </summary>
public sealed class dramline : Component, IPenHand, ISurfaceHand
{
    private const float OverPages = 21;
    private const float OverModels = 3;

    /// <summary>Their models move by themselves, and no ribbon would follow.</summary>
    private static readonly HashSet<string> moving = ["POUMIAN", "GUANJIE_ANIMATION", "MUSCLE_ANIMATION", "GUPEN_ANIMATION"];

    private readonly BtnModeState[] choices = [new() { ColorIndex = 2 }, new(), new()];
    private readonly List<Line> visibleLines = [];
    private readonly FingerGrip grip = new(nameof(dramline));
    private PenCamera camera = null!;
    private SurfacePen surface = null!;

    /// <summary>By their numbers, and what the finger moves for each.</summary>
    private IPen[] pens = [];
    private IFollowsFinger[] strokes = [];

    public static dramline? instance => ScenePlaced.FindQuietly<dramline>();

    public PenMode currentPenMode { get; private set; }

    /// <summary>In pixels.</summary>
    public IReadOnlyList<float> weighness { get; } = [10, 15, 30];

    /// <summary>A pen has the finger, and nothing else hears of it.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>The finger draws on the model; unlocked it turns the model.</summary>
    public bool isLock { get; private set; } = true;

    /// <summary>The model of now carries ribbons.</summary>
    public bool HasRibbons { get; private set; }

    public bool CanUndo => currentPenMode == PenMode.ThreeDimensionPen ? surface.Strokes.Count > 0 : visibleLines.Count > 0;

    /// <summary>What was last chosen for the current pen.</summary>
    public BtnModeState Choice => choices[(int)currentPenMode];

    /// <summary>Runs when the bar of the pens has something else to show.</summary>
    public Action? Changed { get; set; }

    public Colour CurrentColour => PenLooks.Colours[Choice.ColorIndex];

    public float LineWidth => weighness[Choice.thicknessIndex] * camera.Pixel;

    public float RibbonRadius => PenLooks.Radii[Choice.thicknessIndex];

    public SceneObject Paper => Object;

    public SceneObject Model => TouchController.root ?? LoadTemplate.instance.modelParent?.Parent ?? Object;

    public int MostStrokes => 10;

    public Vector3 InFront(Vector3 position) => camera.At(position);

    /// <param name="isPriceUI">Opens, or closes and clears.</param>
    /// <param name="paintNum">The pen, over slides; elsewhere the light comes first.</param>
    /// <param name="isPPt">Draws over slides.</param>
    public void OpenOrCloseOperar(bool isPriceUI, int paintNum, bool isPPt)
    {
        if (isPriceUI)
        {
            HasRibbons = !isPPt && !moving.Contains(SceneManagement.instance.CurrentSubScene?.SceneType ?? "");
            Show(isPPt);
            ChoosePenMode(isPPt ? paintNum : 0);
        }
        else if (IsOpen)
        {
            RecordPanelController.Record(static () => new RecordItem { type = ActionType.ClosePen });
            ClearAllPenRecord();
            Lock(false);
            grip.Hold(null);
            (IsOpen, camera.IsOn) = (false, false);
        }
    }

    /// <summary>Leaves a light behind every drag over a slide, beside what the drag does there.</summary>
    public void OpenOrClosePenHandwriting(bool isPriceUI, bool isPPt)
    {
        pens[0].Clear();
        if (isPriceUI)
        {
            currentPenMode = PenMode.LightPen;
            Show(isPPt);
        }

        grip.Hold(isPriceUI ? pens[0] : null, isAlone: false);
    }

    /// <summary>What other pens have drawn goes.</summary>
    public void ChoosePenMode(int num)
    {
        if (num < 0 || num >= pens.Length)
        {
            return;
        }

        RecordPanelController.Record(() => new RecordItem
        {
            type = ActionType.ChoosePenMode, touchDelta = num.ToString(CultureInfo.InvariantCulture),
        });
        (currentPenMode, IsOpen) = ((PenMode)num, true);
        foreach (IPen other in pens.Where(pen => pen != pens[num]))
        {
            other.Clear();
        }

        visibleLines.RemoveAll(_ => currentPenMode != PenMode.print);
        Lock(currentPenMode == PenMode.ThreeDimensionPen);
        grip.Hold(strokes[num]);
        Changed?.Invoke();
    }

    public void SaveColorIndex(int num)
    {
        Choice.ColorIndex = num >= 0 && num < PenLooks.Colours.Length ? num : Choice.ColorIndex;
        Changed?.Invoke();
    }

    public void SaveThicknessIndex(int num)
    {
        Choice.thicknessIndex = num >= 0 && num < weighness.Count ? num : Choice.thicknessIndex;
        Changed?.Invoke();
    }

    /// <summary>Takes the newest stroke of the current pen back.</summary>
    public void UndoDrawLine()
    {
        if (currentPenMode == PenMode.ThreeDimensionPen)
        {
            surface.Undo();
        }
        else if (visibleLines.Count > 0)
        {
            visibleLines[^1].Alive()?.Object.Destroy();
            visibleLines.RemoveAt(visibleLines.Count - 1);
        }

        Changed?.Invoke();
    }

    /// <summary>Lines on the screen go.</summary>
    public void ClearDrawLine()
    {
        pens[(int)PenMode.print].Clear();
        visibleLines.Clear();
        Changed?.Invoke();
    }

    public void ClearAllPenRecord()
    {
        Array.ForEach(pens, static pen => pen.Clear());
        ClearDrawLine();
    }

    /// <summary>The finger draws on the model or turns it.</summary>
    public void OpenLock()
    {
        Lock(!isLock);
        grip.Hold(isLock ? strokes[(int)currentPenMode] : null);
        Changed?.Invoke();
    }

    /// <summary>While a record that draws is halted, the finger moves the model.</summary>
    public void PauseOrResumeDraw(bool isPause)
    {
        if (IsOpen)
        {
            camera.IsOn = !isPause;
            Lock(!isPause && currentPenMode == PenMode.ThreeDimensionPen);
            grip.Hold(isPause ? null : strokes[(int)currentPenMode]);
        }
    }

    /// <summary>Draws again what a record has of a pen.</summary>
    internal IPen PenOf(PenMode mode) => pens[(int)mode];

    public void Drawn(List<HitPoitInof> points) => Changed?.Invoke();

    protected override void Created()
    {
        camera = new PenCamera(Object);
        surface = new SurfacePen(this);
        pens = [new MouseTrack(this, nameof(dramline)), new PrintPen(this, KeepLine), surface];
        strokes =
        [
            new RecordedPen(pens[0], ActionType.LightPenBeginDraw, ActionType.LightPenInDrawing, ActionType.LightPenEndDraw),
            new RecordedPen(pens[1], ActionType.PrintBeginDraw, ActionType.PrintInDrawing, ActionType.PrintEndDraw),
            surface,
        ];
    }

    protected override void LateTick() => camera.Fit();

    private void KeepLine(Line line)
    {
        visibleLines.Add(line);
        Changed?.Invoke();
    }

    private void Show(bool isOverPages)
    {
        camera.Order = isOverPages ? OverPages : OverModels;
        camera.Paper = isOverPages ? static () => Courseware.PageWindow.Size.Y : static () => World.Current.Screen.Height;
        camera.IsOn = true;
    }

    private void Lock(bool isLocked)
    {
        isLock = isLocked;
        TouchController.instance.setZoom(!isLocked);
        TouchController.instance.setPan(!isLocked);
    }
}
