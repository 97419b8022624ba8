using System.Numerics;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A row of pictures that grow towards its middle.</summary>
internal static class PictureRow
{
    private const float Growth = 0.24f;

    /// <param name="photos">The row, as it has scrolled now.</param>
    /// <param name="page">Its text "n3" tells the number of the picture in the middle.</param>
    public static void GrowMiddle(UiList photos, UiComponent page)
    {
        float middle = photos.ScrollPane!.PosX + (photos.Width / 2);
        foreach (UiObject photo in photos.Children)
        {
            float away = MathF.Abs(middle - photo.X - (photo.Width / 2));
            photo.Scale = new Vector2(away > photo.Width ? 1 : 1 + (Growth * (1 - (away / photo.Width))));
        }

        page.Write("n3", $"{(photos.FirstIndexInView + 1) % photos.ItemCount}");
    }
}
