using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Finds where a search result lies in the content that is open.</summary>
public sealed class SearchJumpSceneDefined
{
    public static SearchJumpSceneDefined GetInstance() => World.Current.Single<SearchJumpSceneDefined>();

    /// <summary>The meridian of a product that holds an acupoint, a comma and the point; empty when none does.</summary>
    public string JumpAcuSceneJudgment(string nounNo, string qiu) =>
        ContentRows.Read(
            row => $"{row.Text(0)},{row.Text(1)}",
            """
            select acu_group.noun_no, acu_noun_submodel.qiu
            from acu_noun_submodel join acu_group on acu_noun_submodel.no = acu_group.noun_no
            where acu_noun_submodel.qiu = ? and acu_group.group_no = ? and trim(acu_group.noun_no) != '' and trim(acu_noun_submodel.qiu) != ''
            order by acu_noun_submodel.rowid
            """,
            qiu,
            nounNo).LastOrDefault() ?? "";

    /// <summary>Whether a result names a part that a content item lacks.</summary>
    public bool JumpModelSceneJudgment(string submodelList, string resNo)
    {
        List<string> parts = SearchResDefined.PartNames(submodelList);
        return resNo.Split(',').Any(name => !parts.Exists(part => name.Contains(part, StringComparison.Ordinal)));
    }
}
