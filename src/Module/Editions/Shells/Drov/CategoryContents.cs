using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_DROV;

/// <summary>The contents of a category, which the server names when its tab is first chosen.</summary>
[CustomGComponent("HomePage_DROV", "content_sty2")]
[CustomGComponent("Chapter_DROV", "ChapterStyle_jlxt")]
public sealed class content_grid : HomeSubContent
{
    [BindingPath]
    private readonly UiList _grid = null!;

    protected override void Fill(JsonNode record) => new ServerContent(
        this, (done, failed) => HomeDefined.RequestHomeSubData(record, done, failed), answer =>
        {
            JsonArray entries = answer.ListOf("structs");
            _grid.Fill(entries, static (tile, entry) =>
                tile.Show(entry, "struct_name", "first_icon_url", () => DvHomeDefined.Instance.HomeTabJumpUtil(entry)));
            return entries.Count > 0;
        }).Load();
}

/// <summary>A category with sections, one below the other. The first one may do without a title.</summary>
[CustomGComponent("HomePage_DROV", "content_sty1")]
public sealed class content_vbox : HomeSubContent
{
    [BindingPath]
    private readonly UiList _vBox = null!;

    protected override void Fill(JsonNode record)
    {
        foreach (JsonNode section in record.ListOf("children").OfType<JsonNode>())
        {
            string url = section.TextOf("fy_name").Length == 0 ? "ui://vmhz0219jly6h" : "ui://vmhz0219jly6i";
            (_vBox.AddItemFromPool(url) as IContentData)?.InitData(section);
        }
    }
}

/// <summary>Entries of a section, which come with it.</summary>
public abstract class SectionLayout : GLayout, IContentLayout, IContentData
{
    private JsonArray _layoutData = [];

    public virtual void InitData(JsonNode data)
    {
        _layoutData = data.ListOf("children");
        _layout!.ItemCount = _layoutData.Count;
    }

    public JsonNode? _getItemData(int index) => _layoutData[index];

    public void _clickItem(JsonNode data) => DvHomeDefined.Instance.HomeTabJumpUtil(data);

    public void _renderItem(JsonNode data, UiObject item)
    {
        item.Text = data.TextOf("fy_name");
        item.Icon = data.TextOf("icon");
    }

    public virtual string? _provideItem(int index) => null;
}

/// <summary>A section without a title; its first entry is wide.</summary>
[CustomGComponent("HomePage_DROV", "element_sty1")]
public sealed class element_sty1 : SectionLayout
{
    public override string? _provideItem(int index) => index == 0 ? "ui://vmhz0219jly6d" : "ui://vmhz0219jly6f";
}

/// <summary>A section with a title.</summary>
[CustomGComponent("HomePage_DROV", "element_sty2")]
public sealed class content_style2 : SectionLayout
{
    public override void InitData(JsonNode data)
    {
        Text = data.TextOf("fy_name");
        base.InitData(data);
    }
}
