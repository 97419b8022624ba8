using System.Collections;
using System.Runtime.InteropServices;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Drive;

/// <summary>What a walk expects to find. Pictures show how the program looks; these fail when it does something else.</summary>
internal sealed class WalkChecks(World world, Faults faults)
{
    private const int ThreadTime = 3;

    private readonly List<double> frames = [];
    private double lastFrame;

    /// <summary>Notes what a frame cost its thread, which a busy machine doesn't change; called once in each.</summary>
    public void FrameEnded()
    {
        _ = clock_gettime(ThreadTime, out Moment now);
        double milliseconds = (now.Seconds * 1e3) + (now.Nanoseconds / 1e6);
        frames.Add(milliseconds - lastFrame);
        lastFrame = milliseconds;
    }

    public IEnumerator See(string text) => Expect(() => NamedThings.Has(text), $"'{text}' is nowhere to be seen");

    public IEnumerator Gone(string text) => Expect(() => !NamedThings.Has(text), $"'{text}' is still there");

    /// <summary>A part of the current scene's model, in one of the states that a user can tell apart.</summary>
    public IEnumerator Part(string name, string state) => Expect(
        () => Find(name) is { } part && state switch
        {
            "shown" => part.isActive,
            "hidden" => !part.isActive,
            "lit" => part.isActive && part.isSeleted,
            "plain" => part.isActive && !part.isSeleted,
            _ => throw new ArgumentException($"unknown state '{state}'"),
        },
        $"{name} isn't {state}");

    /// <summary>Between two of these no frame may cost more than so many milliseconds.</summary>
    public IEnumerator Pace(float limit)
    {
        frames.Sort();
        double longest = frames.LastOrDefault();
        Console.WriteLine(FormattableString.Invariant(
            $"  {frames.Count} frames, half of them below {frames.ElementAtOrDefault(frames.Count / 2):0.0} ms, the longest {longest:0} ms"));
        if (limit > 0 && longest > limit)
        {
            faults.Add(FormattableString.Invariant($"a frame took {longest:0} ms, more than {limit:0}"));
        }

        yield return null;
        frames.Clear();
    }

    /// <summary>In the scene's view, or in the older one under all scenes.</summary>
    private static Model? Find(string name) =>
        SceneManagement.instance.getCurrentScene()?.modelViewList.Select(view => view.GetModelByName(name)).FirstOrDefault(static part => part is not null)
            ?? (OlderView.Current.IsOpen ? ModelControll.instance?.allModelData.GetValueOrDefault(name) : null);

    private IEnumerator Expect(Func<bool> holds, string otherwise)
    {
        yield return Patience.Until(world.Clock, holds);
        if (!holds())
        {
            faults.Add(otherwise);
        }
    }

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out Moment time);

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Moment
    {
        public readonly long Seconds;
        public readonly long Nanoseconds;
    }
}
