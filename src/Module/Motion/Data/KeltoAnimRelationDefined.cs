/*
 * Holds the phases of motions as flat rows and builds trees from them on demand.
 * GetRelationInfoByAmNo starts at the row with a motion's number; Tree then goes down through
 * ParentId, hangs the phases below it into Children and fetches each phase's motion data from
 * KeltoAnimInfoDefined. The tree is made of the list's own row objects, so a later call for the
 * same phase refills the same object.
 */
using System.ComponentModel.DataAnnotations.Schema;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>One phase of a motion, with the phases below it.</summary>
public sealed class KeltoAnimRelationDefinition
{
    [Column("id")]
    public int Id { get; set; }

    [Column("am_no")]
    public string AmNo { get; set; } = "";

    [Column("am_ch_name")]
    public string AmChName { get; set; } = "";

    [Column("parent_id")]
    public int ParentId { get; set; }

    [Column("part_sort")]
    public int PartSort { get; set; }

    [Column("is_delete")]
    public string IsDelete { get; set; } = "";

    [Column("update_time")]
    public string UpdateTime { get; set; } = "";

    /// <summary>
    /// Null until Tree has reached this row, and also when KeltoAnimInfoDefined finds nothing for
    /// its number.
    /// </summary>
    [NotMapped]
    public KeltoAnimInfoDefinition? AnimInfoDefinition { get; set; }

    [NotMapped]
    public List<KeltoAnimRelationDefinition> Children { get; set; } = [];
}

public sealed class KeltoAnimRelationDefined : ListDefined<KeltoAnimRelationDefinition>
{
    protected override string ParsedName => "kelto_anim_relation";

    protected override bool FollowsLanguage => true;

    public static KeltoAnimRelationDefined GetInstance() => Loaded<KeltoAnimRelationDefined>();

    protected override bool IsKept(KeltoAnimRelationDefinition row) => IsLive(row.IsDelete);

    /// <summary>The tree of phases below a motion; a phase that stands above itself is left out there.</summary>
    public KeltoAnimRelationDefinition? GetRelationInfoByAmNo(string amNo) => Tree(amNo, above: []);

    public List<KeltoAnimRelationDefinition> GetRelationInfosByParentId(int parentId) =>
        list.FindAll(row => row.ParentId == parentId);

    private KeltoAnimRelationDefinition? Tree(string amNo, HashSet<int> above)
    {
        if (list.Find(row => row.AmNo == amNo) is not { } phase)
        {
            kelto_log.kelto_write_log("GetRelationInfoByAmNo----257---relationDefinition is null");
            return null;
        }

        // The set holds the ids on the path from the root to here. If 1 lies below 2 and 2 below
        // 1, a tree from 1 takes in 2, meets 1 again and stops there.
        if (!above.Add(phase.Id))
        {
            Log.Error($"kelto_anim_relation: the phase {phase.Id} stands above itself.");
            return null;
        }

        // OfType drops the nulls of phases that were refused. The list is built in full here,
        // while this phase's id is still in the set.
        phase.Children = [.. GetRelationInfosByParentId(phase.Id).Select(child => Tree(child.AmNo, above)).OfType<KeltoAnimRelationDefinition>()];
        phase.AnimInfoDefinition = KeltoAnimInfoDefined.GetInstance().GetAnimInfoByNounNo(phase.AmNo);
        // Taking the id out again lets the same phase stand in another branch; only a repeat on
        // one path is refused.
        above.Remove(phase.Id);
        return phase;
    }
}
