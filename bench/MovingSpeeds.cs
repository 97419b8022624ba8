/*
 * Yields the times of three moving scenes: a walk, an exercise with hidden figures and an injury.
 * Each scene is disposed before the next is made, so they don't run beside one another.
 */
namespace Kelto.Bench;

/// <summary>What moving bodies cost the main thread, without drawing.</summary>
internal static class MovingSpeeds
{
    private const int Runs = 101;
    private const double Most = 4;

    public static IEnumerable<(string What, double Milliseconds, double Most)> Measure()
    {
        // In a walk no muscle rests.
        using (var walk = new MovingScene("DZFX0001", ["Am_guge", "Am_JR"], [], (0, 4)))
        {
            yield return ("a frame while all muscles move, without drawing", Stopwatches.Shortest(Runs, walk.Frame), Most);
            yield return ("colliders of all muscles take their pose", Stopwatches.Shortest(Runs, walk.MoveColliders), Most);
        }

        using (var exercise = new MovingScene("YDDH0001", ["woman"], ["man", "Am_guge", "Am_JR"], (0.2, 1.4)))
        {
            yield return ("a frame of an exercise, its other figures hidden", Stopwatches.Shortest(Runs, exercise.Frame), Most);
        }

        // No figures are named here: the surfaces that bend come from the timeline's own template.
        using (var injury = new MovingScene("LCDH0001_SS", [], [], (0.1, 1.1)))
        {
            // Frame and colliders are timed as one run, because here the colliders follow in each
            // frame.
            yield return ("a frame of an injury whose colliders follow", Stopwatches.Shortest(Runs, () =>
            {
                injury.Frame();
                injury.MoveColliders();
            }), Most);
        }
    }
}
