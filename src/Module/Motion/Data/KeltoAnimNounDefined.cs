using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Finds the row of a content number, sent on to another number where the content says so.</summary>
public sealed class KeltoAnimNounDefined
{
    public static KeltoAnimNounDefined GetInstance() => World.Current.Single<KeltoAnimNounDefined>();

    public kevr_noun? GetAnimNoun(string noun)
    {
        kevr_noun_relation? relation = ContentRows.Read<kevr_noun_relation>(
            "select nounNo, relationNo, is_delete, update_time from kevr_noun_relation where nounNo = ?", noun).LastOrDefault();
        bool isLive = relation?.IsDelete.Equals("n", StringComparison.OrdinalIgnoreCase) ?? false;
        return SceneManagement.instance.GetNounDBData(isLive ? relation!.relationNo : noun);
    }
}
