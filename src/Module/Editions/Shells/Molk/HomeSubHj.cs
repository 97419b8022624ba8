/*
 * Shows the education tab as rows of cards. HomeSubHj chooses the kind of row by whether its
 * record has a title; EducationRow filters the cards, draws them and sends a click to
 * MoLkHomeDefined.HandleHjJump. Both store _layoutData before they set ItemCount, because the
 * methods that take an index read from it.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>The tab "患教": rows of cards, some with a title.</summary>
[CustomGComponent("MOLKHome", "HomeSubHj")]
public sealed class HomeSubHj : GLayout, IContentLayout, IContentData
{
    private JsonArray _layoutData = [];

    public void InitData(JsonNode data)
    {
        _layoutData = data.ListOf("children");
        _layout!.ItemCount = _layoutData.Count;
    }

    public JsonNode? _getItemData(int index) => _layoutData[index];

    /// <summary>The rows do the work.</summary>
    public void _clickItem(JsonNode data)
    {
    }

    public void _renderItem(JsonNode data, UiObject item)
    {
    }

    /// <summary>
    /// A record without "modelName" becomes an hj_hbox, any other an hj_hflow, which shows that
    /// name as its title.
    /// </summary>
    public string? _provideItem(int index) =>
        _layoutData[index].TextOf("modelName").Length == 0 ? "ui://MOLKHome/hj_hbox" : "ui://MOLKHome/hj_hflow";
}

/// <summary>A row of cards. What this program doesn't offer has none.</summary>
public abstract class EducationRow : GLayout, IContentLayout, IContentData
{
    /// <summary>
    /// The id of a card that is left out even when jp_used.IsOffered accepts it.
    /// </summary>
    private const string Assessment = "151";
    private JsonNode[] _layoutData = [];

    public virtual void InitData(JsonNode data)
    {
        // Filtered before counting, so an index means a card that is kept: of A, one with the id
        // above, and B, B has index 1.
        _layoutData = [.. data.ListOf("children").OfType<JsonNode>().Where(card => jp_used.IsOffered(card) && card.TextOf("id") != Assessment)];
        // Set both ways, so a row hidden for lack of cards shows again when new data brings some.
        IsVisible = _layoutData.Length > 0;
        _layout!.ItemCount = _layoutData.Length;
    }

    public JsonNode? _getItemData(int index) => _layoutData[index];

    public void _clickItem(JsonNode data) => MoLkHomeDefined.Instance.HandleHjJump(data);

    public void _renderItem(JsonNode data, UiObject item)
    {
        var card = (UiComponent)item;
        card.Text = data.TextOf("modelName");
        card.Icon = data.TextOf("modelIcon");
        card.Write("desc", data.TextOf("desc"), mayLack: true);
        // Set for each card in both directions, so one drawn again with other data doesn't keep
        // the former state.
        card.Show("desc", data.TextOf("desc").Length > 0, mayLack: true);
    }

    public virtual string? _provideItem(int index) => null;
}

/// <summary>A row without a title.</summary>
[CustomGComponent("MOLKHome", "hj_hbox")]
public sealed class hj_hbox : EducationRow;

/// <summary>A row with a title and a large first card.</summary>
[CustomGComponent("MOLKHome", "hj_hflow")]
public sealed class hj_hflow : EducationRow
{
    public override void InitData(JsonNode data)
    {
        Text = data.TextOf("modelName");
        base.InitData(data);
    }

    /// <summary>
    /// Index 0 is the first card left after filtering, so when the server's first card is dropped,
    /// the next one gets this resource.
    /// </summary>
    public override string? _provideItem(int index) => index == 0 ? "ui://54hx7nswdf7nl" : null;
}
