using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Makes the lists from which nerves and their points are chosen.</summary>
public sealed class KayaDefined
{
    public static KayaDefined GetInstance() => World.Current.Single<KayaDefined>();

    public MultiStyleList? GetNerveListUiData(List<kevr_kaya_nerve_v2>? rows) =>
        ListOf("选择神经", rows, row => (row.nevel_no, row.ch_name));

    public MultiStyleList? GetKayaDianListUiData(List<kevr_kaya_info_v2>? rows) =>
        ListOf("卡压点", rows, row => (row.kaya_no, row.kay_ch_name));

    /// <summary>One group with an entry for each row; none without rows.</summary>
    private static MultiStyleList? ListOf<T>(string title, List<T>? rows, Func<T, (string Key, string Name)> names)
    {
        if (rows is not { Count: > 0 })
        {
            return null;
        }

        var group = new MultiStyleListSecondaryData { name = "1", ch_name = title };
        group.children =
        [
            .. rows.Select(row => new MultiStyleListSecondaryData { name = names(row).Key, ch_name = names(row).Name, data = row, parent = group }),
        ];
        return new MultiStyleList { defaultName = title, multiStyleLists = [group] };
    }
}
