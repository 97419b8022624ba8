using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Draws with one finger over whatever the screen shows, with a light that fades or with lines that stay.</summary>
public sealed partial class dramline : Component, IPenHand
{
    private const float OverPages = 21;
    private const float OverModels = 3;

    private readonly BtnModeState[] choices = [new() { ColorIndex = 2 }, new(), new()];
    private readonly List<Line> visibleLines = [];
    private PenCamera camera = null!;
    private LightPen light = null!;
    private PrintPen print = null!;
    private IPen? held;

    public static dramline? instance => ScenePlaced.FindQuietly<dramline>();

    public PenMode currentPenMode { get; private set; }

    /// <summary>The pen whose colour and width the buttons change.</summary>
    public int currentPenIndex { get; private set; }

    /// <summary>In pixels.</summary>
    public IReadOnlyList<float> weighness { get; } = [10, 15, 30];

    /// <summary>A pen has the finger, and nothing else hears of it.</summary>
    public bool IsOpen { get; private set; }

    public Colour CurrentColour => PenLooks.Colours[Choice.ColorIndex];

    public float LineWidth => weighness[Choice.thicknessIndex];

    public SceneObject Paper => Object;

    private BtnModeState Choice => choices[(int)currentPenMode];

    public Vector3 InFront(Vector3 position) => camera.At(position);

    /// <param name="isPriceUI">Opens, or closes and clears.</param>
    /// <param name="paintNum">The pen, over slides; elsewhere the light comes first.</param>
    /// <param name="isPPt">Draws over slides.</param>
    public void OpenOrCloseOperar(bool isPriceUI, int paintNum, bool isPPt)
    {
        IsOpen = isPriceUI;
        if (isPriceUI)
        {
            Show(isPPt);
            ChoosePenMode(isPPt ? paintNum : 0);
            return;
        }

        ClearDrawLine();
        light.Clear();
        Hold(null, isAlone: false);
        camera.IsOn = false;
    }

    /// <summary>Leaves a light behind every drag over a slide, beside what the drag does there.</summary>
    public void OpenOrClosePenHandwriting(bool isPriceUI, bool isPPt)
    {
        light.Clear();
        if (isPriceUI)
        {
            currentPenMode = PenMode.LightPen;
            Show(isPPt);
        }

        Hold(isPriceUI ? light : null, isAlone: false);
    }

    public void ChoosePenMode(int num)
    {
        if (num is < 0 or > (int)PenMode.print)
        {
            return;
        }

        currentPenMode = (PenMode)num;
        if (currentPenMode == PenMode.LightPen)
        {
            ClearDrawLine();
        }
        else
        {
            light.Clear();
        }

        Hold(currentPenMode == PenMode.LightPen ? light : print, isAlone: true);
    }

    public void SavePenIndex(int num)
    {
        currentPenIndex = num;
        ChoosePenMode(num);
    }

    public void SaveColorIndex(int num)
    {
        if (num >= 0 && num < PenLooks.Colours.Length && choices.ElementAtOrDefault(currentPenIndex) is { } choice)
        {
            choice.ColorIndex = num;
        }
    }

    public void SaveThicknessIndex(int num)
    {
        if (num >= 0 && num < weighness.Count && choices.ElementAtOrDefault(currentPenIndex) is { } choice)
        {
            choice.thicknessIndex = num;
        }
    }

    /// <summary>Takes the newest line back.</summary>
    public void UndoDrawLine()
    {
        if (currentPenMode == PenMode.print && visibleLines.Count > 0)
        {
            visibleLines[^1].Alive()?.Object.Destroy();
            visibleLines.RemoveAt(visibleLines.Count - 1);
        }
    }

    public void ClearDrawLine()
    {
        print.Clear();
        visibleLines.Clear();
    }

    protected override void Created()
    {
        camera = new PenCamera(Object);
        (light, print) = (new LightPen(this), new PrintPen(this, visibleLines.Add));
        if (UIFunction.instance is { } canvas)
        {
            canvas.OpenOrCloseOperar += OpenOrCloseOperar;
            canvas.ClearDrawLine += ClearDrawLine;
        }
    }

    private void Show(bool isOverPages)
    {
        camera.Order = isOverPages ? OverPages : OverModels;
        camera.IsOn = true;
    }
}
