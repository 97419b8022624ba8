using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Shows a web page of the program inside it: an address, or a text in HTML.</summary>
[CustomGComponent("WebView", "WebViewPanel")]
public sealed class WebViewPanel : GPanel<BaseHevoFguiFunction>
{
    /// <summary>What a page of ours links to when it wants the feedback page; other pages can't open anything.</summary>
    public const string FeedbackMessage = "kelto:feedback";

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath("nav")]
    private readonly UiComponent nav = null!;

    [BindingPath("content")]
    private readonly UiList content = null!;

    [BindingPath("state")]
    private readonly UiController state = null!;

    [BindingPath("failed")]
    private readonly UiComponent failed = null!;

    private bool isOurs;

    public void Init(JsonNode? data)
    {
        nav.Text = UserSystem.Of(data, "title");
        string html = UserSystem.Of(data, "html");
        string url = UserSystem.Of(data, "url");
        if (html.Length > 0)
        {
            LoadHtml(html);
        }

        if (url.Length > 0)
        {
            _ = LoadUrl(url);
        }
    }

    public void LoadHtml(string html)
    {
        isOurs = true;
        Show(HtmlBlocks.Read(html));
    }

    public async Task LoadUrl(string url)
    {
        state.SelectedPage = "loading";
        WebRequest request = WebRequest.Get(url);
        request.TimeoutSeconds = 15;
        await request.SendAsync();
        if (IsDisposed)
        {
            return;
        }

        isOurs = ServerAddresses.Current.IsOurs(url);
        if (request.IsOk)
        {
            Show(HtmlBlocks.Read(request.Text));
        }
        else
        {
            state.SelectedPage = "failed";
        }
    }

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        nav.GetChild("back")?.OnClick.Set(SceneManagement.instance.RemoveScene);
        failed.GetChild("button")?.OnClick.Set(() => Init(BindingFunction.Data));
        Init(BindingFunction.Data);
    }

    private void Show(List<HtmlBlock> blocks)
    {
        // The bar already says the page's title.
        HtmlBlock[] shown = [.. blocks.Where(block => block.Kind != HtmlKind.Title || block.Text != nav.Text)];
        state.SelectedPage = "content";
        content.ItemProvider = index => $"ui://WebView/{shown[index].Kind}";
        content.ItemRenderer = (index, item) =>
        {
            item.Text = shown[index].Text;
            item.OnClickLink.Set(OpenLink);
        };
        content.ItemCount = shown.Length;
    }

    private void OpenLink(UiEventContext context)
    {
        string address = context.Data as string ?? "";
        if (address == FeedbackMessage)
        {
            if (isOurs)
            {
                BaseHevoFguiScene.Goto("Feedback(KF)", "Feedback", AddScentType.Overlay);
            }

            return;
        }

        CommonWebJump.OpenInBrowser("", address);
    }
}
