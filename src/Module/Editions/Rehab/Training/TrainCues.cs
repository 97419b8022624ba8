/*
 * Turns a plan's actions into the ordered pieces of one round, each a sound or a silence, with
 * callbacks tied to where a piece starts or ends. Numbered names the cues to prepare beforehand,
 * and Round then yields the pieces one after another. Each action's last piece holds the timeline
 * while the action is trained, and TrainDefined resumes it afterwards.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What is said in one round of a plan, piece by piece, and what the pieces start.</summary>
internal sealed class TrainCues(AudioPlayer player, IReadOnlyDictionary<string, SoundClip> clips)
{
    public required Action<int> StartRest { get; init; }

    public required Action EndRest { get; init; }

    public required Action Boot { get; init; }

    public required Action PlayAction { get; init; }

    /// <summary>The numbered cues that a plan's actions need.</summary>
    public static IEnumerable<string> Numbered(AudioPlayer player, IEnumerable<JsonNode?> actions) => actions.SelectMany(action =>
    {
        int count = Whole(action, "unitNum");
        CueList group = GroupOf(player, action);
        IEnumerable<string> said = IsSaid(group, count) ? [group.Name(count)] : [];
        // A timed action needs its group cue only. Others also need the numbers counted aloud,
        // capped at the list's size: 12 passes with a list of 10 give the first 10. The clamp at 0
        // matters because Enumerable.Range throws on a negative count.
        return group == player.TimeClips
            ? said
            : said.Concat(Enumerable.Range(1, Math.Clamp(count, 0, player.CountNumClips.Count)).Select(player.CountNumClips.Name));
    });

    /// <param name="actions">Each follows its rest.</param>
    /// <param name="isFirst">Nobody needs one at the very beginning.</param>
    public IEnumerable<PlayInfo> Round(IReadOnlyList<JsonNode?> actions, bool isFirst)
    {
        // A later round rests by the first action's breakTime, so actions must not be empty then;
        // PreparePlay returns early for an empty plan.
        foreach (PlayInfo rest in isFirst ? [] : Rest(Whole(actions[0], "breakTime")))
        {
            yield return rest;
        }

        yield return Say(player.StartClip);
        for (int i = 0; i < actions.Count; i++)
        {
            JsonNode? action = actions[i];
            foreach (PlayInfo rest in i > 0 ? Rest(Whole(action, "breakTime")) : [])
            {
                yield return rest;
            }

            yield return Say(i > 0 ? player.NextClip : player.FirstClip, start: Boot);
            // The action's number sits on this piece, not on the one before it that calls Boot.
            // Jump and ScapeRest therefore call BootAudioPlay themselves before playing from a
            // number.
            yield return Say(Clip(action.TextOf("animAudio")), index: i);
            if (action.TextOf("explainAudioUrl") is { Length: > 0 } explanation)
            {
                yield return Say(Clip(explanation));
            }

            yield return Group(action);
        }
    }

    private static int Whole(JsonNode? action, string key) => (int)action.NumberOf(key);

    /// <summary>The last number of the list is never said.</summary>
    private static bool IsSaid(CueList group, int count) => count >= 1 && count < group.Count;

    private static CueList GroupOf(AudioPlayer player, JsonNode? action) =>
        action.TextOf("unitType") == "秒" ? player.TimeClips : player.CountClips;

    /// <summary>
    /// An address without a loaded sound gives null, which Say turns into silence.
    /// </summary>
    private SoundClip? Clip(string address) => clips.GetValueOrDefault(AssetsManager.CacheName(address));

    /// <summary>A rest shorter than its cues lasts as long as these.</summary>
    private IEnumerable<PlayInfo> Rest(int seconds)
    {
        // No pieces at all, so neither StartRest nor EndRest is called.
        if (seconds <= 0)
        {
            yield break;
        }

        // Both cues are reckoned at the length of RestClip, or one second each without it. With a
        // clip of 2.5 s, a rest of 30 s leaves 25 s of silence, and one of 4 s leaves none.
        float cues = 2 * (player.RestClip?.Length ?? 1);
        yield return Say(player.RestClip, start: () => StartRest(seconds));
        yield return new EmptyPlayInfo { null_clip_time = (int)Math.Max(0, seconds - cues) };
        yield return Say(player.RestEndClip, end: EndRest);
    }

    /// <summary>
    /// Both outcomes set wait and call PlayAction at their end, so the action is trained even when
    /// its count has no cue.
    /// </summary>
    private PlayInfo Group(JsonNode? action)
    {
        CueList group = GroupOf(player, action);
        int count = Whole(action, "unitNum");
        return IsSaid(group, count) && player.Clip(group, count) is { } clip
            ? new AudioPlayInfo { clip = clip, clipName = "groupAudio", wait = true, End = PlayAction }
            : new EmptyPlayInfo { null_clip_time = 1, clipName = "null_groupAudio", wait = true, End = PlayAction };
    }

    /// <summary>A sound that could not be read is a second of silence.</summary>
    private static PlayInfo Say(SoundClip? clip, int index = -1, Action? start = null, Action? end = null) => clip is not null
        ? new AudioPlayInfo { clip = clip, clipName = clip.Name, animIndex = index, Start = start, End = end }
        : new EmptyPlayInfo { null_clip_time = 1, animIndex = index, Start = start, End = end };
}
