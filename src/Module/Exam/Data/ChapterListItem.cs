namespace Kelto.Module;

/// <summary>A chapter of a textbook, or one below it that opens a content.</summary>
public sealed class ChapterListItem
{
    public int id { get; set; }

    public int digitalBookId { get; set; }

    public string? title { get; set; }

    public int parentId { get; set; }

    public string? createTime { get; set; }

    public string? updateTime { get; set; }

    public int sort { get; set; }

    public string? isCharge { get; set; }

    public string? description { get; set; }

    public string? appId { get; set; }

    public List<ChapterListItem>? children { get; set; }
}
