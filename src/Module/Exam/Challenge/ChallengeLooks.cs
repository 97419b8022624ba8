/*
 * Turns the JSON of members, stars and achievements into what the challenge's pages show. The
 * methods keep no state between calls; ShowStars alone goes on after it returns, in a routine that
 * lights the stars.
 */
using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>How the pages of the challenge show members, stars and achievements.</summary>
internal static class ChallengeLooks
{
    private const int Medals = 3;
    /// <summary>
    /// Names of up to 13 characters stay whole; one of 14 becomes its first 10 and three dots, 13
    /// again.
    /// </summary>
    private const int LongestName = 13;
    private const int ShownOfLongName = 10;
    private const float SecondsForStar = 0.2f;

    /// <summary>The medal of the first three, else 0.</summary>
    public static int MedalOf(JsonNode? member) => member.NumberOf("rankSort") is > 0 and <= Medals and int rank ? rank : 0;

    /// <summary>
    /// A member without a rank gets a dash.
    /// </summary>
    public static string RankOf(JsonNode? member) => member.TextOf("rankSort") is { Length: > 0 } rank ? rank : "-";

    public static string ShortName(JsonNode? member)
    {
        string name = member.TextOf("mbName");
        return name.Length > LongestName ? name[..ShownOfLongName] + "..." : name;
    }

    /// <summary>Without a picture of one's own the usual one stays.</summary>
    public static void ShowHead(UiObject head, JsonNode? member)
    {
        if (member.TextOf("mbHeadUrl") is { Length: > 0 } address)
        {
            head.Icon = address;
        }
    }

    /// <summary>Those that were earned light up one after the other.</summary>
    public static void ShowStars(UiList list, JsonArray stars)
    {
        // The items must exist before GetChildAt can reach them. Five stars get the places 0, 1,
        // 2, 2, 2.
        list.ItemCount = stars.Count;
        for (int star = 0; star < stars.Count; star++)
        {
            ((UiComponent)list.GetChildAt(star)).SetControllerIndex("place", Math.Min(star, 2));
        }

        list.ResizeToFit();
        Tick.StartRoutineInvoke(Light());

        IEnumerator Light()
        {
            for (int star = 0; star < stars.Count; star++)
            {
                // Only earned stars take time: for Y, N, Y the first lights after 0.2 seconds and
                // the third after 0.4.
                if (stars[star].TextOf("isLight") == "Y")
                {
                    yield return Wait.Seconds(SecondsForStar);
                    // The page may have been closed during the wait.
                    if (list.IsDisposed)
                    {
                        yield break;
                    }

                    ((UiComponent)list.GetChildAt(star)).SetControllerIndex("state", 1);
                }
            }
        }
    }

    /// <summary>
    /// "${param}" is plain text here, replaced wherever it occurs; only the second string is
    /// interpolated.
    /// </summary>
    public static string Marked(string content, string value) => content.Replace("${param}", $"[color=#0094E5]{value}[/color]");
}
