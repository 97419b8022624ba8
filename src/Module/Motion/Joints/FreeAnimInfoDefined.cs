using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The joints that a content lets the user move, by areas and groups.</summary>
public sealed class FreeAnimInfoDefined : ListDefined<free_anim_info>
{
    protected override string ParsedName => "free_anim_info";

    public static FreeAnimInfoDefined GetInstance() => Loaded<FreeAnimInfoDefined>();

    /// <summary>All joints at rest; each call gives records of its own.</summary>
    public List<JointArea> GetFreeAnimData(string noun) =>
    [
        .. FreeAnimRelationDefined.GetInstance().AreasOf(noun)
            .Select(key => list.Find(row => row.free_No == key)).OfType<free_anim_info>()
            .Select(area => new JointArea(area.free_No, area.ch_name, [.. Groups(area.free_No)])),
    ];

    /// <summary>
    /// A group closes the motions that stand before it among its siblings, or below a row that does. Without a partner the last motion
    /// is left out.
    /// </summary>
    private IEnumerable<JointGroup> Groups(string parent)
    {
        var open = new List<free_anim_info>();
        foreach (free_anim_info row in list.Where(row => row.parent_name == parent))
        {
            if (IsMotion(row))
            {
                open.Add(row);
                continue;
            }

            open.AddRange(Below(row.free_No));
            if (open.Count % 2 != 0)
            {
                Log.Info($"free_anim_info: {open[^1].free_No} has no opposite motion.");
            }

            yield return new JointGroup(row.ch_name, [.. open.Chunk(2).Where(pair => pair.Length == 2).Select(pair => new JointPair(pair[0], pair[1]))]);
            open.Clear();
        }
    }

    private IEnumerable<free_anim_info> Below(string parent) =>
        list.Where(row => row.parent_name == parent).SelectMany(row => IsMotion(row) ? [row] : Below(row.free_No));

    private static bool IsMotion(free_anim_info row) => row.am_layer != 0 || row.ch_name.Length == 0;
}

public sealed class FreeAnimRelationDefined : ListDefined<free_anim_relation>
{
    protected override string ParsedName => "free_anim_relation";

    public static FreeAnimRelationDefined GetInstance() => Loaded<FreeAnimRelationDefined>();

    public string[] AreasOf(string noun) => list.Find(row => row.nounNo == noun)?.free_no_list.Split(',') ?? [];
}
