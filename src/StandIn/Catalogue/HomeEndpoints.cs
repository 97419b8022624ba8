/*
 * Serves banners, layouts and acupuncture trees from the homes samples, and keeps the features
 * that members pick. MapFeatures holds the choices in the drawer by member id: saveV2 writes a
 * list of feature ids, and newestLayoutListV2 reads it back. Features turns such ids into full
 * records. Without a known token a client sees the usual choice but can't save one.
 */
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>What stands on the homes of the editions for students, and the features that members choose for theirs.</summary>
internal static class HomeEndpoints
{
    public static void Map(WebApplication app, Sample sample)
    {
        JsonNode Of(string key) => sample.Study["homes"][key]!;
        app.OnGet("/v5/app/appBanner/appBannerList", ask => Answer.Ok(new { list = Of("banners")[ask["business"]] ?? new JsonArray() }));
        app.OnGet("/v3/app/lumesko/appBanner/appBannerList", _ => Answer.Ok(new { list = Of("banners")["DROV"] }));
        app.OnGet("/v5/app/omactivity/omActiveBanner", _ => Answer.Ok(new { omActiveBanner = Of("activity") }));
        app.OnGet("/v1/app/combo/clickBanner", _ => Answer.Ok());
        app.OnGet("/corvalis/v4/app/homepagelayout/treeList", _ => Answer.Ok(new { treeList = Of("layout") }));
        MapFeatures(app, sample);
        MapAcupuncture(app, Of);
    }

    /// <summary>Members keep their own choice, in its order; others see the usual one.</summary>
    private static void MapFeatures(WebApplication app, Sample sample)
    {
        Kept<ByMember<string[]>> chosen = sample.Drawer.Keep("layouts", () => new ByMember<string[]>());
        // Empty when the token belongs to no member: saveV2 then refuses, and the reading path
        // finds no saved choice.
        string Owner(Ask ask) => sample.Members.OfToken(ask.Token)?.mbId.ToString() ?? "";
        app.OnGet("/corvalis/app/memberHomePageLayout/newestLayoutListV2", ask =>
        {
            string owner = Owner(ask);
            // Only a missing choice leads to the usual one. A member who saved an empty list has
            // an empty array here, not null, and sees no features.
            return Answer.Ok(new { data = Features(sample, chosen.Look(all => all.GetValueOrDefault(owner)) ?? Ids(sample, "chosen")) });
        });
        app.OnPost("/corvalis/app/memberHomePageLayout/saveV2", ask =>
        {
            if (Owner(ask) is not { Length: > 0 } owner)
            {
                return Answer.Expired();
            }

            // Replaces the member's earlier list. Empty parts are dropped, so "3,,7" is kept as 3
            // and 7.
            chosen.Change(all => all[owner] = ask["layoutIds"].Split(',', StringSplitOptions.RemoveEmptyEntries));
            return Answer.Ok();
        });
        app.OnGet("/corvalis/v2/app/homepagelayout/specialList", _ => Answer.Ok(new { data = Features(sample, Ids(sample, "special")) }));
        app.OnGet("/corvalis/v2/app/homepagelayout/newListV2", _ => Answer.Ok(new { data = Features(sample, Ids(sample, "newest")) }));
        app.OnGet("/corvalis/v2/app/homepagelayout/usedList", _ => Answer.Ok(new { treeList = sample.Study["homes"]["features"] }));
    }

    private static void MapAcupuncture(WebApplication app, Func<string, JsonNode> of)
    {
        app.OnGet("/ultimate/app/struct/acuCategory", _ => Answer.Ok(new { acuCategary = new[] { new { children = of("acuCategory") } } }));
        app.OnGet("/v2/app/pewa/getAcuCategory", _ => Answer.Ok(new { acuCategary = new[] { new { children = of("acupuncture") } } }));
        // Both paths give the same answer: the entries of cateId, or an empty array where there
        // are none.
        foreach (string path in new[] { "/ultimate/app/struct/structList", "/v2/app/pewa/getAcuList" })
        {
            app.OnGet(path, ask => Answer.Ok(new { structs = of("structs")[ask["cateId"]] ?? new JsonArray() }));
        }
    }

    /// <summary>
    /// Ids become text so that numbers and strings in the samples compare alike.
    /// </summary>
    private static string[] Ids(Sample sample, string list) => [.. sample.Study["homes"][list]!.AsArray().Select(id => id!.ToString())];

    private static JsonNode[] Features(Sample sample, string[] ids)
    {
        JsonNode[] all = [.. sample.Study["homes"]["features"]!.AsArray().SelectMany(group => group!["children"]!.AsArray()).OfType<JsonNode>()];
        // Follows the order of ids and leaves out those without a feature: with features 3 and 7,
        // the ids 7, 9, 3 give 7 and 3.
        return [.. ids.Select(id => all.FirstOrDefault(feature => feature["id"]!.ToString() == id)).OfType<JsonNode>()];
    }
}
