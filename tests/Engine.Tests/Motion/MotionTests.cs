/*
 * Checks what moves or fires over time: timelines, layered animators and cue sequences. The figure
 * is a root with one child named "arm", which the motion curves address by name, and most results
 * are read from the arm's x. Player builds a timeline with one clip on the root, and Run passes
 * time in even frames. Cues follow a clock of their own that the test sets by hand. The two Note
 * classes write down the calls they get, so that order can be compared as text.
 */
using System.Numerics;

namespace Kelto.Engine.Tests;

public sealed class MotionTests : IDisposable
{
    private readonly World world = new();
    private readonly SceneObject root = new("figure");
    private readonly SceneObject arm;

    /// <summary>
    /// The arm needs root as its parent, and a field initialiser can't use another instance field,
    /// so it is made here, after world and root.
    /// </summary>
    public MotionTests() => arm = new SceneObject("arm", root);

    public void Dispose() => world.Dispose();

    [Fact]
    public void TimelineStopsAtItsEndAndStillShowsALaterPause()
    {
        TimelinePlayer player = Player(Move(2));
        player.Play();
        Run(1);
        Assert.Equal(1, player.Time, 3);
        Assert.Equal(1, arm.Place.LocalPosition.X, 3);
        Run(1.5f);
        Assert.False(player.IsPlaying);
        Assert.Equal(2, arm.Place.LocalPosition.X, 3);
        // The player has already stopped here. Pause must show the moment just set without a frame
        // in between, while a time set during the pause shows with the next frame.
        player.Time = 0.5;
        player.Pause();
        Assert.Equal(0.5f, arm.Place.LocalPosition.X, 3);
        player.Time = 1.5;
        Run(0.1f);
        Assert.Equal(1.5f, arm.Place.LocalPosition.X, 3);
    }

    /// <summary>
    /// After 2.5 s of a 2 s clip, Hold stays at x = 2 and Loop is 0.5 s into its second round. Both
    /// still count as playing.
    /// </summary>
    [Theory]
    [InlineData(TimelineWrap.Hold, 2)]
    [InlineData(TimelineWrap.Loop, 0.5f)]
    public void TimelineGoesOnAtItsEnd(TimelineWrap wrap, float x)
    {
        TimelinePlayer player = Player(Move(2));
        player.Wrap = wrap;
        player.Play();
        Run(2.5f);
        Assert.True(player.IsPlaying);
        Assert.Equal(x, arm.Place.LocalPosition.X, 3);
    }

    [Fact]
    public void WhatPlaysIsDrawnEachFrameHoweverSeldomTheRestIs()
    {
        int drawn = 0;
        world.Frame.DrawDue += () => drawn++;
        world.Frame.DrawEvery = 1000;
        TimelinePlayer player = Player(Move(2));
        world.Frame.RunMany(10);
        Assert.Equal(0, drawn);
        player.Play();
        world.Frame.RunMany(10);
        Assert.Equal(10, drawn);
    }

    [Fact]
    public void TracksActOnWhatIsBoundToThemAtTheSpeedOfThePlayer()
    {
        var other = new SceneObject("other");
        var otherArm = new SceneObject("arm", other);
        TimelinePlayer player = Player(Move(2));
        // Binding track 0 overrides the track's own Target, so the first arm stays at 0 while the
        // other one moves 0.5 in 1 s at half speed.
        player.Bind(0, other);
        player.Speed = 0.5;
        player.Play();
        Run(1);
        Assert.Equal((0, 0.5f), (arm.Place.LocalPosition.X, MathF.Round(otherArm.Place.LocalPosition.X, 3)));
    }

    [Fact]
    public void ClipIsToldWhenItStartsShowsAndPauses()
    {
        var clip = new NoteClip { Start = 0.5, Duration = 1 };
        TimelinePlayer player = Player(clip);
        player.Play();
        Run(1, 4);
        player.Pause();
        player.Resume();
        Run(1, 4);
        // The clip runs from 0.5 to 1.5 on the timeline and is told its own time, so timeline 1 is
        // shown as 0.5. Resuming starts it anew at that moment. Its end, 1, is still shown before
        // the closing pause.
        Assert.Equal("timeline start 0 0.25 0.5 pause start 0.5 0.75 1 pause", string.Join(' ', clip.Notes));
    }

