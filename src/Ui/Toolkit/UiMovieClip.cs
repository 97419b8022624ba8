/*
 * Adds up frame time in OnUpdate and moves Frame on by one when SecondsAFrame is reached; Picture
 * then finds the picture at that position.
 */
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>Pictures shown one after the other.</summary>
public class UiMovieClip : UiPictureObject
{
    private float elapsed;
    private int frame;

    public IReadOnlyList<string> Urls { get; set; } = [];

    public float SecondsAFrame { get; set; } = 1f / 12;

    public bool IsPlaying { get; set; } = true;

    public int Frame
    {
        get => frame;
        // Wraps round: with 4 addresses, 4 becomes 0.
        set => Change(ref frame, Urls.Count == 0 ? 0 : value % Urls.Count);
    }

    public override Picture? Picture => frame < Urls.Count ? UiPackage.FindPicture(Urls[frame]) : null;

    protected internal override void OnUpdate()
    {
        elapsed += IsPlaying ? World.Current.Clock.FrameTime : 0;
        if (elapsed >= SecondsAFrame)
        {
            // Keeps the remainder for the next picture.
            elapsed -= SecondsAFrame;
            Frame++;
        }
    }
}
