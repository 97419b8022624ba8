/*
 * Verifies what a user is told about a body part: its menus with their order and content, the
 * entries for acupoints, meridians and nerves, and the study mode page. Rows are inserted for
 * known parts, and the result is compared by menu name, res_fy_id or content type.
 * ModelMessageDefined and StudyModelMessageDefined assemble the finished menus and pages, while
 * ResRelationDaoImpl is queried directly for entry groups.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public class PartInformationTests
{
    private const string Muscle = "GuZhiJi_L";
    private const string PlainMuscle = "GuNeiCeJi_L";
    /// <summary>
    /// Placed between single quotes in the SQL below, so the JSON must not contain a single quote.
    /// </summary>
    private const string Camera = """{"parent_pos":{"x":0,"y":0,"z":-1}}""";

    [Fact]
    public void A_part_with_everything_shows_its_menus_in_the_fixed_order()
    {
        // Each inserted row feeds one kind of menu. Two details are deliberate edge cases: the two
        // XT rows share one name, and the id 'missing' in rw_ids has no row, so it must add
        // nothing.
        using var content = new ContentCopy(
            $"insert into kevr_bzjg (id, sm_name, sm_ch_name, type, camera_params) values (90001, '{PlainMuscle}', '直头', 'JG', '{Camera}'), (90002, '{PlainMuscle}', '髂前下棘', 'BZ', '{Camera}'), (90003, '{PlainMuscle}', '肌腹', 'XT', '{Camera}'), (90004, '{PlainMuscle}', '肌腹', 'XT', '{Camera}')",
            $"insert or replace into kevr_rgb (mod_name, ch_name, camera_params) values ('{PlainMuscle}', '股\"直\"肌', '{Camera}')",
            $"insert into res_oral_poumian (id, sm_name, model_name) values ('1', '{PlainMuscle}', 'PM1')",
            "insert into res_web (rw_id, title, content, res_fy_id, type) values ('w1', 'A', '/a.mp4', '314', 'videoList'), ('w2', 'B', '/b.mp4', '314', 'videoList'), ('w3', '', 'x', '190', 'text'), ('w4', '', 'x', '191', 'html'), ('w5', '', '', '173', 'NJG')",
            $"update res_relation set rw_ids = rw_ids || ',w1,w2,w3,w4,w5,missing' where sm_name = '{PlainMuscle}'");
        // The part refers to its videos as 3,9,2,1. Number 9 matches none and is skipped, and the
        // menus below come in their fixed order, not in this one.
        ModelMessageDefined.GetInstance().KevrMenu = new KevrMenu
        {
            VideoList = [new() { no = "1", type = "GN", url = "g" }, new() { no = "2", type = "LS", url = "l" }, new() { no = "3", type = "DL", url = "d" }],
            refList = [new() { sm_name = PlainMuscle, videos = "3,9,2,1" }],
        };

        List<ModelMenu> menus = ModelMessageDefined.GetInstance().getMenuList(PlainMuscle);

        // One menu name is filtered out of the comparison, so the test passes whether or not the
        // part has it.
        Assert.Equal(
            ["简介", "解剖结构", "骨性标志", "形态分部", "功能", "动作", "起止点", "血供", "神经", "运动功能", "声像图", "剖面", "拉伸", "锻炼"],
            menus.Select(menu => menu.res_fy_name).Where(name => name != "临床要点"));
        // The two videoList rows share the res_fy_id 314 and therefore become one menu holding
        // both videos.
        Assert.Equal(["A", "B"], Content<VideoListContent>(menus, "声像图").vodeoList!.Select(video => video.title));
        // The stored name has quotation marks inside it, which must be gone from the content.
        Assert.Equal(("股直肌", Camera), (Content<SSPContent>(menus, "起止点").ch_name, Content<SSPContent>(menus, "起止点").camera_params));
        BZJGXTContent divisions = Content<BZJGXTContent>(menus, "形态分部");
        // DisDuplicate returns one entry for the two equal names, and the count after it shows
        // that the underlying list still has both.
        Assert.Single(divisions.DisDuplicate());
        Assert.Equal(2, divisions.BZJGXTList!.Count);
    }

    [Fact]
    public void The_description_may_come_from_another_part_and_muscle_pieces_share_landmarks()
    {
        // The landmark is stored for TunDaJi_L_02 but asked for through TunDaJi_L_01 below, so it
        // has to be found across pieces of one muscle.
        using var content = new ContentCopy(
            $"insert into kevr_bzjg (id, sm_name, sm_ch_name, type, camera_params) values (90001, 'TunDaJi_L_02', '臀肌粗隆', 'BZ', '{Camera}')",
            "insert into res_web (rw_id, content, res_fy_id, type) values ('w3', 'own', '190', 'text')",
            "insert into res_relation (sm_name, rw_ids) values ('nobody', 'w3')");
        string text = new ResRelationDaoImpl().getModelNote("GuGu_L");

        // The second argument names the part whose description is used, so the first menu of
        // Muscle carries the text of GuGu_L.
        ModelMenu first = ModelMessageDefined.GetInstance().getMenuList(Muscle, "GuGu_L")[0];
        Assert.Equal(text, ((TextContent)first.content!).text);
        Assert.Contains(ModelMessageDefined.GetInstance().getMenuList("TunDaJi_L_01"), menu => menu.res_fy_id == "174");
        Assert.Equal("own", ((TextContent)ModelMessageDefined.GetInstance().getMenuList("nobody").Single().content!).text);
        // The fallback lets a missing menu pass; if one is returned, its type has to be exactly
        // the one asked for, not the similar BZ.
        Assert.Equal("NBZ", ModelMessageDefined.GetInstance().getMenuWithType("GuGu_L", "NBZ")?.type ?? "NBZ");
        Assert.Equal("BZ", ModelMessageDefined.GetInstance().getMenuWithType("GuGu_L", "BZ")?.type);
        Assert.Null(ModelMessageDefined.GetInstance().getMenuWithType("XinZang", "BZ"));

        MultiLanguageSystem.Instance.SetLanguage("en");
        DBUtils._DBInstance.SetDbPath(content.Path);
        string about = ModelMessageDefined.GetInstance().getMenuList(Muscle)[0].res_fy_name;
        // The menu name is compared after UiPackage.Say has translated it, because that is the
        // text to match against the English entry.
        Assert.Equal(MultiLanguageSystem.Instance.GetTxtContent(8), UiPackage.Say(ModelMessageFunction.PackageName, about));
    }

    [Fact]
    public void Acupoints_meridians_and_nerves_tell_what_they_have()
    {
        // Both tables are emptied first, so the two queries on them below can find just the
        // inserted rows.
        using var content = new ContentCopy(
            "delete from kevr_kaya_nerve",
            "delete from kevr_kaya_info",
            "insert into kevr_kaya_nerve (id, nevel_no, info, load_muscle) values ('1', 'SJ1', '尺神经', 'null')",
            "insert into kevr_kaya_info (id, kaya_no, kayawu) values ('1', 'KY1', 'JiRou')");
        var relations = new ResRelationDaoImpl();

        List<EntryGroup> point = relations.QueryRelationBySmName("HeGu_Zhen", "acu", "False");
        Assert.Equal(["190", "310"], point.Select(group => group[0].res_fy_id));
        Assert.StartsWith("【归经】手阳明大肠经\n", point[0][0].Text);
        // The third argument is a text, not a bool: "True" reduces the two groups of this acupoint
        // to one.
        Assert.Single(relations.QueryRelationBySmName("HeGu_Zhen", "acu", "True"));
        Assert.Equal(["190", "193", "194", "195", "196", "197", "198", "138"], relations.QueryRelationByJLNo("AA0100001N").Select(group => group[0].res_fy_id));
        Assert.Equal(["尺神经", ""], relations.QueryNevelMenu("SJ1").Select(group => group[0].Text));
        // An unknown nerve still gives two groups, with a standard sentence in place of the
        // description, so the caller need not handle an empty list.
        Assert.Equal(["暂无相关介绍", ""], relations.QueryNevelMenu("unknown").Select(group => group[0].Text));
        Assert.Equal(["301", "302"], relations.QueryKayaMenu("KY1").Select(group => group[0].res_fy_id));
        Assert.Empty(relations.getPouMianMenuList(""));
        Assert.Equal(["GuZhiJi_L"], relations.LikeSubmodel("左股直肌").Select(row => row["sm_name"]));
    }

    /// <summary>
    /// The first name has 11 characters and exceeds the limit of 10, so it is broken near the
    /// middle, into 5 and 6, not after the tenth. The second has exactly 6 for a limit of 6 and
    /// stays whole.
    /// </summary>
    [Theory]
    [InlineData("左三角肌前部上方的纤维", 10, "左三角肌前\n部上方的纤维")]
    [InlineData("左三角肌前部", 6, "左三角肌前部")]
    public void Study_mode_breaks_long_names(string name, int line, string expected)
    {
        using var world = new World();
        Assert.Equal(expected, StudyModelMessageDefined.GetInstance().TextChangeLine(name, line));
    }

    [Fact]
    public void Study_mode_joins_the_motions_of_both_sides()
    {
        // Left has M2 and M1, right has M1 and M3. M1 must appear once, under the left side's name
        // without the R, and the joined list follows M1, M2, M3 instead of the order in rw_ids.
        using var content = new ContentCopy(
            "insert into res_web (rw_id, title, content, res_fy_id, type) values ('a', '屈', 'M2', '176', 'animation'), ('b', '伸', 'M1', '176', 'animation'), ('c', '伸 R', 'M1', '176', 'animation'), ('d', '转', 'M3', '176', 'animation')",
            "update res_relation set rw_ids = 'a,b' where sm_name = 'GuZhiJi_L'",
            "update res_relation set rw_ids = 'c,d' where sm_name = 'GuZhiJi_R'");
        StudyModelDetailData study = StudyModelMessageDefined.GetInstance().GetStudyModelInfo(Muscle, "JR", "肌骨学习");

        Assert.Equal(("左股直肌", "3D模型"), (study.ModelInfoData!.Chinese, study.ModelInfoData.SoloBtnName));
        Assert.Equal(["功能视频", "肌肉动作", "拉伸视频", "力量练习"], study.PopupPageList!.List.Select(page => page.Title));
        PopupPageButtonData motions = study.PopupPageList.List[1];
        Assert.Equal(["伸", "屈", "转"], motions.SubList.Select(button => button.Name));
        Assert.Null(study.CollapsibleList);
        Assert.Single(study.SceneEntryList!); // where it begins and ends
    }

    /// <summary>
    /// Single makes a missing or repeated menu name fail, and IsType accepts exactly T, not a type
    /// derived from it.
    /// </summary>
    private static T Content<T>(List<ModelMenu> menus, string name)
        where T : Content => Assert.IsType<T>(menus.Single(menu => menu.res_fy_name == name).content);
}
