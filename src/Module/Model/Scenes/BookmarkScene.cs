namespace Kelto.Module;

/// <summary>A model scene that opens from content or from a saved view.</summary>
public abstract class BookmarkScene : RecipeScene
{
    protected BookmarkScene(string noun, PPTRkeyMode mode)
        : base(noun, mode)
    {
    }

    protected BookmarkScene(MarkerEntity mark, PPTRkeyMode mode)
        : base(mark.nounNo, mode) => Bookmark = mark;

    public bool IsBookMark => Bookmark is not null;

    public MarkerEntity? Bookmark { get; }

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override string StartLine => "models scene  init.";
}
