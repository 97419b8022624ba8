/*
 * Builds fixed commands of the kinds that OnReceive handles and sends them through
 * SendMessageToWeb, as if a client had asked. The two part commands go through SendGroups, which
 * turns space-separated names into the partList that Show reads; the others are small objects sent
 * directly.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Commands as a client sends them, for trying out the link: the relay hands them back to the program.</summary>
public sealed partial class MessageToWebInterface
{
    /// <summary>
    /// The closing space matters: SendGroups splits the joined text at single spaces, and without
    /// it the last name here would run into the first name of the text that follows.
    /// </summary>
    private const string HeadBones =
        "EGu DingGu_L DingGu_R ZhenGu NieGu_L NieGu_R DieGu ShaiGu BiGuPian_L BiGuPian_R LeiGuPian_L "
        + "LeiGuPian_R QuanGu_L QuanGu_R ShangHeGu_L ShangHeGu_R LiGu XiaHeGu BiRuanGu ";

    private const string Face =
        "ShangZhongQieYa_L ShangZhongQieYa_R XiaZhongQieYa_L XiaZhongQieYa_R KouLunZaJi QuanDaJi_L "
        + "QuanDaJi_R BiJi_L BiJi_R EJi";

    private const string FaceAndJaw =
        "EJi ZhenJi_L ZhenJi_R NieJi_L NieJi_R YaoJi_L YaoJi_R YanLunZaJi_L YanLunZaJi_R KouLunZaJi "
        + "QuanDaJi_L QuanDaJi_R QuanXiaoJi_L QuanXiaoJi_R TiShangChunJi_L TiShangChunJi_R BiJi_L BiJi_R "
        + "XiaoJi_L XiaoJi_R JiaJi_L JiaJi_R ErFuJi_L ErFuJi_R";

    public void SendPart() => SendGroups(("part_name_1", "KuanGu_R KuanGu_L"), ("part_name_2", HeadBones + Face));

    public void SendPart2() => SendGroups(("part_name_3", "XiongGu"), ("part_name_4", HeadBones + FaceAndJaw));

    public void SendLayer() => SendMessageToWeb(
        new JsonObject { ["command"] = WebCommand.SET_SYSTEM_LAYER, ["photoname"] = "骨连结", ["photoShow"] = "2" });

    /// <summary>
    /// SetPartsLayer reads these digits by position: entry 1 gets 0, entry 2 gets 2, entries 3 to 6
    /// get 1, and entries 7 to 9 get 0.
    /// </summary>
    public void SendLayers() =>
        SendMessageToWeb(new JsonObject { ["command"] = WebCommand.SET_SYSTEM_LAYERS, ["photoShow"] = "021111000" });

    public void RemoveAll() => SendMessageToWeb(new JsonObject { ["command"] = WebCommand.R_ALL_INFO });

    /// <summary>
    /// Names the first group of SendPart; when no such group stands, Remove only logs that.
    /// </summary>
    public void RemoveSimpleModel() =>
        SendMessageToWeb(new JsonObject { ["command"] = WebCommand.R_SIMPLE_INFO, ["partName"] = "part_name_1" });

    private void SendGroups(params (string Name, string Parts)[] groups)
    {
        JsonArray list = [.. groups.Select(group => (JsonNode)new JsonObject
        {
            ["partName"] = group.Name,
            ["modelName"] = new JsonArray([.. group.Parts.Split(' ').Select(part => (JsonNode)part)]),
        })];
        var command = new JsonObject { ["command"] = WebCommand.SHOW_PART, ["partList"] = list };
        kelto_log.error_log("partname :" + command.ToJsonString(indented));
        SendMessageToWeb(command);
    }
}
