/*
 * Lists the member's marks page by page, each row filled by MarkRow from the server's JSON.
 * MyNotesFgui joins the list control to a ServerList, whose loader asks NoteDefined for the folder
 * that the chosen tab stands for. A change of tab, a return to the front, a deletion and the
 * Outdated event each load again through marks, which is set in WaitBindingDataB.
 */
using System.Text.Json.Nodes;
using Kelto.Module.PopWindow;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A mark in the list: its picture, title, note and day.</summary>
[CustomGComponent("Notes", "MarkRow")]
public sealed class MarkRow : CustomGButton
{
    public void Show(JsonNode mark, Action delete)
    {
        Icon = mark.TextOf("iconUrl");
        Text = mark.TextOf("title");
        GetChild("note")!.Text = mark.TextOf("note").ReplaceLineEndings(" ");
        // Keeps what stands before the first space, so "day time" gives "day"; a text without a
        // space stays whole.
        GetChild("date")!.Text = mark.TextOf("createTime").Split(' ')[0];
        GetChild("bin")!.OnClick.Set(context =>
        {
            // Without this the tap on the bin would also count as a click on the row, which opens
            // the mark.
            context.StopPropagation();
            delete();
        });
    }
}

/// <summary>The member's marks in two tabs: views with a note, and views with labels.</summary>
[CustomGComponent("Notes", "MyNotes")]
public sealed class MyNotesFgui : GPanel<MyNotePageFunction>
{
    private const int PageSize = 20;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly GListDataWrapper _list = null!;

    [BindingPath]
    private readonly UiObject _nullDataTip = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    [BindingPath]
    private readonly UiController folder = null!;

    private ServerList marks = null!;

    /// <summary>
    /// Only the page named Atlast selects that folder; any other page name counts as Note.
    /// </summary>
    private FolderType Folder => folder.SelectedPage == nameof(FolderType.Atlast) ? FolderType.Atlast : FolderType.Note;

    /// <summary>A mark that was opened from here may have other words now.</summary>
    public override void RestoreToFront()
    {
        base.RestoreToFront();
        Reload();
    }

    public override void Dispose()
    {
        // The manager is shared and would otherwise keep this panel referenced and go on calling
        // Reload after its disposal.
        BookMarkManager.instance.Outdated -= Reload;
        base.Dispose();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _topAdapter.Height = TopAdapter.GetHeight();
        On("_back", BindingFunction.GoBack);
        _list.OnItemRenderer = (_, data, item) => ((MarkRow)item).Show((JsonNode)data!, () => AskToDelete((JsonNode)data!));
        _list.OnItemClick = (_, data, _) => LoadMarker.Instance.ShowNewMarker(((JsonNode)data!).TextOf("mkNo"));
        marks = new ServerList(_list, (page, done, failed) => NoteDefined.GetPage(Folder, page, PageSize, done, failed))
        {
            PageSize = PageSize, Nothing = isEmpty => _nullDataTip.IsVisible = isEmpty, Failed = _failed,
        };
        folder.OnChanged.Add(marks.LoadOther);
        BookMarkManager.instance.Outdated += Reload;
        marks.Load();
    }

    /// <summary>
    /// A call before WaitBindingDataB has set marks does nothing; that method does the first load
    /// itself.
    /// </summary>
    private void Reload() => marks?.Load();

    private void AskToDelete(JsonNode mark)
    {
        var question = new Text { text = $"“{mark.TextOf("title")}”\n{PopWindowTest.Say("删除后不能恢复。")}", Style = PopWindowTest.Question };
        // The list loads again only from Delete's success callback, so after a failure the row
        // stays.
        PopWindowScene.Show(true, "删除笔记", question, "删除", "取消", () => NoteDefined.Delete(mark.TextOf("mkNo"), marks.Load), static () => { });
    }
}
