/*
 * Looks up a content number in the local database and, failing that, on the server, then opens
 * what it finds. A server answer holds either a relation to another number, which is followed
 * recursively with the same local-first rule, or the row itself. What is fetched is written to the
 * local tables, so a later lookup by the row's own number finds it there.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Fetches content rows that this device lacks.</summary>
public sealed partial class KeyCodeTestOpera
{
    public static kevr_noun_relation? GetNounRelation(string nounNo) => SceneManagement.instance.GetNounRelation(nounNo);

    /// <summary>Opens a content, from the server when the database doesn't have it.</summary>
    public async Task TestLoadNounInfo(string nounNo)
    {
        kevr_noun? noun = SceneManagement.instance.GetNounDBData(nounNo) ?? await GetOnlineNoun(null, nounNo, []);
        if (noun is null)
        {
            HttpTool.ToastMsg("没有找到该内容");
            return;
        }

        // The number found can differ from the one asked for: if A leads to B, the review goes on
        // with B.
        shituNO = noun.nounNo;
        Open(noun.nounNo);
    }

    /// <summary>The row is kept; a number that leads to another one is followed, but not in a circle.</summary>
    public static async Task<kevr_noun?> GetOnlineNoun(kevr_noun? known, string nounNo, HashSet<string> visited)
    {
        // If A leads to B and B back to A, and neither is stored here, the second visit to A
        // returns null. That null passes back through both calls and nothing is written. The same
        // set must go along with the recursion for this to work.
        if (!visited.Add(nounNo))
        {
            return null;
        }

        JsonNode? answer = await HttpHelper.HTTPJsonGetNodeNotToken($"{Api.BaseUrlJiePou}{NetInterface.GetNounInfo}nounNo={Uri.EscapeDataString(nounNo)}");
        // The code has to be present and 0; a missing one is a refusal too.
        if (answer is null || answer.NumberOf("code") != 0 || answer["code"] is null)
        {
            kelto_log.kelto_write_log($"code:{answer.TextOf("code")}-msg:{answer.TextOf("msg")}");
            return known;
        }

        // The first relation decides, and it goes before a row in the same answer. Without either,
        // the result is null.
        if (answer.ListOf("nounRelations").FirstOrDefault() is not { } relation)
        {
            return answer["kevrNoun"] is { } row ? await Keep(row) : null;
        }

        string target = relation.TextOf("relationNo");
        kevr_noun? related = SceneManagement.instance.GetNounDBData(target) ?? await GetOnlineNoun(null, target, visited);
        // A relation is stored only when its target was found, so the table gains no link to
        // content that this device lacks. Name and scene type are the target's.
        if (related is not null)
        {
            await DBUtils._DBInstance.ExecuteSqlsTogether(
                [new SqlStatement(
                    "insert into kevr_noun_relation (nounNo, relationNo, nounName, sceneType) values (?, ?, ?, ?)",
                    relation.TextOf("nounNo"), target, related.nounName, related.sceneType)],
                "kevr_noun_relation");
        }

        return related;
    }

    private static async Task<kevr_noun?> Keep(JsonNode row)
    {
        // business_list and function_type go from the answer straight into the statement and
        // aren't set on this object.
        var noun = new kevr_noun
        {
            nounNo = row.TextOf("nounNo"),
            nounName = row.TextOf("nounName"),
            sceneType = row.TextOf("sceneType"),
            rm_layerlist_list = row.TextOf("rmLayerlistList"),
            layer_list = row.TextOf("layerList"),
            rm_list = row.TextOf("rmList"),
            rm_repeat = row.TextOf("rmRepeat"),
            submodelList = row.TextOf("submodelList"),
            secondLoad = row.TextOf("secondLoad"),
            camera_params = row.TextOf("cameraParams"),
            is_delete = "n",
        };
        // Values are bound by position: the twelve marks follow the column order, and is_delete is
        // the fixed 'n' that CheckList looks for. A new column needs its mark and its value at the
        // same place.
        bool isKept = await DBUtils._DBInstance.ExecuteSqlsTogether(
            [new SqlStatement(
                """
                insert into kevr_noun (nounNo, nounName, sceneType, business_list, function_type, rm_layerlist_list, layer_list,
                rm_list, rm_repeat, submodelList, secondLoad, camera_params, is_delete) values (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, 'n')
                """,
                noun.nounNo, noun.nounName, noun.sceneType, row.TextOf("business_list"), row.TextOf("function_type"),
                noun.rm_layerlist_list, noun.layer_list, noun.rm_list, noun.rm_repeat, noun.submodelList, noun.secondLoad,
                noun.camera_params)],
            "kevr_noun");
        // A row that couldn't be stored counts as not found, so it isn't opened from memory alone.
        return isKept ? noun : null;
    }
}
