/*
 * Answers two lookups by content number: the menu of motions and the descriptive row. For the
 * menu, one query fetches the number's own rows and the shared ones, the motions are grouped by
 * parent_name, and Node turns each group into a leaf or a folder. Gaps in the data are logged, and
 * the menu is built from what remains.
 */
namespace Kelto.Module;

/// <summary>A motion of the rehabilitation scenes, or a group of motions.</summary>
public sealed class kevr_kf_anim_info
{
    /// <summary>
    /// A motion belongs to the group whose am_no equals its parent_name; changing one without the
    /// other drops the motion from the menu.
    /// </summary>
    public string am_no { get; set; } = "";

    public string am_ch_name { get; set; } = "";

    /// <summary>The group's number; "root" for a group.</summary>
    public string parent_name { get; set; } = "";

    /// <summary>The content number; "root" for what all share.</summary>
    public string noun_no { get; set; } = "";

    public string dist_or_angle { get; set; } = "";

    public string dr_range { get; set; } = "";

    public string am_unit { get; set; } = "";

    public string arrow_model { get; set; } = "";

    /// <summary>Muscles that grow shorter.</summary>
    public string suoduanji_list { get; set; } = "";

    /// <summary>Muscles that grow longer.</summary>
    public string yanchangji_list { get; set; } = "";

    public string tpose { get; set; } = "";

    public string start_time { get; set; } = "";

    public string end_time { get; set; } = "";

    public string am_start_text { get; set; } = "";

    public string am_end_text { get; set; } = "";

    public string guanzhuangmian_model_name { get; set; } = "";

    public string shizhuangmian_model_name { get; set; } = "";

    public string shuipingmian_model_name { get; set; } = "";

    public string submodelList { get; set; } = "";

    public string is_play { get; set; } = "";

    public string is_loop { get; set; } = "";

    public string speed { get; set; } = "";

    public string camera_params_L { get; set; } = "";

    public string camera_params_R { get; set; } = "";
}

public sealed class kevr_kf_relation
{
    public string noun_no { get; set; } = "";

    public string url { get; set; } = "";

    public string description { get; set; } = "";
}

/// <summary>The menu and the text of a rehabilitation scene, read anew at every call.</summary>
public sealed class KfAnimDefined : SingletonBase<KfAnimDefined>
{
    /// <summary>
    /// Serves two columns: in parent_name it marks a group, in noun_no a shared row.
    /// </summary>
    private const string Root = "root";

    /// <summary>Groups with their motions; a group of one motion is that motion under the group's name.</summary>
    public KFRightMenuRoot? GetKfRightMenuDataByNounNo(string nounNo)
    {
        List<kevr_kf_anim_info> rows = DBUtils._DBInstance.GetDataByField<kevr_kf_anim_info>(
            "select * from kevr_kf_anim_info where noun_no = ? or noun_no = ?", nounNo, Root);
        // Shared rows count too, so null means that neither they nor the number's own rows exist.
        if (rows.Count == 0)
        {
            return null;
        }

        var root = new KFRightMenuRoot(nounNo, null, false);
        // The query has no "order by", so the menu follows the order in which the database gives
        // the rows.
        var groups = rows.Where(row => row.parent_name != Root).GroupBy(row => row.parent_name).ToArray();
        if (groups.Length == 0)
        {
            // Only logged: the caller then gets a root without children, not null.
            kelto_log.kelto_write_log($"group-数据异常，请检查:kevr_kf_anim_info--nounNo:{nounNo}");
        }

        foreach (IGrouping<string, kevr_kf_anim_info> members in groups)
        {
            // The first row with this number wins; without one the whole group is left out and the
            // others still appear.
            if (rows.Find(row => row.am_no == members.Key) is { } group)
            {
                root.Children.Add(Node(group, [.. members]));
            }
            else
            {
                kelto_log.kelto_write_log($"parentData-数据异常，请检查:kevr_kf_anim_info--nounNo:{nounNo}");
            }
        }

        return root;
    }

    public kevr_kf_relation? GetKfDescByNounNo(string nounNo)
    {
        // The first of several rows is taken; without one the caller gets null.
        kevr_kf_relation? row = DBUtils._DBInstance
            .GetDataByField<kevr_kf_relation>("select * from kevr_kf_relation where noun_no = ?", nounNo).FirstOrDefault();
        if (row is null)
        {
            kelto_log.kelto_write_log($"GetKfDescByNounNo 数据异常--请检查表：kevr_kf_relation---nounNo:{nounNo}");
        }

        return row;
    }

    /// <summary>
    /// GroupBy yields no empty group, so members has at least one row. One motion gives a leaf that
    /// carries the motion's row; three give a folder that carries the group's row, with three
    /// leaves under their own names.
    /// </summary>
    private static KFRightMenuRoot Node(kevr_kf_anim_info group, kevr_kf_anim_info[] members)
    {
        if (members is [var only])
        {
            return new KFRightMenuRoot(group.am_ch_name, only, true);
        }

        var folder = new KFRightMenuRoot(group.am_ch_name, group, true);
        folder.Children.AddRange(members.Select(row => new KFRightMenuRoot(row.am_ch_name, row, false)));
        return folder;
    }
}
