namespace Kelto.Engine;

/// <summary>
/// What the window has shown last stays and fades while the next things are there already, so that no change of pages
/// goes through an empty window.
/// </summary>
public sealed class WindowFade
{
    private Tween? running;

    public static WindowFade Current => World.Current.Single<WindowFade>();

    /// <summary>How much of the last picture is still seen, from 1 to 0.</summary>
    internal float Strength { get; private set; }

    /// <summary>Keeps the picture that was drawn last and lets it go. Without a window there is none.</summary>
    public void Begin(float seconds)
    {
        if (Renderer.Of(World.Current)?.KeepPicture() != true)
        {
            return;
        }

        World world = World.Current;
        Strength = 1;
        running?.Kill();
        running = Tween.Start(null, seconds, share =>
        {
            Strength = 1 - share;
            world.Frame.MustDraw = true;
        }).Ease(Easing.Enter).Steadily();
    }
}
