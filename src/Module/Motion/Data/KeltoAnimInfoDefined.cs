namespace Kelto.Module;

/// <summary>All motions, and what belongs to each.</summary>
public sealed class KeltoAnimInfoDefined : ListDefined<KeltoAnimInfoDefinition>
{
    protected override string ParsedName => "kelto_anim_info";

    protected override bool FollowsLanguage => true;

    public static KeltoAnimInfoDefined GetInstance() => Loaded<KeltoAnimInfoDefined>();

    protected override bool IsKept(KeltoAnimInfoDefinition row) => IsLive(row.IsDelete);

    public KeltoAnimInfoDefinition? GetAnimInfoByNounNo(string amNo) =>
        GetAnimInfoByNoun(KeltoAnimNounDefined.GetInstance().GetAnimNoun(amNo), amNo);

    /// <summary>
    /// The motion with the menus of a content item, its dye menus and its ranges; none when one of the two is unknown.
    /// Each answer is a copy of its own, so that no other motion changes it.
    /// </summary>
    public KeltoAnimInfoDefinition? GetAnimInfoByNoun(kevr_noun? noun, string amNo)
    {
        if (string.IsNullOrWhiteSpace(noun?.nounNo))
        {
            return null;
        }

        kelto_log.kelto_write_log("GetAnimInfoByNoun-----" + amNo);
        if (list.Find(row => row.AmNo == amNo)?.Copy() is not { } motion)
        {
            return null;
        }

        motion.AnimNoun = noun;
        motion.KeltoRightMenuDefinitions = KeltoRightMenuDefined.GetInstance().GetRightMenusByNoun(noun);
        if (!string.IsNullOrWhiteSpace(motion.DyeMenuIdList) && !string.IsNullOrWhiteSpace(motion.DyeMenuModelList))
        {
            motion.KeltoAnimDyeMenuDefinitions = KeltoAnimDyeMenuDefined.GetInstance()
                .GetDyeMenuInfosBydyeMenuList(motion.DyeMenuIdList.Split(','), motion.DyeMenuModelList.Split(':'));
        }

        motion.KeltoAnimDyRangeDefinitions = KeltoAnimDyRangeDefined.GetInstance().GetDyRangeInfosByAmNo(amNo);
        return motion;
    }
}
