/*
 * Plays a CueTimeline built by Make, frame by frame, and compares the order of what its cues tell
 * with the expected list. The Start and End callbacks write into told, which xUnit creates afresh
 * for each test. Sixty frames are about one second, so the frame counts follow from the lengths of
 * the cues.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>What a session says and starts, on a clock of its own and without sound.</summary>
public class CueTimelineTests
{
    private readonly List<string> told = [];

    [Fact]
    public void A_group_cue_holds_the_round_until_its_action_is_done()
    {
        using var world = new World();
        CueTimeline timeline = Make();
        timeline.PlayFrom(0);
        // The first action ends after four one-second cues; the fifth second shows that the
        // timeline waits there.
        world.Frame.RunMany(300);
        Assert.Equal(["boot", "action"], told);
        Assert.False(timeline.IsPlaying);
        timeline.Resume();
        // The cues up to the end of the second action last 1+3+1+1+1+1 = 8 seconds, within these
        // ten.
        world.Frame.RunMany(600);
        Assert.Equal(["boot", "action", "rest 5", "rest over", "boot", "action"], told);
    }

    /// <summary>Also in the next round what was passed over is said again.</summary>
    [Fact]
    public void A_jump_starts_nothing_on_its_way_and_spoils_nothing_after_it()
    {
        using var world = new World();
        CueTimeline timeline = Make();
        timeline.PlayFrom(0);
        // Half a second, so the jump comes before the first "boot" is due at one second.
        world.Frame.RunMany(30);
        Assert.True(timeline.PlayAction(1));
        // Make gives no cue the index 2, so there is nowhere to jump.
        Assert.False(timeline.PlayAction(2));
        world.Frame.RunMany(300);
        Assert.Equal(["action"], told);
        told.Clear();
        timeline.PlayFrom(0);
        world.Frame.RunMany(300);
        timeline.Resume();
        world.Frame.RunMany(120);
        Assert.Equal(["boot", "action", "rest 5"], told);
    }

    /// <summary>
    /// .NET seeds string.GetHashCode anew in each process, so a name built on it would not match
    /// this fixed number.
    /// </summary>
    [Fact]
    public void Names_in_the_cache_stay_the_same_in_every_run() =>
        Assert.Equal("-2062401414", AssetsManager.CacheName("http://kelto.localhost/audio/tip/knee.mp3"));

    /// <summary>Two actions; all cues are a second of silence, as when no sound could be read.</summary>
    private CueTimeline Make()
    {
        var timeline = new CueTimeline(new CueSequence());
        EmptyPlayInfo Second(int index = -1, bool wait = false, Action? start = null, Action? end = null) =>
            new() { null_clip_time = 1, animIndex = index, wait = wait, Start = start, End = end };
        void Tell(string what) => told.Add(what);
        timeline.Build(
        [
            Second(), Second(start: () => Tell("boot")), Second(0), Second(wait: true, end: () => Tell("action")),
            Second(start: () => Tell("rest 5")), new EmptyPlayInfo { null_clip_time = 3 }, Second(end: () => Tell("rest over")),
            Second(start: () => Tell("boot")), Second(1), Second(wait: true, end: () => Tell("action")),
        ]);
        return timeline;
    }
}
