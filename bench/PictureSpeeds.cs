/*
 * Draws a turning body and a walking one in a real window and yields two rows for each: the time
 * of a picture and the share of pixels that differ from the fine picture. World, window and
 * renderer are made anew for each movement and released, last made first, before the next.
 */
using Kelto.Engine;
using Kelto.Gallery;

namespace Kelto.Bench;

/// <summary>How quick pictures of the installed body follow each other while it moves, and how true they are.</summary>
internal static class PictureSpeeds
{
    private const int Runs = 31;
    private const int Moments = 12;

    public static IEnumerable<(string What, string Result, string Promise)> Measure(int width, int height)
    {
        foreach ((string what, string? movement) in new[] { ("the whole body turns", null), ("a body walks", "DZFX0001") })
        {
            using var world = new World();
            using var window = new AppWindow(world, "bench", (width, height));
            using var renderer = new Renderer(world, window.Gl, AppWindow.FindFunction);
            var picture = new MovingPicture(world, renderer, movement);
            double time = Stopwatches.Shortest(Runs, () =>
            {
                picture.Draw();
                window.Swap();
                // Waits until the graphics card is done, so its work falls within the run that
                // caused it.
                window.Gl.Finish();
            });
            yield return ($"a picture while {what}", FormattableString.Invariant($"{time:0.0} ms"), "below 33 ms");
            // Difference gives a fraction, so 0.004 is printed as 0.40 %.
            yield return (
                $"its pixels that show another part than the fine picture, while {what}",
                FormattableString.Invariant($"{100 * picture.Difference(Moments):0.00} %"),
                "below 1 %");
        }
    }
}
