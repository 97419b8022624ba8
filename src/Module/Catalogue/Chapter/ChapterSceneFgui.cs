/*
 * Holds two kinds of chapter page, both built on ChapterPage and both adding a callback before the
 * base binding runs. The first switches its grid to film cells when items carry a video address.
 * The second alternates between the grid and a panel of meridians, depending on which callback the
 * function invokes.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The usual chapter page; films have cells of their own.</summary>
[CustomGComponent("Chapter", "Chapter1")]
[CustomGComponent("GuanHuai_Chapter", "Chapter1")]
public sealed class ChapterSceneFgui : ChapterPage
{
    private const string FilmCell = "ui://4dfz402loik19";
    private const int LongestLabel = 13;
    private bool showsFilms;

    protected override string LabelOf(string name) => StringUtils.TransBref(LongestLabel, name);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        Grid.OnItemProvider = _ => showsFilms ? FilmCell : null;
    }

    protected override void WaitBindingDataB()
    {
        BindingFunction.OnFilteredVideosData = ShowItems;
        base.WaitBindingDataB();
    }

    protected override void ShowItems(IReadOnlyList<JsonObject> items)
    {
        // Set before the base updates the grid, because the cell provider reads it. One item with
        // an address switches the whole grid.
        showsFilms = items.Any(static item => item.TextOf("video_url").Length > 0);
        base.ShowItems(items);
    }
}

/// <summary>The chapter of the meridians: the twelve main ones stand in a panel with the hours of the day.</summary>
[CustomGComponent("Chapter", "Chapter2")]
[CustomGComponent("GuanHuai_Chapter", "Chapter2")]
public sealed class ChapterSceneFgui2 : ChapterPage
{
    [BindingPath("PewaPanel")]
    private readonly PEWAPanelComponent meridians = null!;

    protected override void WaitBindingDataB()
    {
        meridians.OnItemClick = (_, item, _) => BindingFunction.GotoModelScene(item);
        BindingFunction.OnFilteredPEWASceneData = items =>
        {
            // The base ShowItems does not run for the panel, so the grid and the hint of the group
            // before are cleared here.
            Grid.Clear();
            EmptyHint.IsVisible = false;
            meridians.Update(items);
        };
        // Comes last: an entry with its own items is filtered during this call, and without the
        // callback above the meridians would land in the grid.
        base.WaitBindingDataB();
    }

    protected override void ShowItems(IReadOnlyList<JsonObject> items)
    {
        meridians.Hide();
        base.ShowItems(items);
    }
}
