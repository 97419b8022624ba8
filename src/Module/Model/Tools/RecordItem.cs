namespace Kelto.Module;

/// <summary>One step of a record; numbers are kept as texts.</summary>
public sealed class RecordItem
{
    public ActionType type { get; set; }

    /// <summary>The part that was tapped.</summary>
    public string modelName { get; set; } = "";

    public string pos { get; set; } = "";

    public string deltaPos { get; set; } = "";

    public string larger { get; set; } = "";

    public string touchDelta { get; set; } = "";

    /// <summary>Something was switched on (1) or off (0).</summary>
    public string active { get; set; } = "";
}
