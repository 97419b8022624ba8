using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>A list of the school picker: a tap on a school ends the pick.</summary>
public abstract class SchoolList : GLayout, IContentLayout, IContentData
{
    protected JsonArray Rows { get; private set; } = [];

    public abstract void InitData(JsonNode data);

    public JsonNode? _getItemData(int index) => index < Rows.Count ? Rows[index] : null;

    public virtual void _clickItem(JsonNode data) => SchoolPickerTask.Current?.SetResult((JsonObject)data);

    public virtual void _renderItem(JsonNode data, UiObject item) => item.Text = data.TextOf("schoolName");

    public string? _provideItem(int index) => null;

    protected void Fill(JsonArray rows)
    {
        Rows = rows;
        _layout!.ItemCount = rows.Count;
    }
}

/// <summary>The schools that begin with one letter.</summary>
[CustomGComponent("SchoolPicker", "item_snap")]
public sealed class item_snap : SchoolList
{
    public override void InitData(JsonNode data)
    {
        Text = data.TextOf("pre");
        Fill(data.ListOf("school"));
        _layout!.ResizeToFit();
    }
}

/// <summary>The schools whose names hold the search text, which is coloured there.</summary>
[CustomGComponent("SchoolPicker", "part_search")]
public sealed class part_search : SchoolList
{
    private const string FORMAT_HIGHLIFHT = "[color=#00AEFF]{0}[/color]";
    private string _searchKey = "";
    private CardList card = null!;

    public override void InitData(JsonNode data)
    {
        _searchKey = data.TextOf("searchKey");
        Fill(data.ListOf("result"));
        card.Fit();
        Show("_empty", Rows.Count == 0);
    }

    public override void _renderItem(JsonNode data, UiObject item) =>
        item.Text = data.TextOf("schoolName").Replace(_searchKey, FORMAT_HIGHLIFHT.Replace("{0}", _searchKey));

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        card = new CardList(_layout!, below: 48);
    }
}

/// <summary>All sections, and the bar of letters that leads to them.</summary>
[CustomGComponent("SchoolPicker", "part_sort")]
public sealed class part_sort : SchoolList
{
    [BindingPath]
    private readonly UiList _slider = null!;

    [BindingPath]
    private readonly UiController _sliderLink = null!;

    public override void InitData(JsonNode data)
    {
        _slider.RemoveChildrenToPool();
        _sliderLink.ClearPages();
        foreach (JsonNode? section in (JsonArray)data)
        {
            _slider.AddItemFromPool()!.Text = section.TextOf("pre");
            _sliderLink.AddPage(section.TextOf("pre"));
        }

        Fill((JsonArray)data);
        Follow();
    }

    public override void _clickItem(JsonNode data)
    {
    }

    /// <summary>A section fills itself.</summary>
    public override void _renderItem(JsonNode data, UiObject item)
    {
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _slider.OnClickItem.Add(context => GoTo(_slider.GetChildIndex((UiObject)context.Data!)));
        _layout!.ScrollPane!.OnScroll.Add(Follow);
    }

    /// <summary>The last sections come into view without being the first there.</summary>
    private void GoTo(int section)
    {
        _layout!.ScrollToView(section, animated: false, setFirst: true);
        Mark(section);
    }

    /// <summary>Marks the letter of the first section in view.</summary>
    private void Follow()
    {
        if (Rows.Count > 0)
        {
            Mark(_layout!.FirstIndexInView);
        }
    }

    private void Mark(int section)
    {
        _sliderLink.SetSelectedIndexSilently(section);
        _slider.SelectedIndex = section;
    }
}
