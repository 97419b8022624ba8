/*
 * Fills a home page from one server record whose "children" are read by position: the first gives
 * the tiles that lead into the topic, the second and third each give a row of films. A tap on a
 * way looks its type up in a fixed table and opens a view of the home, while a tap on a film
 * starts the video player. The order of the children therefore decides which list shows what.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>Trigger points: the ways into the topic, below them films.</summary>
[CustomGComponent("MOLKHome", "zl_cfd")]
public sealed class zl_cfd : HomeSubContent
{
    private static readonly Dictionary<string, string> ways = new()
    {
        ["qscfd"] = "QUYU0000", ["zzfa"] = "CFDScheme", ["bwjs"] = "CFDArea",
    };

    [BindingPath]
    private readonly UiList _part1 = null!;

    [BindingPath]
    private readonly UiList _part2 = null!;

    [BindingPath]
    private readonly UiList _part3 = null!;

    [BindingPath]
    private readonly UiObject _btnMore = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _btnMore.OnClick.Add(WkMyListScene.BuildCfdMoreWk);
    }

    protected override void Fill(JsonNode record)
    {
        JsonArray parts = record.ListOf("children");
        _part1.Fill(parts.ElementAtOrDefault(0).ListOf("children"), static (tile, way) =>
            tile.Show(way, "modelName", "modelIcon", () => Open(way.TextOf("type"))));
        ShowFilms(_part2, parts.ElementAtOrDefault(1));
        ShowFilms(_part3, parts.ElementAtOrDefault(2));
    }

    private static void Open(string type)
    {
        // A type without an entry in the table does nothing, so a new kind of way needs a row
        // there first; "zzfa", for example, opens "CFDScheme".
        if (ways.TryGetValue(type, out string? content))
        {
            MoLkHomeDefined.Instance.GotoView("触发点", content, "");
        }
    }

    private static void ShowFilms(UiList list, JsonNode? part) => list.Fill(part.ListOf("children"), static (tile, film) =>
    {
        tile.Icon = film.TextOf("introductionVideoCover");
        tile.Text = film.TextOf("modelName"); // empty where the cover says it
        string address = film.TextOf("introductionVideo");
        // A film without an address gets null as its handler, so that a tap doesn't start the
        // player with nothing to play.
        tile.OnClick.Set(address.Length == 0 ? null : () => VideoSystem.Instance.PlayVideo(address, ""));
    });
}
