namespace Kelto.Module;

/// <summary>The chapters of one kind of practice.</summary>
public sealed class AcuChapterList
{
    public List<AcuPracticeChapterData>? systemTest { get; set; }
}

/// <summary>A chapter; only those of the third level hold questions.</summary>
public sealed class AcuPracticeChapterData
{
    public int chapterId { get; set; }

    public int chapterParentId { get; set; }

    public string? chapterName { get; set; }

    public string? chapterDesc { get; set; }

    /// <summary>The kind of practice as users know it.</summary>
    public string? type { get; set; }

    /// <summary>The view in which the questions are asked.</summary>
    public string? appId { get; set; }

    public int totalQuestionNums { get; set; }

    public int completionQuestionNums { get; set; }

    public int errorQuestionNums { get; set; }

    public object? content { get; set; }

    public List<AcuPracticeChapterData>? children { get; set; }
}
