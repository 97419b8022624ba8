/*
 * Downloads the list of titles as a routine and puts a random one on the loading panel.
 * SetDefaultLoadingStyle starts it; ReadTitles parses the answer, and failures are only logged.
 */
using System.Collections;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

public sealed partial class ProductLoadingManager
{
    /// <summary>Fetches the titles and shows one of them; the old one stays when there is none.</summary>
    public static IEnumerator LoadTjTitle(string url)
    {
        using WebRequest request = WebRequest.Get(url).Send();
        yield return request;
        if (!request.IsOk)
        {
            kelto_log.error_log(request.Failure ?? $"HTTP {request.Status}");
            yield break;
        }

        // A byte order mark or zero-width space around the text isn't valid JSON, so it goes
        // before parsing.
        string body = request.Text.Trim('\uFEFF', '\u200B');
        if (ReadTitles(body) is { Length: > 0 } titles)
        {
            AdvertiseTxt chosen = titles[Random.Shared.Next(titles.Length)];
            State.CurrentLoadPanelItem.Alive()?.SetAdvertiseText(chosen.maintitle, chosen.subtitle);
        }
        else
        {
            Log.Error($"LoadTjTitle ----{body}---------url-{url}");
        }
    }

    /// <summary>
    /// Gives null for malformed JSON, which the caller logs just like an empty list.
    /// </summary>
    private static AdvertiseTxt[]? ReadTitles(string body)
    {
        try
        {
            return JsonHelper.Read<AdvertiseData>(body)?.data;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
