namespace Kelto.Module;

/// <summary>The server's answer with the chapters of a textbook.</summary>
public sealed class TextBookRoot
{
    public string? msg { get; set; }

    public int code { get; set; }

    public List<ChapterListItem>? treeList { get; set; }

    public string? bookName { get; set; }
}
