using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The part of a page that shows web content: an address, or a text in HTML.</summary>
[CustomGComponent("WebView", "WebContent")]
public sealed class WebContent : CustomGComponent
{
    /// <summary>What a page of ours links to when it wants the feedback page; other pages can't open anything.</summary>
    public const string FeedbackMessage = "kelto:feedback";

    private const int MostSeconds = 15;

    [BindingPath]
    private readonly UiList blocks = null!;

    [BindingPath]
    private readonly UiController state = null!;

    [BindingPath]
    private readonly UiComponent failed = null!;

    private bool isOurs;

    /// <summary>The page's title stands in its bar already and isn't shown twice.</summary>
    public string Title { get; set; } = "";

    public void LoadHtml(string html)
    {
        isOurs = true;
        Show(HtmlBlocks.Read(html));
    }

    public async Task LoadUrl(string url)
    {
        Offer("页面没有打开", "请检查网络后再试", "重试", () => Guard.Follow(this, LoadUrl(url)));
        state.SelectedPage = "loading";
        WebRequest request = WebRequest.Get(url);
        request.TimeoutSeconds = MostSeconds;
        await request.SendAsync();
        if (IsDisposed)
        {
            return;
        }

        isOurs = ServerAddresses.Current.IsOurs(url);
        List<HtmlBlock> read = request.IsOk ? HtmlBlocks.Read(request.Text) : [];
        if (read.Count > 0)
        {
            Show(read);
            return;
        }

        if (request.IsOk) // scripts or pictures make the page
        {
            Offer("这个页面需要在浏览器中查看", "", "打开浏览器", () => SystemBrowser.Open(TokenInAddress.Cut(url), static () => { }));
        }

        state.SelectedPage = "failed";
    }

    private void Offer(string title, string reason, string caption, Action action)
    {
        failed.Text = title;
        failed.Write("reason", reason);
        failed.Write("button", caption);
        failed.On("button", action);
    }

    private void Show(List<HtmlBlock> read)
    {
        HtmlBlock[] shown = [.. read.Where(block => block.Kind != HtmlKind.Title || block.Text != Title)];
        state.SelectedPage = "content";
        blocks.ItemProvider = index => $"ui://WebView/{shown[index].Kind}";
        blocks.ItemRenderer = (index, item) =>
        {
            item.Text = shown[index].Text;
            item.OnClickLink.Set(OpenLink);
        };
        blocks.ItemCount = shown.Length;
    }

    private void OpenLink(UiEventContext context)
    {
        string address = context.Data as string ?? "";
        if (address != FeedbackMessage)
        {
            CommonWebJump.OpenInBrowser("", address);
        }
        else if (isOurs)
        {
            BaseHevoFguiScene.Goto("Feedback(KF)", "Feedback", AddScentType.Overlay);
        }
    }
}
