using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>One structure that the host wants to see.</summary>
/// <param name="kevr_Noun">The bones to show.</param>
/// <param name="kevr_bzjg">The structure on them.</param>
public sealed record JgInfoData(kevr_noun kevr_Noun, KevrBzjg kevr_bzjg)
{
    /// <summary>None for a text that names no structure.</summary>
    public static JgInfoData? Read(string text)
    {
        JsonNode? asked = Json.Read(text);
        JsonNode? row = asked.In("kevr_bzjg");
        JsonNode? noun = asked.In("kevr_Noun") ?? asked.In("kevr_noun");
        string part = row.TextOf("sm_name");
        if (part.Length == 0)
        {
            return null;
        }

        string bones = noun.TextOf("submodelList").Replace('\'', '"');
        return new JgInfoData(
            new kevr_noun { submodelList = bones.Length > 0 ? bones : PartCodes.Write([(part, PartState.Shown)]), camera_params = row.TextOf("camera_params") },
            new KevrBzjg
            {
                sm_name = part, sm_ch_name = row.TextOf("sm_ch_name"), type = row.TextOf("type"), rgb = row.TextOf("rgb"),
                camera_params = row.TextOf("camera_params"),
            });
    }
}
