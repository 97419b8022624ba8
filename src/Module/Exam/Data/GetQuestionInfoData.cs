namespace Kelto.Module;

/// <summary>The answers that the server holds for one paper.</summary>
public sealed class GetQuestionInfoData
{
    public string? msg { get; set; }

    public string? appVersion { get; set; }

    public int code { get; set; }

    public int chapterId { get; set; }

    public string? appId { get; set; }

    public int paperId { get; set; }

    /// <summary>A list of <see cref="ContentData"/> as text.</summary>
    public string? content { get; set; }
}
