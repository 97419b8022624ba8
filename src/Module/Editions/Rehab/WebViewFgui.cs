/*
 * Loads the web page whose url stands in the data of the current scene, and puts its title on the
 * bar and the content. This happens once, during construction, so the scene must be the current
 * one by then.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page whose data names a web page, which opens over it.</summary>
[CustomGComponent("WebView-Inner", "WebView")]
public sealed class WebViewFgui : CustomGComponent
{
    [BindingPath]
    private readonly ComponentNavigationBar _navbar = null!;

    [BindingPath]
    private readonly UiObject _btnShare = null!;

    public override void DoTopAdapter(float height)
    {
        kelto_log.kelto_write_log($"webview top before {_navbar.Height}");
        _navbar.DoTopAdapter(height);
    }

    public void GotoBack() => SceneManagement.instance.RemoveScene();

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _navbar.OnBackClick.Set(GotoBack);
        _btnShare.IsVisible = false;
        // With another kind of scene or no data nothing is loaded, but the back button works, as
        // it was bound before.
        if (SceneManagement.instance.getCurrentScene() is BaseHevoFguiScene { Data: { } data })
        {
            var content = (WebContent)GetChild("content")!;
            _navbar.Title = content.Title = data.TextOf("title");
            Guard.Follow(this, content.LoadUrl(data.TextOf("url")));
        }
    }
}
