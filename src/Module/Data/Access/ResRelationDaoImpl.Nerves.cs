/*
 * Builds the entry groups for a nerve, a kaya place and a coloured area of a cross-section. Each
 * method reads its row, makes entries from the columns through an EntryClasses, which finds a
 * class by its id, and lets EntryGroup.GroupByName sort them into groups. The methods share no
 * changing state and can be called in any order.
 */
namespace Kelto.Module;

/// <summary>Information on trapped nerves and on the coloured areas of cross-sections.</summary>
public sealed partial class ResRelationDaoImpl
{
    public List<EntryGroup> QueryNevelMenu(string nevelNo)
    {
        var classes = new EntryClasses(Classes);
        // Null when no row fits; Text then hands null to ToStr for every column.
        Dictionary<string, object?>? nerve = ContentRows.Maps(
            "select info, load_muscle, dingwei_video_url from kevr_kaya_nerve where nevel_no = ? limit 1", nevelNo).FirstOrDefault();
        string Text(string column) => StringUtils.ToStr(nerve?[column]);
        // The first Replace removes real line breaks, the second the two characters backslash and
        // n. The fallback text stands in only for a missing row, not for an empty info.
        return EntryGroup.GroupByName(
        [
            .. classes.Entry("190", MenuType.text, nerve is null ? NoIntroduction : Text("info").Replace("\n", "").Replace("\\n", "")),
            .. classes.EntryOfText("208", MenuType.zhipeiMuscle, Text("load_muscle")),
            .. classes.EntryOfText("209", MenuType.video, Text("dingwei_video_url")),
            .. classes.Entry("300", MenuType.kayadian, ""),
        ]);
    }

    public List<EntryGroup> QueryKayaMenu(string kayaNo)
    {
        var classes = new EntryClasses(Classes);
        // Of several rows the last one counts, and a missing one becomes a blank object, so the
        // fallback below covers both a missing row and an empty text.
        kevr_kaya_info place = ContentRows.Read<kevr_kaya_info>("select * from kevr_kaya_info where kaya_no = ?", kayaNo).LastOrDefault() ?? new();
        return EntryGroup.GroupByName(
        [
            .. classes.Entry("301", MenuType.text, place.zhengzhuang.Length > 0 ? place.zhengzhuang : NoIntroduction),
            .. classes.EntryOfText("302", MenuType.kayajirou, place.kayawu),
            .. classes.EntryOfText("303", MenuType.yinxiangbuwei, place.yinxiangbuwei_no),
        ]);
    }

    public List<EntryGroup> getPouMianMenuList(string? rgbKey)
    {
        // Without a key there is no group at all, while an unknown key still yields an entry with
        // the fallback text.
        if (StringUtils.isNull(rgbKey))
        {
            return [];
        }

        string text = ContentRows.LastText("select description from acu_fault_rgb where rgb_key = ?", rgbKey);
        return EntryGroup.GroupByName(new EntryClasses(Classes).Entry("190", MenuType.text, text.Length > 0 ? text : NoIntroduction));
    }
}
