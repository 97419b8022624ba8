/*
 * Checks the lookups of acupoints, meridians and scene sides against known rows of the installed
 * content. Each test first opens a ContentCopy, whose statements change the rows before a lookup
 * runs, and whose disposal ends its World.
 */
namespace Kelto.Module.Tests;

public class AcupointTests
{
    private readonly AcuDaoImpl points = new();

    [Fact]
    public void A_search_groups_points_by_meridian_and_one_product_leaves_out_two()
    {
        using var content = new ContentCopy("insert into acu_group (id, group_no, noun_no) values ('x', 'QX103', 'AA0100002N')");
        Assert.Equal(["手阳明大肠经"], points.searchAcu("合谷", "QX101").Select(group => group.nounName));
        Assert.Equal("HeGu", points.searchAcu("合谷", "QX103").Single().acuList[0].qiu);
        Assert.DoesNotContain(points.searchAcu("关元", "QX101"), group => group.nounNo == "AA0100013N");
        Assert.Contains(points.searchAcu("关元", "QX101PLUS"), group => group.nounNo == "AA0100013N");
        Assert.Empty(points.searchAcu("%nothing%", "QX101"));
    }

    [Fact]
    public void Meridians_list_their_named_points()
    {
        // One point loses its name and one added link carries 'lost'; neither may show up in the
        // 10 points counted below.
        using var content = new ContentCopy(
            "update acu_submodel set name = null where qiu = 'YunMen'", "insert into acu_noun_submodel values ('x', 'AA0100001N', 'lost', '', '')");
        Assert.Equal(10, points.GetAllAcuWithJlNo("AA0100001N").Count);
        Assert.Equal(12, points.GetAllJlList("QX101").Count);
        // The numbers are handed over already quoted, as a list for SQL, and a part of the name is
        // enough to match.
        Assert.Equal(["中府"], points.QueryAllAcuWithStr("'AA0100001N','AA0100002N'", "中").Select(row => row["name"]));
        Assert.Equal("AA0100001N", points.getSearchAcuData("中府", "")!["no"]);
        Assert.Equal(("中府", "手太阴肺经"), (points.SearchAcuParent("ZhongFu_Zhen", "QX101")!.acuName, points.SearchAcuParent("ZhongFu_Zhen", "QX101")!.jmName));
        Assert.Equal("AA0100001N,ZhongFu", SearchJumpSceneDefined.GetInstance().JumpAcuSceneJudgment("QX101", "ZhongFu"));
        Assert.Null(ACUQiuMenuListDefined.Instance.GetGroupName("unknown"));
        Assert.Equal(400, ACUQiuMenuListDefined.Instance.GetAcuSubmodelBygroup_no("ACUBW001").Count);
    }

    [Fact]
    public void Only_two_kinds_of_scene_have_a_side()
    {
        using var content = new ContentCopy();
        Assert.Equal(-1, KeltoAcuSettingDefined.GetJlSide("ACU"));
        KeltoAcuSettingDefined.SetJlSide(1);
        // The side that was set shows only for the right kind of scene, and the case of the name
        // counts: "acu" still gives -1.
        Assert.Equal((1, -1, -1), (KeltoAcuSettingDefined.GetJlSide("ACU_PLUS"), KeltoAcuSettingDefined.GetJlSide("ACUCutAnatomy"), KeltoAcuSettingDefined.GetJlSide("acu")));
        // Asked for 3, 1 and 99, it answers 1 and 3: the order of the request is not kept, and an
        // unknown id is left out without an error.
        Assert.Equal([1, 3], KeltoAcuJlBuweiDefined.GetInstance().GetJlListByIds("3,1,99").Select(row => row.JlId));
    }
}
