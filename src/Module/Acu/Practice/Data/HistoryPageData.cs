/*
 * Holds one page of submitted papers with its paging counts, as GetUesrQuestionListPage reads it.
 * An entry goes on to OpenRecord, which uses only its id and name and fetches questions and
 * answers anew.
 */
namespace Kelto.Module;

/// <summary>A page of the user's own papers.</summary>
public sealed class HistoryPageData
{
    public int totalCount { get; set; }

    public int pageSize { get; set; }

    public int totalPage { get; set; }

    public int currPage { get; set; }

    /// <summary>
    /// Null when the reply had no page, so test it before looping.
    /// </summary>
    public List<HistoryPracticeList>? list { get; set; }
}

/// <summary>A paper that was submitted.</summary>
public sealed class HistoryPracticeList
{
    /// <summary>
    /// OpenRecord sends an empty id in place of null.
    /// </summary>
    public string? id { get; set; }

    public int mbId { get; set; }

    public int chapterId { get; set; }

    public string? paperId { get; set; }

    public string? content { get; set; }

    public float? score { get; set; }

    public string? addTime { get; set; }

    public string? appVersion { get; set; }

    public string? appId { get; set; }

    public string? business { get; set; }

    public int errorQuestionNums { get; set; }

    public int completeQuestionNums { get; set; }

    public int totalQuestionNums { get; set; }

    /// <summary>1 a chapter, 2 an own paper.</summary>
    public int answerSource { get; set; }

    public string? name { get; set; }

    public string? type { get; set; }
}
