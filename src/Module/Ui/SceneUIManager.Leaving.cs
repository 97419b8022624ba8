using Kelto.Engine;

namespace Kelto.Module;

public sealed partial class SceneUIManager
{
    /// <summary>The pages that have left the front and wait for the next ones to cover them.</summary>
    private sealed class LeavingPages
    {
        public SceneUIManager? Pages { get; set; }

        /// <summary>Others have come; pages that came back themselves stay.</summary>
        public void Hide(SceneUIManager? but)
        {
            SceneUIManager? left = Pages;
            Pages = null;
            if (left != but)
            {
                left?.HideAll();
            }
        }
    }

    private static LeavingPages Leaving => World.Current.Single<LeavingPages>();

    /// <summary>What is in sight ends or hides before the next scene stands. A pop-up leaves the page that it lay over.</summary>
    private void HoldPicture()
    {
        if (UIPageRoot is { IsVisible: true } && Scene.StartupType != AddScentType.Popup)
        {
            WindowFade.Current.Hold();
        }
    }
}
