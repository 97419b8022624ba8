/*
 * Translates app ids of the older edition into content numbers and looks up the nouns behind such
 * numbers. The translation searches the loaded list in memory, while the noun lookups query the
 * database on each call.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>An app id of the older 3D edition and today's content number.</summary>
public sealed class kevrNounRelation3dDefiniton
{
    public string appid_3d { get; set; } = "";

    public string noun_corvalis { get; set; } = "";
}

/// <summary>
/// If several rows share an appid_3d, the first in the list decides.
/// </summary>
public sealed class CorvalisConvertDefined : ListDefined<kevrNounRelation3dDefiniton>
{
    protected override string ParsedName => "kevr_noun_relation_3d";

    public static CorvalisConvertDefined GetInstance() => Loaded<CorvalisConvertDefined>();

    /// <summary>An id without a successor stays as it is.</summary>
    public string CorvalisConvertNoun(string appid_3d) =>
        string.IsNullOrEmpty(appid_3d) ? appid_3d : list.Find(row => row.appid_3d == appid_3d)?.noun_corvalis ?? appid_3d;

    public string? GetCorvalizNounType(string app_id) => GetCorvalizKevr(app_id)?.sceneType;

    /// <summary>
    /// The id is passed as the query's parameter, not written into its text. Without a matching row
    /// it logs an error and gives null, which GetCorvalizNounType passes on as a null type.
    /// </summary>
    public kevr_noun? GetCorvalizKevr(string app_id)
    {
        kevr_noun? noun = DBUtils._DBInstance
            .GetDataByProperty<kevr_noun>("select * from kevr_noun where nounNo = ?", app_id).FirstOrDefault();
        if (noun is null)
        {
            Log.Error("not found Noun from kevr_noun table");
        }

        return noun;
    }
}
