namespace Kelto.Module;

/// <summary>What was last chosen for a pen.</summary>
public sealed class BtnModeState
{
    public int thicknessIndex { get; set; }

    public int ColorIndex { get; set; }
}
