using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The captured movement that was asked for.</summary>
public sealed class DeepMotionDefind
{
    private const string Ok = "0";

    /// <summary>None while none is known, and after a failed request.</summary>
    public ActionData? action { get; private set; }

    public int ActionId { get; set; }

    public static DeepMotionDefind GetInstance() => World.Current.Single<DeepMotionDefind>();

    /// <summary>Asks for the movement that the host has named. False when it has named another one meanwhile.</summary>
    public async Task<bool> Fetch()
    {
        int id = ActionId;
        ActionData? found = await GetActionURL(id);
        if (id != ActionId)
        {
            return false;
        }

        action = found;
        return true;
    }

    /// <summary>None when the server doesn't know it.</summary>
    public static async Task<ActionData?> GetActionURL(int id)
    {
        PublicData.instance.RefreshDeepMotionPath();
        JsonNode? answer = (await HttpHelper.HTTPJsonGet($"{NetInterface.DeepMotionURL}/{id}")).Read();
        if (answer is null)
        {
            kelto_log.error_log("获取DeepMotin数据失败");
            return null;
        }

        if (answer.TextOf("code") != Ok)
        {
            return null;
        }

        JsonNode? data = Unpacked(answer.In("data"));
        JsonNode? details = Json.Read(data.TextOf("details"));
        var found = new ActionData
        {
            resource = data.TextOf("resource"),
            actionType = data.NumberOf("actionType"),
            details = data.TextOf("details"),
            status = data.NumberOf("status"),
            resourceSize = data.NumberOf("resourceSize"),
            Bvhurl = details.TextOf("url"),
            BvhSize = details.NumberOf("size"),
        };
        if (found.Bvhurl.Length == 0)
        {
            kelto_log.error_log("生成BVH文件异常");
        }

        kelto_log.kelto_write_log("获取动态姿势数据:" + found);
        return found;
    }

    /// <summary>Some servers pack the record into a text.</summary>
    private static JsonNode? Unpacked(JsonNode? data) => data is JsonValue ? Json.Read(Json.Text(data)) : data;
}
