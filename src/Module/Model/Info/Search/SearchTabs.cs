using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Structures, those of one system in a card.</summary>
[CustomGComponent("SearchPackage(GuanHuai)", "StSubStructView")]
[CustomGComponent("SearchPackage", "StSubStructView")]
public sealed class StSubStructView : SearchTab
{
    private static string Folder => PackageName.Contains("GuanHuai") ? "ui://mo59f3hywolv14" : "ui://09isbfdhqev5u";

    protected override void Render(List<SearchResDefinition> results)
    {
        object[] rows = [.. results.GroupBy(result => result.Classify).SelectMany(group => group.Cast<object>().Prepend(group.Key))];
        UiList list = Content;
        list.SetVirtual();
        list.ItemProvider = index => rows[index] is string ? Folder : list.DefaultItem;
        list.ItemRenderer = (index, row) =>
        {
            if (rows[index] is not SearchResDefinition result)
            {
                row.Text = (string)rows[index];
                return;
            }

            row.Text = result.ResName;
            Place(row, rows[index - 1] is string, index + 1 == rows.Length || rows[index + 1] is string);
            row.OnClick.Set(() => Open(result));
        };
        list.ItemCount = rows.Length;
        list.RefreshVirtualList();
        list.ScrollPane?.ScrollTop();
    }
}

/// <summary>Whole contents with their pictures.</summary>
[CustomGComponent("SearchPackage(GuanHuai)", "StSubImgTextView")]
[CustomGComponent("SearchPackage", "StSubImgTextView")]
public sealed class StSubImgTextView : SearchTab
{
    protected override void Render(List<SearchResDefinition> results)
    {
        Content.SetVirtual();
        Content.ItemRenderer = (index, card) => Show((UiComponent)card, results[index]);
        Content.ItemCount = results.Count;
        Content.RefreshVirtualList();
        Content.ScrollPane?.ScrollTop();
    }

    private void Show(UiComponent card, SearchResDefinition result)
    {
        card.Text = result.ResName;
        if (card.GetChild("icon") is UiComponent frame)
        {
            string picture = PackagedIcon.Of(result.ResIcon);
            bool isIcon = picture.StartsWith("ui://", StringComparison.Ordinal);
            frame.GetChild("icon")!.Icon = isIcon ? picture : "";
            frame.GetChild("photo")!.Icon = isIcon ? "" : picture;
        }

        card.OnClick.Set(() => Open(result));
    }
}

/// <summary>Names alone, in one card.</summary>
[CustomGComponent("SearchPackage(GuanHuai)", "StSubTextView")]
[CustomGComponent("SearchPackage", "StSubTextView")]
public sealed class StSubTextView : SearchTab
{
    protected override void Render(List<SearchResDefinition> results) => Content.Fill(results, (row, result) =>
    {
        row.Text = result.ResName;
        Place(row, result == results[0], result == results[^1]);
        row.OnClick.Set(() => Open(result));
    });
}

/// <summary>All kinds of results below each other.</summary>
[CustomGComponent("SearchPackage(GuanHuai)", "StSubView")]
[CustomGComponent("SearchPackage", "StSubView")]
public sealed class StSubView : SearchTab
{
    private const float HighestPart = 800;

    public override void InstanceRequest() => Render([.. Groups.SelectMany(group => group.Results).Distinct()]);

    protected override void Render(List<SearchResDefinition> results)
    {
        Content.RemoveChildren(0, -1, true);
        Content.ScrollPane?.ScrollTop();
        if (results.Count == 0)
        {
            kelto_log.error_log("初始化数据不能为空");
        }

        foreach (var kind in results.OrderBy(result => result.SearchSort).GroupBy(result => result.SearchType))
        {
            SearchTab part = For(kind.Key);
            part.Take([.. kind], currentSearchType, "");
            part.SetSize(Content.Width, HighestPart);
            Content.AddChild(part);
            part.ShowWhole(kind.Key, HighestPart);
        }
    }
}
