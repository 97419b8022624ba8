/*
 * Checks the translation between a content item's texts and what is on screen, in both directions.
 * Menus are built from the texts of a kevr_noun, the texts are rebuilt from a dictionary of part
 * states, and KevrTemplateDefined turns such a dictionary into a loading order.
 */
namespace Kelto.Module.Tests;

public class LayerMenuTests
{
    [Fact]
    public void Menus_follow_the_three_texts_of_a_content_item()
    {
        using var content = new ContentCopy();
        // The three texts run in parallel, by position. Menu 3 takes the group (1,2,3) and the
        // current layer 2, menu 7 takes (1) and 0; commas separate layers and colons separate
        // groups.
        var noun = new kevr_noun { nounNo = "N", rm_list = "3,7", rm_layerlist_list = "(1,2,3):(1)", layer_list = "2,0" };
        List<KeltoRightMenuDefinition> menus = KeltoRightMenuDefined.GetInstance().GetRightMenusByNoun(noun)!;

        Assert.Equal([(3, "肌肉", 3, 2, 3), (7, "皮肤", 1, 0, 1)], menus.Select(menu =>
            (menu.RmId, menu.RmName, menu.TotalLayer, menu.NowLayerNo, menu.KeltoRightMenuDataDefinitions.Count)));
        // Repeating the question returns the same list object, so callers share it. After a
        // language change a new list is needed, because the menu names are translated.
        Assert.Same(menus, KeltoRightMenuDefined.GetInstance().GetRightMenusByNoun(noun));
        MultiLanguageSystem.Instance.SetLanguage("en");
        Assert.NotSame(menus, KeltoRightMenuDefined.GetInstance().GetRightMenusByNoun(noun));

        // Two menus but one layer group: the second menu is kept with a total of 0 instead of
        // failing. Below, an item without texts gives an empty list, and one without a nounNo
        // gives null.
        var short_ = new kevr_noun { nounNo = "S", rm_list = "3,7", rm_layerlist_list = "(1)", layer_list = "1" };
        Assert.Equal([1, 0], KeltoRightMenuDefined.GetInstance().GetRightMenusByNoun(short_)!.Select(menu => menu.TotalLayer));
        Assert.Empty(KeltoRightMenuDefined.GetInstance().GetRightMenusByNoun(new kevr_noun { nounNo = "E" })!);
        Assert.Null(KeltoRightMenuDefined.GetInstance().GetRightMenusByNoun(new kevr_noun()));
    }

    [Fact]
    public void Shown_parts_give_the_texts_back()
    {
        // Listing GuGu_L as a repeated part makes it appear in rm_repeat of the result.
        using var content = new ContentCopy("insert into repeat_submodel values ('GuGu_L')");
        Dictionary<string, int> parts = new()
        {
            ["Yoga_GuZhiJi_L"] = 0, ["GuGu_L"] = -1, ["BinRenDai_L"] = 0, ["TunDaJi_L_01"] = -1, ["KuanGu_L"] = -1,
        };
        kevr_noun state = KeltoRightMenuDefined.GetInstance().GetInitRightMenuState("", parts)!;

        Assert.Equal(
            ("1,3", "(1,2):(4)", "1,4", "GuGu_L"), (state.rm_list, state.rm_layerlist_list, state.layer_list, state.rm_repeat));
        Assert.Null(KeltoRightMenuDefined.GetInstance().GetInitRightMenuState("", new Dictionary<string, int>()));
        // A shown part that yields no menu still gives a state, with an empty rm_list; null is
        // kept for an empty dictionary.
        Assert.Equal("", KeltoRightMenuDefined.GetInstance().GetInitRightMenuState("", new Dictionary<string, int> { ["KuanGu_L"] = -1 })!.rm_list);
    }

    [Fact]
    public void Templates_of_shown_parts_load_first()
    {
        using var content = new ContentCopy(
            "delete from kevr_template",
            "insert into kevr_template values ('A_2', 'a'), ('Skin', 's'), ('B_1', 'b'), ('SJ_kaya_mesh', 'a'), ('Later', 'h'), ('A_2', 'h')");
        KevrTemplateDefined templates = KevrTemplateDefined.GetInstance();

        // A_2 holds both a (-1) and h (4), and is listed once, before the colon. Later holds h
        // alone and so goes behind it. SJ_kaya_mesh is left out although it holds a, and neither
        // result follows the row order.
        Assert.Equal("Skin,B_1,A_2:Later", templates.GetSecondLoad(new Dictionary<string, int> { ["a"] = -1, ["s"] = 1, ["b"] = 2, ["h"] = 4 }));
        // With h at 0 its two templates move to the first group, while b at 5 adds no template.
        Assert.Equal("Later,A_2", templates.GetSecondLoad(new Dictionary<string, int> { ["h"] = 0, ["b"] = 5 }));
        Assert.Equal("", templates.GetSecondLoad(null));
        // Adding to the list returned for an unknown name must not show up in the next answer, so
        // callers may change what they get.
        templates.GetModelNames("none").Add("x");
        Assert.Empty(templates.GetModelNames("none"));
        Assert.Null(templates.GetModelsByTemplateName("none"));
    }
}
