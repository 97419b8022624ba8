using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Writes what the window shows as a PNG file.</summary>
internal static class ScreenPicture
{
    /// <summary>
    /// What the window has shown before doesn't belong to the picture, nor does a toast. The hidden pages come back as soon as it is
    /// taken; the callback tells whether it was written.
    /// </summary>
    public static IEnumerator Write(string path, IReadOnlyList<UiObject> hidden, Action<bool> done)
    {
        yield return Wait.Until(static () => !WindowFade.Current.IsSeen);
        UiObject[] leaving = [.. hidden.Where(page => page.IsVisible)];
        Show(leaving, false);
        World.Current.Frame.MustDraw = true;
        yield return Wait.EndOfFrame;
        using Texture picture = ScreenReader.Read();
        Show(leaving, true);
        Task saving = PassingPicture.Write(path, picture);
        yield return Wait.For(saving);
        if (saving.IsFaulted)
        {
            kelto_log.error_log($"{path}: {saving.Exception.InnerException?.Message}");
        }

        done(saving.IsCompletedSuccessfully);
    }

    private static void Show(UiObject[] pages, bool isVisible)
    {
        TipDialog.Instance?.LetToastBeSeen(isVisible);
        foreach (UiObject page in pages)
        {
            page.IsVisible = isVisible;
        }
    }
}
