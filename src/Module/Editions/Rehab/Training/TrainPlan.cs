using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Makes a plan ready to be trained: names the files that it needs and takes its hints apart.</summary>
internal static class TrainPlan
{
    private const int TipParts = 4;

    private static string Server => ServerAddresses.Current.Content.TrimEnd('/');

    /// <summary>Writes what a session reads into an action and gives the addresses of its films and sounds.</summary>
    public static IEnumerable<string> Prepare(JsonObject action)
    {
        string announcement = $"{Server}/audio/amChName/v2/{action.TextOf("animationNo")}.mp3";
        action["animAudio"] = announcement;
        if (action.TextOf("tip") is { Length: > 0 } tip)
        {
            if (tip.Split('#') is { Length: TipParts } parts)
            {
                string reminder = $"{Server}/audio/tip/{parts[2]}.mp3";
                (action["audioCount"], action["preTimer"], action["audioUrl"]) = (parts[0], parts[1], reminder);
                (action["audioName"], action["aroundCount"], action["currentCount"]) = (parts[2], parts[3], 0);
                yield return reminder;
            }
            else
            {
                kelto_log.kelto_write_log("tip 字段格式错误");
            }
        }

        yield return announcement;
        foreach (string key in new[] { "explainAudioUrl", "animationVideoUrl", "descVideoUrl" })
        {
            if (action.TextOf(key) is { Length: > 0 } address)
            {
                yield return address;
            }
        }
    }
}
