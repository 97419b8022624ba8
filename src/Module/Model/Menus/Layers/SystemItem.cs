using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The tile of one system with its plus and minus beside it.</summary>
internal sealed class SystemItem(UiComponent tile, LayerSteps layers)
{
    /// <summary>Theme colours of a step's sign, by number.</summary>
    private const string ReadyColour = "T1:15";
    private const string LimitColour = "T1:21";

    private readonly UiComponent steps = (UiComponent)tile.GetChild("n7")!;

    public UiComponent Tile { get; } = tile;

    public LayerSteps Layers { get; } = layers;

    public UiButton Plus => (UiButton)steps.GetChild("n10")!;

    public UiButton Minus => (UiButton)steps.GetChild("n11")!;

    public bool IsOpen
    {
        get => steps.IsVisible;
        set
        {
            steps.IsVisible = value;
            if (Tile.GetChild("frame") is { } frame)
            {
                frame.IsVisible = value;
            }

            if (!value && Tile.GetChild("n15") is UiButton mark)
            {
                mark.IsSelected = false;
            }
        }
    }

    /// <summary>Fills the ground by the share of layers and dims the step that can't go on.</summary>
    public void Refresh()
    {
        if (Tile.GetChild("BG2") is UiImage ground)
        {
            ground.FillAmount = Layers.Share;
        }

        Mark(Plus, Layers.IsAtTop);
        Mark(Minus, Layers.IsAtBottom);
    }

    private static void Mark(UiButton step, bool isAtLimit)
    {
        step.IsGrayed = isAtLimit;
        if (step.GetChild("n0") is { } sign)
        {
            sign.Data = isAtLimit ? LimitColour : ReadyColour;
        }
    }
}