    [Fact]
    public void AnimatorLaysLayersOverTheRestPose()
    {
        Animator animator = root.Add<Animator>();
        animator.Layers =
        [
            new AnimatorLayer { Motion = Still(10) }, new AnimatorLayer { Motion = Still(20), Weight = 1, Switch = "wave" },
        ];
        animator.SetWeight(0, 0.5f);
        // There are just two layers, so a weight for layer 7 must pass without effect or
        // exception.
        animator.SetWeight(7, 1);
        Run(0.1f);
        Run(0.1f);
        Assert.Equal(5, arm.Place.LocalPosition.X, 3);
        animator.SetSwitch("wave", true);
        Run(0.1f);
        // Layers add up: 10 at weight 0.5 gives 5, and the switched layer adds its full 20. With
        // the switch off and weight 0 the arm is back at its rest position 0.
        Assert.Equal(25, arm.Place.LocalPosition.X, 3);
        animator.SetSwitch("wave", false);
        animator.SetWeight(0, 0);
        Run(0.1f);
        Assert.Equal(0, arm.Place.LocalPosition.X, 3);
    }

    [Fact]
    public void CuesFireInOrderAndAPauseHoldsTheirTime()
    {
        double now = 0;
        var voice = new NoteVoice();
        using var cues = new CueSequence(voice, () => now);
        var fired = new List<string>();
        cues.AddSound("one", 0, 1);
        cues.AddSound("two", 1, 2);
        cues.AddSignal(0.9, () =>
        {
            fired.Add("end of one");
            cues.Pause();
        });
        cues.AddSignal(1, () => fired.Add("two"));
        cues.AddSignal(2.9, () => fired.Add("end of two"));
        cues.Play();
        Tick(0.25);
        // This tick would reach 1.75, but the signal at 0.9 pauses the sequence. Time therefore
        // stands at 0.9 and the signal at 1 has to wait.
        Tick(1.5);
        Assert.Equal(["end of one"], fired);
        Assert.Equal(0.9, cues.Time, 6);
        Tick(5);
        cues.Play();
        Tick(0.2);
        Assert.Equal(["end of one", "two"], fired);
        Assert.Equal(["one from 0.25", "quiet", "two from 0.1"], voice.Notes);
        cues.Time = 0.5;
        Tick(0.1);
        Assert.Equal(2, fired.Count);
        // A jump forward fires what it passes, in order, until a signal pauses it again. The two
        // signals left over come after the next Play, though just 0.01 s goes by.
        cues.Time = 2.95;
        Tick(0.01);
        Assert.Equal(["end of one", "two", "end of one"], fired);
        cues.Play();
        Tick(0.01);
        Assert.Equal(["end of one", "two", "end of one", "two", "end of two"], fired);

        void Tick(double seconds)
        {
            // The clock moves by the given seconds while the frame is always 0.01 s long, which
            // shows that cues go by the clock.
            now += seconds;
            world.Frame.Run(0.01f);
        }
    }

    private static MotionClip Still(float x) =>
        new() { Curves = [new MotionCurve("arm", MotionPart.Position, [0], [new Vector4(x, 0, 0, 0)])] };

    /// <summary>
    /// The arm goes from 0 to seconds in that many seconds, so its x equals the time shown.
    /// </summary>
    private static MotionUse Move(float seconds) => new()
    {
        Duration = seconds,
        Motion = new MotionClip
        {
            Length = seconds,
            Curves = [new MotionCurve("arm", MotionPart.Position, [0, seconds], [Vector4.Zero, new Vector4(seconds, 0, 0, 0)])],
        },
    };

    private TimelinePlayer Player(TimelineClip clip)
    {
        TimelinePlayer player = root.Add<TimelinePlayer>();
        player.Timeline = new Timeline { Tracks = [new TimelineTrack { Name = "body", Target = root, Clips = [clip] }] };
        return player;
    }

    /// <summary>The first frame shows the moment from which the player plays.</summary>
    private void Run(float seconds, int frames = 8)
    {
        // A player still at time 0 gets an extra frame of no length, so the given seconds pass in
        // full afterwards. Run(1, 4) on a fresh player shows 0, 0.25, 0.5, 0.75 and 1.
        foreach (TimelinePlayer player in root.AllBelow<TimelinePlayer>())
        {
            if (player.IsPlaying && player.Time == 0)
            {
                world.Frame.Run(0);
            }
        }

        world.Frame.RunMany(frames, seconds / frames);
    }

    private sealed class NoteClip : TimelineClip
    {
        public List<string> Notes { get; } = [];

        protected override void TimelineStarted(SceneObject? target) => Notes.Add("timeline");

        protected override void Started(SceneObject? target) => Notes.Add("start");

        protected override void Shown(SceneObject? target, double time) => Notes.Add($"{time:0.##}");

        protected override void Paused(SceneObject? target) => Notes.Add("pause");
    }

    private sealed class NoteVoice : ICueVoice
    {
        public List<string> Notes { get; } = [];

        public void Play(object sound, double from) => Notes.Add($"{sound} from {from:0.##}");

        public void Silence() => Notes.Add("quiet");
    }
}
