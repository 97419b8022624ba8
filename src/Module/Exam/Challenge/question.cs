namespace Kelto.Module;

#pragma warning disable CS8981 // the record is named like its list in the level
/// <summary>Asks for one structure, and keeps what was picked.</summary>
public sealed class question
{
    public string? modelNo { get; set; }

    public string? content { get; set; }

    public string? cameraParams { get; set; }

    /// <summary>Parts that lie in front, with "," between them.</summary>
    public string? hide { get; set; }

    public string? clickModeName { get; set; }

    /// <summary>0 open, 1 right, 2 wrong.</summary>
    public int questionState { get; set; }

    public int id { get; set; }

    public int questionType { get; set; }

    public int tollgateId { get; set; }
}
