/*
 * Turns the groups and marks from ZSMXMarkInfoDefined into linked list entries, starting at the
 * groups and descending through their children.
 */
namespace Kelto.Module;

/// <summary>The marks of a scanned model as a list with two levels.</summary>
public sealed class ZSMXDefined : SingletonBase<ZSMXDefined>
{
    public List<MultiStyleListSecondaryData> GetMultiStyleListByNounNo(string nounNo) =>
        [.. ZSMXMarkInfoDefined.Instance.GetZSBBSubsignByNounNo(nounNo).Select(group => GetSecondaryData(group, null))];

    public MultiStyleListSecondaryData GetSecondaryData(zsmx_mark_info info, MultiStyleListSecondaryData? parent)
    {
        // With sort 3 and the chosen name "A" the label is "3.A"; with sort 0 it is ch_name alone,
        // whatever the language.
        var item = new MultiStyleListSecondaryData
        {
            ch_name = info.sort != 0 ? $"{info.sort}.{MultiLanguageSystem.Instance.Choose(info.ch_name, EnglishName.AsTitle(info.en_name))}" : info.ch_name,
            iconurl = info.icon_url,
            data = info,
            name = info.name,
            parent = parent,
        };
        // The item must exist first, as each child points back to it.
        item.children = [.. info.children.Select(child => GetSecondaryData(child, item))];
        return item;
    }
}
