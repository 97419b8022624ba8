using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Shows a web page of the program inside it: an address, or a text in HTML.</summary>
[CustomGComponent("WebView", "WebViewPanel")]
public sealed class WebViewPanel : GPanel<BaseHevoFguiFunction>
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath("nav")]
    private readonly UiComponent nav = null!;

    [BindingPath("content")]
    private readonly WebContent content = null!;

    public void Init(JsonNode? data)
    {
        nav.Text = content.Title = data.TextOf("title");
        string html = data.TextOf("html");
        string url = data.TextOf("url");
        if (html.Length > 0)
        {
            content.LoadHtml(html);
        }

        if (url.Length > 0)
        {
            Guard.Follow(this, content.LoadUrl(url));
        }
    }

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        nav.On("back", SceneManagement.instance.RemoveScene);
        Init(BindingFunction.Data);
    }
}
