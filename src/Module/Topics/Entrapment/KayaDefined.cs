using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Makes the lists from which nerves and their points are chosen.</summary>
public sealed class KayaDefined
{
    public static KayaDefined GetInstance() => World.Current.Single<KayaDefined>();

    public MultiStyleList? GetNerveListUiData(List<kevr_kaya_nerve_v2>? rows) =>
        MultiStyleList.OneGroup("选择神经", rows, row => (row.nevel_no, row.ch_name));

    public MultiStyleList? GetKayaDianListUiData(List<kevr_kaya_info_v2>? rows) =>
        MultiStyleList.OneGroup("卡压点", rows, row => (row.kaya_no, row.kay_ch_name));
}
