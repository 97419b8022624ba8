namespace Kelto.Engine;

/// <summary>Plays recorded movements by name, each at a speed of its own. They repeat until they are stopped.</summary>
[InTemplates]
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, float> speeds = [];
    private MotionPose? pose;
    private float time;

    public List<MotionClip> Clips { get; set; } = [];

    /// <summary>Begins with the first clip as soon as the object is there.</summary>
    public bool PlaysOnStart { get; set; }

    public bool IsPlaying => pose is not null;

    /// <summary>Seconds that the playing clip takes.</summary>
    public float Length => pose?.Motion.Length ?? 0;

    /// <summary>The second of the playing clip that comes next.</summary>
    public float Time => Length > 0 ? time % Length : 0;

    /// <summary>1 for a clip that nobody has changed.</summary>
    public float GetSpeed(string clip) => speeds.GetValueOrDefault(clip, 1);

    public void SetSpeed(string clip, float speed) => speeds[clip] = speed;

    /// <summary>Does nothing when there is no such clip.</summary>
    public void Play(string clip)
    {
        if (Clips.Find(known => known.Name == clip) is { } motion)
        {
            pose = new MotionPose(motion, Object);
            time = 0;
        }
    }

    /// <summary>Shows a second of the playing clip, which goes on from where it was.</summary>
    public void Show(float seconds) => pose?.Show(seconds);

    protected internal override void SwitchedOn() => World.Single<MotionStep>().Add(this);

    protected internal override void SwitchedOff() => World.Single<MotionStep>().Remove(this);

    protected internal override void Started()
    {
        if (PlaysOnStart && Clips.Count > 0)
        {
            Play(Clips[0].Name);
        }
    }

    internal void Advance(float seconds)
    {
        if (pose is { Motion: var motion })
        {
            pose.Show(Time);
            time += seconds * GetSpeed(motion.Name);
        }
    }
}
