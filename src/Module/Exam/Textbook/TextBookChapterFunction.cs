/*
 * Loads the chapters of one textbook and shows them as a tree whose leaves open content by their
 * appId. UiInstance prepares the page, UiInstanceAfter attaches the tree to the list and starts
 * the load, and ShowChapters fills the tree from the book field once it is there.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The chapters of a textbook; each leaf opens its content.</summary>
public sealed class TextBookChapterFunction(BaseKeltoScene scene, FunctionID fid, MenuData data, bool defaultEventActive)
    : ChapterListFunction(scene, fid, defaultEventActive)
{
    private readonly ChapterTree<ChapterListItem> chapters = new()
    {
        Show = static (row, leaf) =>
        {
            // Only the title is written; the progress text is emptied because rows of this layout
            // also have that field.
            row.Write("title_leaf", leaf.title);
            row.Write("progress", "");
        },
        Open = static leaf => EngineMessageManager.Instance.changeSubmodel(leaf.appId ?? "", AddScentType.Overlay, PPTRkeyMode.CopyPTT),
    };

    /// <summary>
    /// Null until a load has succeeded, and null again if a later one brings nothing.
    /// </summary>
    private TextBookRoot? book;

    public MenuData menuData { get; } = data;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        Page.Write("title", "");
        Page.Show("errorOptionLib", false);
        Page.Show("BtnTitle", false);
        ChapterList.DefaultItem = "ui://Exercises/CountRow";
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        chapters.StandIn(ChapterList);
        // While the page is turning no new load is started.
        if (!IsTurning)
        {
            Guard.Follow(this, Load(async () =>
            {
                book = await TextBookDefined.GetChapterData(menuData.app_id);
                ShowChapters();
                // False tells Load that no book came.
                return book is not null;
            }));
        }
    }

    protected override void ShowChapters()
    {
        // The load is awaited, so the page may be gone by the time it ends; without a book the
        // page stays as it is.
        if (!Page.IsDisposed && book is not null)
        {
            Page.Write("title", book.bookName);
            // treeList can't be null here, as TextBookDefined returns only books that have one. A
            // chapter without children gives an empty branch.
            chapters.Fill(book.bookName ?? "", book.treeList!.Select(chapter => (chapter.title ?? "", (IReadOnlyList<ChapterListItem>)(chapter.children ?? []))));
        }
    }
}
