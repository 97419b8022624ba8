using System.Collections;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Drive;

/// <summary>
/// Uses the program at random until something goes wrong. Each step is a line of a walk, kept in a file, so that a
/// fault can be walked to again.
/// </summary>
internal sealed class Wander
{
    private const int StepsFromHome = 80;
    private const int MostBacks = 40;
    private const int FrozenSeconds = 60;
    private const float LongestFrame = 15;
    private const float LongestLoad = 30;
    private const float EmptySeconds = 12;

    private readonly WalkCommands commands;
    private readonly string output;
    private readonly Faults faults;
    private readonly RandomSteps steps;
    private readonly HashSet<string> seen = [];
    private long lastFrame = -1;
    private float loadingSeconds;

    public Wander(WalkCommands commands, int seed, string output, Faults faults)
    {
        (this.commands, this.output, this.faults) = (commands, output, faults);
        steps = new RandomSteps(new Random(seed));
    }

    private string Script => Path.Combine(output, "wander.txt");

    private static World World => World.Current;

    private static SceneManagement Stack => SceneManagement.instance;

    private static string Place => Stack.getCurrentScene() is { } scene ? $"{scene.SceneType}-{scene.SceneNoun}" : "nothing";

    private static bool IsHome => Stack.getCurrentScene() is { } scene && scene.isRuning() && EditionHome.IsOn(scene);

    /// <summary>A dialog that the back key leaves open.</summary>
    private static bool IsQuestion => Stack.getCurrentScene() is { IsNeedHandlePhysicalKeyExit: false };

    /// <summary>Ends early at the first fault.</summary>
    public IEnumerator Run(float seconds)
    {
        File.Delete(Script);
        using var watchdog = new Timer(_ => EndIfFrozen(), null, 0, FrozenSeconds * 1000);
        World.Frame.InputReady += Watch;
        faults.IfItEndsNow = "the program ended by itself";
        double end = World.Clock.RealTime + seconds;
        for (int step = 1; World.Clock.RealTime < end && !faults.All.Any(); step++)
        {
            yield return step % StepsFromHome == 0 ? GoHome() : Step();
        }

        faults.IfItEndsNow = null;
        World.Frame.InputReady -= Watch;
        if (faults.All.Any())
        {
            Console.WriteLine($"stopped in {Place} on {string.Join(" > ", Stack.SystemSceneQueue.Select(scene => scene.SceneNoun))}; {Script} leads there");
            yield return commands.Begin("shot fault.png");
        }
    }

    private IEnumerator Step()
    {
        List<Touchable> things = Touchable.All();
        double patience = World.Clock.RealTime + EmptySeconds;
        while (things.Count == 0)
        {
            if (World.Clock.RealTime > patience)
            {
                faults.Add("there is nothing to press");
                yield break;
            }

            yield return null;
            things = Touchable.All();
        }

        bool mayQuit = IsHome; // a second press of the back key would end the program
        (string line, string remark) = steps.Next(Place, things);
        yield return Follow(line, $"{Place} {remark}");
        yield return Follow(mayQuit && line == "key Escape" ? "wait 1.3" : steps.Pause());
        if (!seen.Contains(Place))
        {
            yield return commands.Begin("wait 1.5");
            seen.Add(Place);
            yield return commands.Begin($"shot {seen.Count:000}-{Place.Replace('/', ' ')}.png");
        }
    }

    private IEnumerator GoHome()
    {
        yield return Follow("wait 2");
        int asked = 0;
        int before = 0;
        var known = new HashSet<string>();
        for (int i = 0; i < MostBacks && !IsHome; i++)
        {
            // The back key closes one thing after the other. Only a question that the page itself asks on the way out lets it go
            // round in circles: the question closes and comes again. It covers the page, so there is less to press.
            List<Touchable> things = Touchable.All();
            bool isAgain = !known.Add($"{Stack.SystemSceneQueue.Count} {Place} {string.Join(' ', things.Select(thing => thing.Name))}");
            bool isAsked = things.Count > 0 && (IsQuestion || (isAgain && things.Count < before));
            before = things.Count;

            // Either answer may be the one that leads on.
            yield return Follow(isAsked ? RandomSteps.Tap(things[^Math.Min(things.Count, 1 + (asked++ % 2))].Point) : "key Escape");
            yield return Follow("wait 1.3");
        }

        if (!IsHome)
        {
            faults.Add("the back key doesn't lead home");
        }
    }

    private IEnumerator Follow(string line, string remark = "")
    {
        File.AppendAllText(Script, remark.Length == 0 ? line + "\n" : $"# {remark}\n{line}\n");
        return commands.Begin(line);
    }

    private void Watch()
    {
        Clock clock = World.Clock;
        if (clock.FrameTime > LongestFrame)
        {
            faults.Add($"the window stood still for {clock.FrameTime:0.0} seconds");
        }

        loadingSeconds = ProductLoadingManager.IsProgressShow ? loadingSeconds + Math.Min(clock.FrameTime, 0.1f) : 0;
        if (loadingSeconds > LongestLoad)
        {
            faults.Add("a load doesn't end");
        }
    }

    /// <summary>Nothing but the end of the process ends a frame that never ends.</summary>
    private void EndIfFrozen()
    {
        long frame = World.Clock.FrameCount;
        if (frame == lastFrame)
        {
            Console.Error.WriteLine($"FAULT the window has been frozen for a minute; {Script} leads there");
            Environment.Exit(1);
        }

        lastFrame = frame;
    }
}
