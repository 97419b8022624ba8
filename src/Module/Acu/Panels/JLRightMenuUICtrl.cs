using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>How a meridian's button looks: not shown, chosen, or shown.</summary>
public enum JLState
{
    Black,
    Blue,
    HalfBlue,
}

/// <summary>The button of one meridian.</summary>
public sealed partial class JLRightMenuUICtrl(UiButton button)
{
    public UiButton Button => button;

    public string Caption => button.Text ?? "";

    /// <summary>The meridian's number.</summary>
    public string lineName { get; init; } = "";

    /// <summary>The parts of its course within the body.</summary>
    public string neibuxunxingData { get; init; } = "";

    /// <summary>The parts that cover it.</summary>
    public string yincangzhedang { get; init; } = "";

    /// <summary>Its place among the buttons.</summary>
    public int num { get; init; }

    /// <summary>The meridian's id less one.</summary>
    public int lineNum { get; init; }

    public JLState currentState { get; private set; }

    public void SetButtonColor(JLState state)
    {
        currentState = state;
        button.SetControllerIndex("state", (int)state);
    }
}
