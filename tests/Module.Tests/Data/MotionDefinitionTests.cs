/*
 * Checks that motion definitions are assembled correctly from rows that refer to each other
 * through id lists, parent columns and paired texts. The tests insert small sets of linked rows,
 * including broken or incomplete ones, ask a definition class for one motion or noun, and inspect
 * the resulting object tree. Bad references are expected to be dropped or to read as zero, not to
 * throw.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class MotionDefinitionTests
{
    [Fact]
    public void Each_motion_keeps_its_own_dye_menus()
    {
        // Ids and model groups pair by position: 4 takes (Am_a,Am_b) and 5 takes (Am_c), the space
        // before it being ignored. Id 9 has neither a menu row nor a group, so it is left out and
        // logged.
        using var content = new ContentCopy(
            "delete from kelto_anim_dye_menu",
            "insert into kelto_anim_dye_menu (dye_id, dye_name) values (4, '原动肌'), (5, '协同肌')",
            "delete from kelto_anim_info",
            "insert into kelto_anim_info (am_no, dye_menu_id_list, dye_menu_model_list, end_time, tpose) values ('M1', '4, 5,9', '(Am_a,Am_b):(Am_c)', '3.5', 'T1,T2'), ('M2', '4', '(Am_x)', 'soon', '')",
            "insert into kelto_anim_info (am_no, is_delete) values ('M3', '')",
            "delete from kelto_anim_dy_range",
            "insert into kelto_anim_dy_range (am_no, dy_start, dy_end) values ('M1', '12#30', '48')");
        var noun = new kevr_noun { nounNo = "N" };
        KeltoAnimInfoDefined motions = KeltoAnimInfoDefined.GetInstance();
        KeltoAnimInfoDefinition first = motions.GetAnimInfoByNoun(noun, "M1")!;
        KeltoAnimInfoDefinition second = motions.GetAnimInfoByNoun(noun, "M2")!;

        Assert.Equal(["原动肌:Am_a,Am_b", "协同肌:Am_c"], first.KeltoAnimDyeMenuDefinitions!.Select(Named));
        // M1 and M2 both use dye menu 4 with different models. If they shared one menu object,
        // loading the second motion would change the first one's names.
        Assert.Equal(["原动肌:Am_x"], second.KeltoAnimDyeMenuDefinitions!.Select(Named));
        // An end time that is no number reads as 0, and an empty tpose text gives null, not an
        // empty list.
        Assert.Equal((3.5f, 2, 0f), (first.EndTime, first.TposeNameList!.Count, second.EndTime));
        Assert.Null(second.TposeNameList);
        KeltoAnimDyRangeDefinition range = first.KeltoAnimDyRangeDefinitions!.Single();
        // The text 12#30 splits into frame 12 and value 30. The end text 48 has no # and so gives
        // frame 0, not 48.
        Assert.Equal((12f, 30f, 0f), (range.StartFrame, range.StartVaule, range.EndFrame));
        // M3 has empty text in is_delete and is not found, whereas M1 and M2 leave the column
        // unset and are.
        Assert.Null(motions.GetAnimInfoByNoun(noun, "M3"));
        Assert.Contains(content.World.Log.Errors, line => line.Contains("菜单数据填写有误---9"));
    }

    [Fact]
    public void Phases_make_a_tree_even_when_one_stands_above_itself()
    {
        // Row 4 puts A below C, which already stands below A. The tree has to stop there, so C
        // ends up without children.
        using var content = new ContentCopy(
            "delete from kelto_anim_relation",
            "insert into kelto_anim_relation (id, am_no, parent_id) values (1, 'A', 0), (2, 'B', 1), (3, 'C', 1), (4, 'A', 3)");

        KeltoAnimRelationDefinition tree = KeltoAnimRelationDefined.GetInstance().GetRelationInfoByAmNo("A")!;
        Assert.Equal(["B", "C"], tree.Children.Select(phase => phase.AmNo));
        Assert.Empty(tree.Children[1].Children);
    }

    [Fact]
    public void Old_motions_bring_their_stages_joints_and_menus()
    {
        using var content = new ContentCopy(
            "insert into kevr_anim_info (am_no, stage_no_list, is_loop) values ('M', 'S2,S1', 1)",
            "insert into kevr_anim_stage (stage_no, joint_id_list, start_end_time) values ('S1', 'J1, J2', '1.5,4'), ('S2', 'J2', '1.5')",
            "insert into kevr_anim_joint (joint_no, menu_data_id_list) values ('J1', 'D1'), ('J2', '')",
            "insert into kevr_anim_menu_data (menu_data_no, menu_no) values ('D1', 'X')",
            "insert into kevr_anim_menu_info (menu_no, menu_ch_name) values ('X', '肌肉')");
        KevrAnimInfoDefinition motion = KevrAnimInfoDefined.GetInstance().GetAnimInfoByAmNo("M")!;

        // S1 comes first although the list names S2 before it. A time text with one number instead
        // of two gives 0 for both ends, so the 1.5 of S2 is not used.
        Assert.Equal([("S1", 1.5f, 4f), ("S2", 0f, 0f)], motion.StageDefinitions.Select(stage => (stage.StageNo, stage.StartTime, stage.EndTime)));
        // Single fails on none and on several, so of the list "J1, J2" exactly one joint may
        // remain; it leads through D1 to menu X.
        Assert.Equal("肌肉", motion.StageDefinitions[0].AnimJointDefinitions.Single().MenuDataDefinitions.Single().MenuInfoDefinition!.MenuChName);
    }

    [Fact]
    public void Rehabilitation_menus_fold_single_motions_into_their_group()
    {
        // G1 has two motions and keeps both as children. G2 has just c, so the group keeps its
        // title, has no children and carries c's row as its own data. The parent of d does not
        // exist, and d is dropped.
        using var content = new ContentCopy(
            "insert into kevr_kf_anim_info (am_no, am_ch_name, parent_name, noun_no) values ('G1', '屈', 'root', 'root'), ('G2', '伸', 'root', 'N'), ('a', 'a', 'G1', 'N'), ('b', 'b', 'G1', 'N'), ('c', 'c', 'G2', 'N'), ('d', 'd', 'lost', 'N')",
            "insert into kevr_kf_relation values ('N', '', 'text')");
        KFRightMenuRoot root = KfAnimDefined.Instance.GetKfRightMenuDataByNounNo("N")!;

        Assert.Equal([("屈", 2), ("伸", 0)], root.Children.Select(node => (node.TitleName, node.Children.Count)));
        Assert.Equal("c", ((kevr_kf_anim_info)root.Children[1].Data!).am_no);
        // An unknown noun gives a root without children, not null.
        Assert.Empty(KfAnimDefined.Instance.GetKfRightMenuDataByNounNo("other")!.Children);
        Assert.Equal("text", KfAnimDefined.Instance.GetKfDescByNounNo("N")!.description);
    }

    private static string Named(KeltoAnimDyeMenuDefinition menu) => $"{menu.DyeName}:{string.Join(",", menu.ModelNameList)}";
}
