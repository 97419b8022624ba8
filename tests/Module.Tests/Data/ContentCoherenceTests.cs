/*
 * Reads names out of the installed database, its JSON columns and the package files, and looks
 * each one up where it has to exist. Most tests build a set of known names, gather the names in
 * use and assert that nothing is left over, so a failure lists the names that lead nowhere. Column
 * and Pairs fetch the rows for this. The content is only read here, and every case opens a copy of
 * its own, which must exist before the shared readers are asked.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>
/// The installed content fits together: names are keys across body, tables and menus, and a name that leads nowhere
/// would show as a part without a panel, an empty menu or a missing picture.
/// </summary>
public sealed class ContentCoherenceTests : IDisposable
{
    private readonly ContentCopy content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void Every_content_item_finds_its_parts_in_its_templates()
    {
        // A lookup gives an empty sequence for an unknown key, so a template that does not exist
        // shows up as missing parts instead of stopping the test with an exception.
        ILookup<string, string> templates = Pairs(
            "select template_name, model_name from kevr_template union select template_name, model_name from fbx_tool_models").ToLookup(pair => pair.First, pair => pair.Second);
        HashSet<string> parts = [.. Column("select sm_name from kevr_submodel")];
        List<string> faults = [];
        foreach (kevr_noun noun in DBUtils._DBInstance.SelectTableDataByProperty<kevr_noun>("kevr_noun"))
        {
            string[] own = [.. noun.secondLoad.Split(',', ':').SelectMany(template => templates[template])];
            foreach (string name in JsonNode.Parse(noun.submodelList)!.AsObject().Select(part => part.Key))
            {
                // A name must pass twice: as written among the parts of the item's own templates,
                // and without its scene prefix among the parts of the body.
                if (!own.Contains(name) || !parts.Contains(PublicTools.GetModelNameWithNoPrefixInScene(name, noun.camParentRot)))
                {
                    faults.Add($"{noun.nounNo}: {name}");
                }
            }
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void Every_layer_of_a_menu_has_its_parts()
    {
        HashSet<string> parts = [.. Column("select sm_name from kevr_submodel")];
        List<string> faults = [];
        foreach (kevr_noun noun in DBUtils._DBInstance.SelectTableDataByProperty<kevr_noun>("kevr_noun"))
        {
            // A menu is at fault if it has no name, or if the number of layers found for it
            // differs from the total it states.
            faults.AddRange(KeltoRightMenuDefined.GetInstance().GetRightMenusByNoun(noun)!
                .Where(menu => menu.RmName.Length == 0 || menu.KeltoRightMenuDataDefinitions.Count != menu.TotalLayer)
                .Select(menu => $"{noun.nounNo}: menu {menu.RmId}"));
        }

        faults.AddRange(KeltoRightMenuDataDefined.GetInstance().list.SelectMany(layer => layer.ModelNameList).Where(name => !parts.Contains(name)));
        // Empty pieces are skipped, so a group may have an empty list; a name that is there must
        // be known.
        faults.AddRange(ResModelParentDefined.GetInstance().GetAllResModelDef()
            .SelectMany(group => group.load_model_list.Split(',')).Where(name => name.Length > 0 && !parts.Contains(name)));
        Assert.Empty(faults);
    }

    /// <summary>
    /// Each row is a table and a column that holds lists of part names. The lists are split at
    /// commas, colons and brackets alike, so "a(b,c):d" would give a, b, c and d.
    /// </summary>
    [Theory]
    [InlineData("kevr_submode_parent", "model_list")]
    [InlineData("kelto_anim_info", "dye_menu_model_list")]
    [InlineData("kevr_kf_anim_info", "suoduanji_list")]
    [InlineData("kevr_kf_anim_info", "yanchangji_list")]
    [InlineData("kevr_gupen_animation", "suoduanji_list")]
    [InlineData("kevr_gupen_animation", "yanchangji_list")]
    [InlineData("kevr_anim_menu_data", "model_list")]
    [InlineData("trigger_submodel", "hide_muscle")]
    [InlineData("trigger_submodel", "height_muscle")]
    [InlineData("CranialNerve", "nerveroot")]
    [InlineData("CranialNerve", "lujing")]
    [InlineData("CranialNerve", "fenbu")]
    [InlineData("PC_CirculatorySystem", "sm_name")]
    [InlineData("ChoiceConditions", "modelnames")]
    [InlineData("kevr_kaya_nerve", "load_nerve")]
    [InlineData("kevr_kaya_nerve", "load_muscle")]
    [InlineData("kevr_kaya_info", "yinxiangbuwei_no")]
    [InlineData("kevr_kaya_info", "kayawu")]
    [InlineData("kevr_submodel_relation", "related_models")]
    public void Topics_name_parts_of_the_body(string table, string column)
    {
        HashSet<string> parts = [.. Column("select sm_name from kevr_submodel")];
        string[] names = [.. Column($"select {column} from {table}").SelectMany(list => list.Split(',', ':', '(', ')')).Where(name => name.Length > 0)];
        // Without this, a column that had lost its content would pass, as nothing is missing from
        // an empty list.
        Assert.NotEmpty(names);
        Assert.Empty(names.Select(PublicTools.GetModelNameWithNoPrefix).Except(parts));
    }

    /// <summary>
    /// The stored list is compared as one string, so the order of the bones and the commas count as
    /// well as the names.
    /// </summary>
    [Theory]
    [InlineData("RaoCeWanQuJi_R", "GongGu_R,ZhangGu_R_02,ZhangGu_R_03")]
    [InlineData("QianJuJi_L_02", "LeiGu_L_03,JianJiaGu_L")]
    [InlineData("FuZhiJi_R_02", "KuanGu_ChiGu_R,XiongGu,LeiRuanGu_R_05,LeiRuanGu_R_06,LeiRuanGu_R_07")] // the ends of its neighbours
    public void A_muscle_alone_brings_the_bones_of_both_ends(string muscle, string bones) =>
        Assert.Equal(bones, content.Ask($"select related_models from kevr_submodel_relation where sm_name = '{muscle}'"));

    [Fact]
    public void Every_part_lies_in_a_region_of_the_orientation_figure()
    {
        // The keys of this item's part list are the regions, and each region named by a part of
        // the body must be among them.
        string figure = content.Ask("select submodelList from kevr_noun where nounNo = 'XIAOREN'");
        HashSet<string> regions = [.. JsonNode.Parse(figure)!.AsObject().Select(part => part.Key)];
        Assert.Empty(Column("select distinct partion_name from kevr_submodel").Except(regions));
    }

    [Theory]
    [InlineData("res_classify")]
    [InlineData("study_res_classify")]
    public void Every_entry_has_a_class_and_every_class_a_name_of_its_own(string classes)
    {
        HashSet<string> ids = [.. Column($"select res_fy_id from {classes}")];
        string[] names = [.. Column($"select res_fy_name from {classes}")];
        Assert.Empty(EntryClasses.Ids.Append("178").Append("179").Append("314").Except(ids));
        // Two classes with the same name would make the distinct count smaller.
        Assert.Equal(names.Length, names.Distinct().Count());
        // Class 193 must be called exactly what text 68 of the language system says, so the two
        // have to be changed together.
        Assert.Equal(MultiLanguageSystem.Instance.GetTxtContent(68), content.Ask($"select res_fy_name from {classes} where res_fy_id = '193'"));
        Assert.Empty(Column("select distinct res_fy_id from res_web").Except(ids));
        HashSet<string> entries = [.. Column("select rw_id from res_web")];
        // One relation holds several entry ids, joined by commas, and each must be an entry that
        // exists.
        Assert.Empty(Column("select rw_ids from res_relation").SelectMany(list => list.Split(',')).Except(entries));
    }

    [Theory]
    [InlineData("GuZhiJi_L")]
    [InlineData("GuZhiJi_R")]
    public void A_muscle_with_every_kind_of_menu_names_what_is_there(string muscle)
    {
        List<ModelMenu> menus = ModelMessageDefined.GetInstance().getMenuList(muscle);
        // All of these kinds must occur in the muscle's menus; further kinds would not fail the
        // test.
        string[] kinds = ["text", "animation", "gongxue", "zhipei", "video", "videoList", "GN", "LS", "DL"];
        Assert.Empty(kinds.Except(menus.Select(menu => menu.type)));
        HashSet<string> parts = [.. Column("select sm_name from kevr_submodel")];
        HashSet<string> motions = [.. Column("select am_no from kelto_anim_info")];
        foreach (XGSJContent supply in menus.Select(menu => menu.content).OfType<XGSJContent>())
        {
            Assert.Empty(supply.moedl_list.Split(',').Except(parts));
            // This compares the beginning of the text, so parent_pos must be the first key, with
            // no space before it.
            Assert.StartsWith("{\"parent_pos\"", supply.camera_params);
        }

        // A missing list counts as empty, but a motion without a number becomes an empty text and
        // is looked up like the others.
        Assert.Empty(menus.Select(menu => menu.content).OfType<AnimationContent>()
            .SelectMany(content => content.animationList ?? []).Select(motion => motion.am_no ?? "").Except(motions));
    }

    [Fact]
    public void Every_word_that_is_proposed_finds_something_that_opens()
    {
        JsonNode proposed = JsonNode.Parse(File.ReadAllText(content.World.Folders.InPackage("server/data/search.json")))!;
        string[] words = [.. proposed["hotkeyword"]!.AsArray().Select(Json.Text), .. proposed["words"]!.AsArray().Select(word => word.TextOf("name"))];
        Assert.NotEmpty(words);
        Assert.DoesNotContain(words, word => SearchResDefined.GetInstance(false).GetSearchResultList(word, SearchType.All).Count == 0);

        // Numbers come from search rows and from two lists of proposals. A search row with null as
        // its type or number drops out as well, because in SQL a comparison with null is not true.
        string[] numbers =
        [
            .. Column("select distinct app_id from srch_res where res_type not in ('BZ', 'JG', 'XT') and res_no not like '%.mp4'"),
            .. proposed["words"]!.AsArray().Select(word => word.TextOf("nounNo")),
            .. proposed["hotshitu"]!.AsArray().Select(word => word.TextOf("appId")),
        ];
        // The lookup goes through the SceneManagement that ContentCopy added to its start object.
        Assert.DoesNotContain(numbers.Distinct(), number => SceneManagement.instance.GetNounDBData(number) is null);
    }

    /// <summary>It has fewer buttons than the usual pages, and other words on some.</summary>
    [Fact]
    public void The_help_in_large_print_names_buttons_that_are_there()
    {
        Folders folders = content.World.Folders;
        string help = string.Concat(JsonNode.Parse(File.ReadAllText(folders.InPackage("server/data/pages.json"))).ListOf("help")
            .Where(entry => entry.ListOf("for").Any(edition => Json.Text(edition) == "guanhuai")).Select(entry => entry.TextOf("answer")));
        // Only layouts for the large print count, known by their folder or path; their texts are
        // joined, since it does not matter which page has the button.
        string layouts = string.Concat(Directory.EnumerateFiles(folders.InPackage("ui"), "*.ui", SearchOption.AllDirectories)
            .Where(file => Path.GetDirectoryName(file)!.Contains("GH_") || file.Contains("GuanHuai")).Select(File.ReadAllText));
        kevr_noun body = DBUtils._DBInstance.SelectTableDataByProperty<kevr_noun>("kevr_noun").Single(row => row.nounNo == "JCMXST001M");
        IEnumerable<string> systems = KeltoRightMenuDefined.GetInstance().GetRightMenusByNoun(body)!.Select(menu => menu.RmName);
        // Button names stand in curly quotes in the help. The match is the shortest possible, so
        // two names in one sentence stay two.
        string[] named = [.. Regex.Matches(help, "“(.+?)”").Select(word => word.Groups[1].Value)];
        Assert.NotEmpty(named);
        // The word must fill a whole quoted text in a layout; being part of a longer one is not
        // enough. What no layout has may still be the name of a system in the body's menu.
        Assert.Empty(named.Where(word => !layouts.Contains($"\"{word}\"")).Except(systems));
    }

    [Fact]
    public void One_content_shows_every_state_of_a_part()
    {
        kevr_noun noun = DBUtils._DBInstance.SelectTableDataByProperty<kevr_noun>("kevr_noun").Single(row => row.nounNo == "SZMX0001");
        IEnumerable<int> states = JsonNode.Parse(noun.submodelList)!.AsObject().Select(part => part.Value!.GetValue<int>());
        // Nine whole numbers from -4 on, so the states run from -4 to 4 without a gap.
        Assert.Equal(Enumerable.Range(-4, 9), states.Distinct().Order());
    }

    [Fact]
    public void Strict_tables_hold_texts_and_numbers_where_their_readers_want_them()
    {
        List<string> faults = [];
        foreach (string table in Column("select name from sqlite_master where type = 'table'"))
        {
            foreach ((string column, string type) in Pairs($"select name, type from pragma_table_info('{table}')"))
            {
                // SQLite keeps a type with each value, and a text that is no number stays a text
                // even in an INTEGER column, so the declared type proves nothing. Null is a fault
                // only in INTEGER columns; a column of any type besides these two must hold blobs
                // or null.
                string wanted = type switch { "INTEGER" => "'integer'", "TEXT" => "'text', 'null'", _ => "'blob', 'null'" };
                faults.AddRange(Column($"select distinct typeof({column}) from {table} where typeof({column}) not in ({wanted})")
                    .Select(kind => $"{table}.{column} holds {kind}"));
            }
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void Every_address_is_answered_by_the_content_server()
    {
        // A set, so that an address used in many rows is asked for once.
        HashSet<string> addresses = [];
        foreach (string table in Column("select name from sqlite_master where type = 'table'"))
        {
            foreach (string column in Column($"select name from pragma_table_info('{table}') where type = 'TEXT'"))
            {
                addresses.UnionWith(Column($"select distinct {column} from {table} where {column} like 'http%'"));
            }
        }

        KevrMenu films = SportsVideos.Read();
        addresses.UnionWith(films.VideoList.SelectMany(film => new[] { film.url, film.icon }));
        Assert.Empty(films.refList.Select(part => part.sm_name).Except(Column("select sm_name from kevr_submodel")));
        using var server = new RunningServer();
        Assert.NotEmpty(films.VideoList);
        // HEAD asks for the answer without its body, so no film is transferred. Filling the array
        // sends each request exactly once; a lazy sequence would send them again whenever it was
        // read.
        WebRequest[] requests = [.. addresses.Select(address => new WebRequest("HEAD", address).Send())];
        server.Until(() => requests.All(request => request.IsDone));
        // Only looked at after the wait above, when each request has its answer.
        string[] missing = [.. requests.Where(request => !request.IsOk).Select(request => request.Address)];
        Assert.Empty(missing);
    }

    private static List<string> Column(string statement) => ContentRows.Read(row => row.Text(0), statement);

    /// <summary>
    /// The statement must select two columns, both of which are read as text.
    /// </summary>
    private static List<(string First, string Second)> Pairs(string statement) =>
        ContentRows.Read(row => (row.Text(0), row.Text(1)), statement);
}
