namespace Kelto.Module.Tests;

public class UltrasoundTests
{
    [Fact]
    public void Places_of_the_probe_bring_the_view_of_their_muscle()
    {
        using var content = new ContentCopy(
            "delete from kevr_jg_noun_muscle",
            "delete from kevr_jg_muscle_tantou",
            "delete from kevr_jg_tantou_info",
            "insert into kevr_jg_noun_muscle (id, jg_muscle_noun, jg_muscle_no, jg_muscle_ch_name) values (1, 'CS0001', 'M1', '股直肌'), (2, '', 'M9', '')",
            "insert into kevr_jg_muscle_tantou (id, jg_muscle_no, jg_tantou_no, camera_params) values (1, 'M1', 'P2', 'near'), (2, 'M1', 'P1', 'front'), (3, 'M2', 'P1', 'side')",
            "insert into kevr_jg_tantou_info (id, jg_tantou_no, name) values (1, 'P1', '横切'), (2, 'P2', '纵切'), (3, 'P3', '无肌')");
        _ = JGCSMuscleDef.GetInstance(); // the older view reads the same tables and must not keep the others empty
        _ = JGCSTantouInfoDef.GetInstance();

        Assert.Equal("股直肌", JgNounMuscleDefined.GetInstance().GetListMuscleByNoun("CS0001").Single().jg_muscle_ch_name);
        Assert.Empty(JgNounMuscleDefined.GetInstance().GetListMuscleByNoun(" "));
        List<string> probes = [.. JgMuscleTanTouDefined.GetInstance().GetTanTouByMusleNo("M1").Select(place => place.jg_tantou_no)];
        Assert.Equal(["P2", "P1"], probes);
        List<kevr_jg_tantou_info> places = JgTanTouInfoDefined.GetInstance().GetTanTouInfoList(probes);
        Assert.Equal(["front", "side", "near"], places.Select(place => place.camera_params));
        Assert.Equal("front", JgTanTouInfoDefined.GetInstance().GetTanTouInfo("P1")!.camera_params);
        Assert.Equal("", JgTanTouInfoDefined.GetInstance().GetTanTouInfo("P3")!.camera_params);
        Assert.Equal(["横切", "横切", "纵切"], JGCSV2Defined.GetInstance().GetTanTouListUiData(places)!.multiStyleLists.Single().children.Select(entry => entry.ch_name));
        Assert.Null(JGCSV2Defined.GetInstance().GetMuscleListUiData([]));
    }
}
