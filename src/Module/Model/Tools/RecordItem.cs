namespace Kelto.Module;

public enum RecordType
{
    Rotation,
    Zoom,
    Pan,
    MouseRollWheel,
}

/// <summary>One step of a record; numbers are kept as texts.</summary>
public sealed class RecordItem
{
    public RecordType type { get; set; }

    public string pos { get; set; } = "";

    public string deltaPos { get; set; } = "";

    public string larger { get; set; } = "";

    public string touchDelta { get; set; } = "";
}
