namespace Kelto.Module.Tests;

public class TopicDefinitionTests
{
    [Fact]
    public void Trigger_points_follow_their_table_and_know_their_first_one()
    {
        using var content = new ContentCopy(
            "delete from trigger_submodel",
            "delete from trigger_relation",
            "insert into trigger_submodel (trigger_no, ch_name) values ('T1', '斜方肌触发点'), ('T3', '咬肌触发点')",
            "insert into trigger_relation (name, ch_name, parent_name, trigger_no_list, type) values ('a', '头', 'QUYU0000', 'T3,T1,T9', 'area'), ('b', '颈', 'a', 'T3', 'area,scheme'), ('a2', '环', 'b', '', 'area'), ('p', '皮', '', 'T1', 'pifu')",
            "update trigger_relation set parent_name = 'a2' where name = 'nobody'");
        List<ProgressiveListItem> areas = CFDRelationDefined.GetInstance().GetCommonDataByCDFData("QUYU0000", CfdType.area);
        Assert.Equal(("头", "颈", "环"), (areas.Single().Name, areas[0].Children.Single().Name, areas[0].Children[0].Children.Single().Name));

        trigger_relation head = CFDDefined.GetInstance().ChangeTriggerRelation((trigger_relation)areas[0].data!)!;
        Assert.Equal(["T1", "T3"], head.triggerSubmodelList.Select(point => point.trigger_no));
        Assert.Equal("T1", head.currentSubmodel?.trigger_no);
        Assert.Equal("斜方肌", CFDDefined.GetInstance().GetCfdListUiData(head.triggerSubmodelList)!.multiStyleLists[0].children[0].ch_name);
        Assert.Null(CFDDefined.GetInstance().GetRelationBypifuNo("a"));
        Assert.Same(head, CFDDefined.GetInstance().CurrentRelation);
        Assert.Null(CFDDefined.GetInstance().GetRelationBypifuNo("p")!.currentSubmodel);
    }

    [Fact]
    public void A_loop_of_groups_ends()
    {
        using var content = new ContentCopy(
            "insert into trigger_relation (name, parent_name, type) values ('a', 'b', 'area'), ('b', 'a', 'area')");
        Assert.Empty(CFDRelationDefined.GetInstance().GetTriggerRelationInfoByParentName("a", CfdType.area)[0].children);
    }

    [Fact]
    public void Scan_marks_stand_in_their_order()
    {
        using var content = new ContentCopy(
            "insert into zsmx_mark_info (name, ch_name, sort, parent_name, nounNo) values ('G', '前面', 0, 'root', 'root'), ('x', '乙', 2, 'G', 'N'), ('y', '总', 0, 'G', 'N'), ('z', '甲', 1, 'G', 'N'), ('q', '丢', 1, 'lost', 'N')");
        MultiStyleListSecondaryData group = ZSMXDefined.Instance.GetMultiStyleListByNounNo("N").Single();

        Assert.Equal(["总", "1.甲", "2.乙"], group.children.Select(mark => mark.ch_name));
        Assert.Contains(content.World.Log.Errors, line => line.Contains("视野填写异常，请检查----N"));
    }

    [Fact]
    public void Ultrasound_leads_from_region_to_probe_and_passes_over_what_was_taken_back()
    {
        using var content = new ContentCopy(
            "insert into kevr_noun (nounNo, sceneType, is_delete) values ('CS9', 'JGCS', 'y')",
            "delete from kevr_jg_noun_muscle",
            "delete from kevr_jg_muscle_tantou",
            "delete from kevr_jg_tantou_info",
            "insert into kevr_jg_noun_muscle (id, jg_muscle_noun, jg_muscle_no) values (1, 'CS0001', 'M1')",
            "insert into kevr_jg_muscle_tantou (id, jg_muscle_no, jg_tantou_no) values (1, 'M1', 'P1'), (2, 'M1', 'P2')",
            "insert into kevr_jg_tantou_info (id, jg_tantou_no, name) values (1, 'P1', '横切'), (2, 'P1', '纵切')");
        Assert.DoesNotContain(JGCSDefined.GetInstance().list, region => region.nounNo == "CS9");
        JGCSDefinition region = JGCSDefined.GetInstance().list[0];
        JGCSMuscleDefinition muscle = JGCSMuscleDef.GetInstance().GetListMuscle(region)!.Single();
        Assert.Equal(["横切", null], JGCSTantouDef.GetInstance().GetTantouByMusle(muscle)!.Select(probe => probe.def?.name));
        Assert.EndsWith("/icon/probe.png", region.iconUrl);
    }
}
