/*
 * Builds the requests behind the treatment tabs and opens a structure of acupuncture. The calls of
 * DvDefine feed each other: a category from the answer to RequestDvMenuData goes into
 * RequestDvStructData, and a structure from that answer into GotoStruct. ZlDefine needs only the
 * name of a field. Nothing is stored here; answers go straight to the callbacks.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.P_MOLK;

/// <summary>Asks for acupuncture: its categories, their structures, and the meridian of each double hour.</summary>
public static class DvDefine
{
    private static CorvalisUrl Urls => NewNetInterface.Corvalis;

    public static void RequestDvMenuData(Action<string> done, Action<string> failed) => HttpTool.HttpGetWithoutToken(
        HttpUtility.AppendParams("/ultimate/app/struct/acuCategory", ("appVersion", Urls.appVersion), ("business", NetInterface.business)),
        done, failed);

    /// <summary>
    /// The category must carry "cate_id", which selects the structures.
    /// </summary>
    public static void RequestDvStructData(JsonNode category, Action<string> done, Action<string> failed) => HttpTool.HttpGetWithoutToken(
        HttpUtility.AppendParams(
            "/ultimate/app/struct/structList",
            ("appVersion", Urls.appVersion),
            ("business", NetInterface.business),
            ("cateId", category.TextOf("cate_id"))),
        done, failed);

    /// <summary>
    /// Prefers "app_id_new" and falls back on "app_id": with "B2" and "A1" it opens "B2", without
    /// the first "A1".
    /// </summary>
    public static void GotoStruct(JsonNode structure)
    {
        string newer = structure.TextOf("app_id_new");
        MoLkHomeDefined.Instance.GotoView("经络腧穴", StringUtils.isNull(newer) ? structure.TextOf("app_id") : newer, "");
    }
}

/// <summary>Asks for the contents of a field of treatment.</summary>
public static class ZlDefine
{
    public static void RequestZlData(string partClassify, Action<string> done, Action<string> failed) => HttpTool.HttpGetWithoutToken(
        HttpUtility.AppendParams(
            "/corvalis/app/kevrAnimation/treeList", ("partClassify", partClassify), ("appVersion", NewNetInterface.Corvalis.appVersion)),
        done, failed);
}
