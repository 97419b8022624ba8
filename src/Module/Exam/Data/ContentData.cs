namespace Kelto.Module;

/// <summary>One answer on its way to the server or back.</summary>
public sealed class ContentData
{
    public int id { get; set; }

    /// <summary>One of <see cref="AnswerStatus"/>.</summary>
    public string? questionStatus { get; set; }

    public string? userSelect { get; set; }
}
