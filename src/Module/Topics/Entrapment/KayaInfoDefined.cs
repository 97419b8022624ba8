/*
 * Looks up trapping places among the loaded rows: those of a nerve by nevel_no, an empty list if
 * there are none, or a single one by kaya_no, null if missing.
 */
namespace Kelto.Module;

/// <summary>The places where nerves can be trapped.</summary>
public sealed class KayaInfoDefined : ListDefined<kevr_kaya_info_v2>
{
    protected override string ParsedName => "kevr_kaya_info";

    public static KayaInfoDefined GetInstance() => Loaded<KayaInfoDefined>();

    public List<kevr_kaya_info_v2> GetListByNerveNo(string nerveNo) => list.FindAll(point => point.nevel_no == nerveNo);

    public kevr_kaya_info_v2? GetKayaInfo(string kayaNo) => list.Find(point => point.kaya_no == kayaNo);
}
