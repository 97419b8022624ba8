using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The room in which a film of the training plays goes on beside it in wide windows: its outermost column of pixels, drawn as wide as
/// the window. Below the film the floor goes on.
/// </summary>
[CustomGComponent("VideoPlayer", "FilmGround")]
public sealed class FilmGround : CustomGComponent
{
    private const int BytesOfPixel = 4;

    /// <summary>Films are compressed, so the same wall differs a little from picture to picture.</summary>
    private const int SameColour = 12;

    [BindingPath]
    private readonly UiLoader column = null!;

    private byte[] shown = [];

    public override void Dispose()
    {
        Texture? last = column.Texture;
        base.Dispose();
        last?.Dispose();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (VideoPlayerSystem.Instance.TargetTexture is { Pixels: { } pixels } film && !IsAsBefore(pixels, film))
        {
            Show(pixels, film);
        }
    }

    private bool IsAsBefore(byte[] pixels, Texture film)
    {
        bool isSame = shown.Length == 2 * film.Height * BytesOfPixel;
        for (int at = 0; isSame && at < shown.Length / 2; at++)
        {
            isSame = Math.Abs(shown[at] - pixels[PlaceIn(film, at)]) <= SameColour;
        }

        return isSame;
    }

    /// <summary>The lower half is floor only.</summary>
    private void Show(byte[] pixels, Texture film)
    {
        int height = film.Height * BytesOfPixel;
        shown = new byte[2 * height];
        for (int at = 0; at < shown.Length; at++)
        {
            shown[at] = pixels[PlaceIn(film, at < height ? at : height - BytesOfPixel + (at % BytesOfPixel))];
        }

        Texture? last = column.Texture;
        column.Texture = new Texture(1, 2 * film.Height, shown);
        last?.Dispose();
    }

    private static int PlaceIn(Texture film, int at) => (at / BytesOfPixel * film.Width * BytesOfPixel) + (at % BytesOfPixel);
}
