namespace Kelto.Module;

/// <summary>How a label is drawn.</summary>
public enum LabelState
{
    /// <summary>With its line.</summary>
    Normal,

    /// <summary>Chosen: a stronger line, the card in blue.</summary>
    High,

    /// <summary>It belongs to another view: a quiet card, and a ball on the model in place of the line.</summary>
    NoLine,
}
