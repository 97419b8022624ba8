/*
 * Drives the running program from a script and turns the faults it gathers into an exit code. The
 * constructor hangs two routines on a scene object: Measure notes the cost of frames, and Follow
 * begins each script line through WalkCommands and waits for its steps. When Follow ends, it asks
 * the world to quit, so that App.Run can return. Judge belongs after that, since it reads what the
 * run left in the shared Faults.
 */
using System.Collections;
using Kelto.Desktop;
using Kelto.Engine;

namespace Kelto.Drive;

/// <summary>Follows a script line by line while the program runs, then closes it and judges what it saw.</summary>
internal sealed class Walk
{
    private readonly App app;
    private readonly WalkCommands commands;
    private readonly Faults faults;

    public Walk(App app, string[] script, string output)
    {
        this.app = app;
        faults = new Faults(app.World.Log);
        var checks = new WalkChecks(app.World, faults);
        commands = new WalkCommands(app, output, faults, checks);
        Guide guide = new SceneObject("Walk").Add<Guide>();
        guide.Run(Measure(checks));
        guide.Run(Follow(script));
        app.World.Log.Added += Print;
    }

    /// <summary>
    /// Adds nothing to Component; it is there to carry the two routines.
    /// </summary>
    private sealed class Guide : Component;

    /// <summary>0 when nothing went wrong.</summary>
    public int Judge()
    {
        // Still set if the program closed in the middle of a step with more lines to come, when
        // Follow had no chance to clear it.
        if (faults.IfItEndsNow is { } early)
        {
            faults.Add(early);
        }

        string[] all = [.. faults.All];
        foreach (string fault in all)
        {
            Console.Error.WriteLine("FAULT " + fault);
        }

        return all.Length == 0 ? 0 : 1;
    }

    private static void Print(LogLine line)
    {
        if (line.Kind != LogKind.Info)
        {
            Console.WriteLine($"{line.Kind}: {line.Text}");
        }
    }

    private static IEnumerator Measure(WalkChecks checks)
    {
        // Has no end of its own; it goes on for as long as the program runs its routines.
        while (true)
        {
            checks.FrameEnded();
            yield return null;
        }
    }

    private IEnumerator Follow(string[] script)
    {
        try
        {
            yield return null;
            for (int i = 0; i < script.Length; i++)
            {
                string line = script[i].Trim();
                // This also passes over the "#!" lines, whose options were read before the start.
                if (line.Length == 0 || line[0] == '#')
                {
                    continue;
                }

                IEnumerator? steps = Begin(line, i + 1);
                if (steps is null)
                {
                    break;
                }

                // Looks past blank lines and remarks: with "tap 5 5", "# then" and "wait 1", the
                // first step is guarded by 'wait 1'. The last step has no successor, so the
                // program may end during it without a fault.
                string? next = Array.Find(script[(i + 1)..], static later => later.Trim() is { Length: > 0 } words && words[0] != '#');
                faults.IfItEndsNow = next is null ? null : $"the program ended before '{next.Trim()}'";
                Console.WriteLine("> " + line);
                yield return steps;
                yield return null;
            }
        }
        finally
        {
            // Cleared first, because the quit asked for next is no early end.
            faults.IfItEndsNow = null;
            app.World.RequestQuit(); // also when a step fails, which ends this routine
        }
    }

    /// <summary>
    /// Catches what a line's wording causes while its steps are being made, and the null then ends
    /// the walk. Errors thrown later, as the steps run, don't pass through here. The number counts
    /// from 1, as an editor does.
    /// </summary>
    private IEnumerator? Begin(string line, int number)
    {
        try
        {
            return commands.Begin(line);
        }
        catch (Exception problem) when (problem is FormatException or ArgumentException or IndexOutOfRangeException)
        {
            faults.Add($"line {number}: {problem.Message}");
            return null;
        }
    }
}
