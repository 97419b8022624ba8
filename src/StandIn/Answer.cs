using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Makes the objects that wrap every answer of the API: a number "code" and a text "msg", always both.</summary>
internal static class Answer
{
    public static readonly JsonSerializerOptions Json =
        new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, IncludeFields = true };

    public static JsonObject Ok(object? members = null, string msg = "success")
    {
        JsonObject answer = Wrap(0, msg);
        if (JsonSerializer.SerializeToNode(members, Json) is JsonObject more)
        {
            foreach ((string name, JsonNode? value) in more)
            {
                answer[name] = value?.DeepClone();
            }
        }

        return answer;
    }

    public static JsonObject Fail(string msg, int code = 1) => Wrap(code, msg);

    /// <summary>The session is over or was never there.</summary>
    public static JsonObject Expired() => Wrap(401, "登录已失效，请重新登录");

    /// <summary>One page of a list, as all lists with pages come.</summary>
    public static JsonObject Page<T>(IEnumerable<T> all, Ask ask)
    {
        T[] items = [.. all];
        int size = Math.Clamp(ask.Number("limit", ask.Number("size", 10)), 1, 1000);
        int page = Math.Max(ask.Number("page", 1), 1);
        return Ok(new
        {
            page = new
            {
                list = items.Skip((page - 1) * size).Take(size),
                totalCount = items.Length,
                pageSize = size,
                totalPage = (items.Length + size - 1) / size,
                currPage = page,
            },
        });
    }

    private static JsonObject Wrap(int code, string msg) => new() { ["code"] = code, ["msg"] = msg };
}
