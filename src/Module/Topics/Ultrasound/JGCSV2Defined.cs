using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Makes the lists from which muscles and places of the probe are chosen.</summary>
public sealed class JGCSV2Defined
{
    public static JGCSV2Defined GetInstance() => World.Current.Single<JGCSV2Defined>();

    public MultiStyleList? GetMuscleListUiData(List<kevr_jg_noun_muscle>? rows) =>
        MultiStyleList.OneGroup("选择部位", rows, row => (row.jg_muscle_no, row.jg_muscle_ch_name));

    public MultiStyleList? GetTanTouListUiData(List<kevr_jg_tantou_info>? rows) =>
        MultiStyleList.OneGroup("探头位置", rows, row => (row.jg_tantou_no, row.name));
}
