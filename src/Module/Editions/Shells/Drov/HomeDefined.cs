/*
 * Builds the addresses for the home's banners, its categories and the contents of one category,
 * and sends the last two. Both requests go through Ask and differ in address and cateId only; the
 * raw answer or the error goes to the caller's actions.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.P_DROV;

/// <summary>Asks the server for what stands on the acupuncture edition's home.</summary>
public static class HomeDefined
{
    private static PewaInlandUrl Urls => NewNetInterface.PewaInland;

    /// <summary>
    /// Only the address is made here, and BannerView sends it. Orientation and identity are read at
    /// each call, so an address kept from before may no longer match them.
    /// </summary>
    public static string BannerAddress() => HttpUtility.AppendParams(
        Urls.getBannerData,
        ("business", NetInterface.business),
        ("screen", UIManager.IsHorizontal ? "landscape" : "portrait"),
        ("appVersion", Urls.appVersion),
        ("identity", UserSystem.Instance.Member("mbIdentity")));

    /// <summary>The categories.</summary>
    public static void RequestHomeData(Action<string> done, Action<string> failed) => Ask(Urls.getHomeData, "", done, failed);

    /// <summary>What lies in a category.</summary>
    public static void RequestHomeSubData(JsonNode category, Action<string> done, Action<string> failed) =>
        Ask(Urls.getHomeSubData, category.TextOf("cate_id"), done, failed);

    private static void Ask(string address, string category, Action<string> done, Action<string> failed) => HttpTool.HttpGetWithHeaderToken(
        HttpUtility.AppendParams(
            address,
            ("lang", NetInterface.ApiLanguage),
            ("business", NetInterface.business),
            ("appVersion", Urls.appVersion),
            ("cateId", category)),
        done, failed);
}
