using Kelto.Engine;
using Kelto.Module.PopWindow;

namespace Kelto.Module;

/// <summary>Shows the page of a web scene and does what its buttons ask for.</summary>
public sealed class WebViewPageSceneFunction(WebViewPageScene scene, string component)
    : PageFunction(scene, "WebView", component)
{
    public string Title => scene.Title;

    public string WebURL => scene.WebURL;

    public WebLoadType LoadType => scene.LoadType;

    public override void Init()
    {
        base.Init();
        kelto_log.kelto_write_log($"正在展示网页title:{Title} webURL:{TokenInAddress.Cut(WebURL)}");
    }

    public void GotoFeedback()
    {
        Log.Info("跳转反馈界面");
        FeedbackFguiScene.Goto();
    }

    /// <summary>Offers the address for others; it must not carry who the user is.</summary>
    public void GotoShare()
    {
        Log.Info("点击分享按钮");
        var text = new Text
        {
            text = $"[color=#000000][b][size=40]{PopWindowTest.Say("链接复制成功，分享给朋友")}[/size][/b][/color]",
            Style = new TextStyle { width = 650, marginTop = 80, marginBottom = 60 },
        };
        PopWindowScene.Show(true, "提示", text, "复制链接", "取消", CopyAddress, static () => { });
    }

    private void CopyAddress()
    {
        Clipboard.Text = TokenInAddress.Cut(WebURL);
        HttpTool.ToastMsg("已复制链接", 1.5f);
    }
}
