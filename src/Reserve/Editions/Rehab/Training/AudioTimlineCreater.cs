using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Sample timelines to hear how cues go together: an action that ticks each second, and reminders beside it.</summary>
public static class AudioTimlineCreater
{
    private const string Action = "playAnim";
    private const string End = "countDown";
    private const int ActionSeconds = 12;

    /// <summary>After the first seconds one reminder each three.</summary>
    private const int FirstTip = 2;
    private const int TipSeconds = 3;

    /// <summary>The start, the action's cue, ticks, and the count at the end.</summary>
    public static List<AudioPlayInfo> CreateMainAudioTrack(SoundClip start, SoundClip first, SoundClip tick, SoundClip countDown)
    {
        var records = new List<AudioPlayInfo>();
        double time = 0;
        Say(start, "", start.Length);
        Say(first, Action, first.Length);
        for (int second = 0; second < ActionSeconds - countDown.Length; second++)
        {
            Say(tick, "", 1);
        }

        Say(countDown, End, countDown.Length);
        return records;

        void Say(SoundClip clip, string name, double until)
        {
            records.Add(new AudioPlayInfo { clip = clip, clipName = name, Id = records.Count, StartTime = time, EndTime = time + clip.Length });
            time += until;
        }
    }

    public static List<AudioPlayInfo> CreateRemindAudioTrack(List<AudioPlayInfo> main, SoundClip tip)
    {
        double from = main.First(record => record.clipName == Action).EndTime;
        double until = main.First(record => record.clipName == End).StartTime;
        var tips = new List<AudioPlayInfo>();
        for (int second = FirstTip; second < until - from; second += TipSeconds)
        {
            tips.Add(new AudioPlayInfo { clip = tip, clipName = $"tip{second - FirstTip}", StartTime = from + second, EndTime = from + second + tip.Length });
        }

        return tips;
    }

    /// <summary>Says the records beside the cues of a session.</summary>
    public static void CreateRemindAudioTimeline(this AudioPlayer player, IEnumerable<AudioPlayInfo> records)
    {
        foreach (AudioPlayInfo record in records)
        {
            player.Pad.AddSignal(record.StartTime, () => player.RemindAudioPlay(record.clip));
        }
    }

    /// <summary>An action of a plan as silence.</summary>
    public static EmptyPlayInfo CreateAnimPlayClips(JsonNode? action) => new() { null_clip_time = (int)action.NumberOf("unitNum") };
}
