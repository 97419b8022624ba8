using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A list of pictures that opens behind a menu, with the title over it.</summary>
/// <param name="List">The list's name on the page.</param>
/// <param name="Page">The panel's page that shows it.</param>
/// <param name="Title">The title's name on the page; only the sheet has one.</param>
/// <param name="TitleText">The number of the title's text.</param>
/// <param name="WideLimit">Longer names take two lines in the side panel.</param>
/// <param name="NarrowLimit">Longer names take two lines in the sheet.</param>
internal sealed record ContentArea(
    string List, ShowPanelCtrlType Page, string Title, int TitleText, int WideLimit, int NarrowLimit)
{
    public static readonly ContentArea Landmarks = new("ListContent", ShowPanelCtrlType.show2, "", 0, 10, 6);
    public static readonly ContentArea Motions =
        new("ListContent2", ShowPanelCtrlType.show4, "AnimTitle2", 119, int.MaxValue, int.MaxValue);
    public static readonly ContentArea Films = new("ListContent3", ShowPanelCtrlType.show5, "AnimTitle3", 118, 16, 10);

    public static void Clear(UiList list)
    {
        list.ScrollPane?.ScrollTop();
        list.RemoveChildrenToPool();
    }

    /// <summary>Breaks a text in its middle when it is longer than the limit.</summary>
    public static string TextChangeLine(string text, int limit) =>
        text.Length > limit ? text.Insert(text.Length / 2, "\n") : text;

    /// <summary>Fills the area with one row for each entry.</summary>
    /// <param name="page">The panel's page.</param>
    /// <param name="isHorizontal">Whether that is the side panel.</param>
    /// <param name="entries">What the rows stand for.</param>
    /// <param name="look">A row's name and the address of its picture.</param>
    /// <param name="tap">What a touch on a row does.</param>
    public UiList Fill<T>(
        UiComponent page, bool isHorizontal, IEnumerable<T> entries, Func<T, (string Name, string Icon)> look, Action<T> tap)
    {
        var list = (UiList)page.GetChild(List)!;
        Clear(list);
        foreach (T entry in entries)
        {
            (string name, string icon) = look(entry);
            var row = (UiComponent)list.AddItemFromPool()!;
            SetPicture(row, icon);
            row.Text = TextChangeLine(name, isHorizontal ? WideLimit : NarrowLimit);
            row.Data = "GP:Normal-Select";
            row.Name = row.Text;
            row.OnClick.Set(() => tap(entry));
        }

        if (!isHorizontal)
        {
            FitSheet(page, list);
        }

        return list;
    }

    /// <summary>Film rows keep their picture in a frame of their own.</summary>
    private static void SetPicture(UiComponent row, string address)
    {
        UiObject target = (row.GetChild("icon") as UiComponent)?.GetChild("icon") ?? row;
        target.Icon = PackagedIcon.Of(address);
    }

    private void FitSheet(UiComponent page, UiList list)
    {
        if (Title.Length > 0 && page.GetChild(Title) is { } title)
        {
            title.Text = MultiLanguageSystem.Instance.GetTxtContent(TitleText);
        }

        list.ResizeToFit();
        list.Height = Math.Min(list.Height, PanelSheet.Highest);
    }
}
