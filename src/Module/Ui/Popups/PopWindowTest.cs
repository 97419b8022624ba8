using Kelto.Engine;
using Kelto.Module.PopWindow;
using Kelto.Ui;
using TextStyle = Kelto.Module.PopWindow.TextStyle;
using UiPackage = Kelto.Ui.Toolkit.UiPackage;

namespace Kelto.Module;

/// <summary>Finished dialogs: a page only passes what their buttons do.</summary>
public static partial class PopWindowTest
{
    private const string Confirm = "确定";
    private const string Cancel = "取消";

    /// <summary>The advert's picture on the content server.</summary>
    private const string AdvertAddress = "http://kelto.localhost/images/advert.png";

    private static Action Nothing { get; } = static () => { };

    private static TextStyle Notice { get; } = new() { marginTop = 24, marginBottom = 32 };

    /// <summary>The size of a question, larger in the care mode.</summary>
    private static int Print => CareMode.IsOn ? 50 : 44;

    /// <summary>The room around a question.</summary>
    internal static TextStyle Question { get; } = new() { width = 632, marginTop = 24, marginBottom = 32 };

    public static void ShowTitleContentCancelAndConfirmButton() => Ask(
        "提示", Words("确认要退出场景?"), Notice, Confirm, Cancel,
        () => kelto_log.kelto_write_log("点击确定"), () => kelto_log.kelto_write_log("点击取消按钮"));

    public static void ShowTitleContentConfirmButton() => Ask(
        "已保存", Words("请前往软件首页-资料库查看详情"), Notice, "前往查看", "",
        () => kelto_log.kelto_write_log("前往查看"), null);

    /// <summary>The box of the agreement isn't ticked.</summary>
    public static void ShowReadAgreenemt() =>
        Ask("提示", Words("请勾选同意用户服务隐私和协议政策？", Print), Question, Confirm, Cancel, null, null);

    public static void ShowLoginOutConfirm(Action? confirm) =>
        Ask("温馨提示", Words("确定要退出登录？", Print), Question, Confirm, Cancel, confirm, Nothing);

    public static void ShowDeleteAccountConfirm(Action? confirm) => Ask(
        "温馨提示", Words("注销后，账号内的所有数据将被清空且无法恢复，请谨慎操作！", Print), Question, Confirm, Cancel, confirm, Nothing);

    public static void ShowSwitchConfirm(Action? confirm) =>
        Ask("标准版", Words("确认切换到标准版本吗？", 50), Question, "切换到标准版", "无需切换", confirm, Nothing);

    /// <summary>For who seems to look for the large print.</summary>
    public static void ShowCareConfirm(Action? confirm) =>
        Ask("长辈版", Words("字更大，操作更简单。\r\n要切换到长辈版吗？", 50), Question, "切换", "暂不", confirm, Nothing);

    public static void ShowAdPopWindow() => PopWindowScene.Show_ad(AdvertAddress, null);

    /// <summary>How to reach the support. Large print needs a line more.</summary>
    public static void ShowHelpWindow(bool LargePrint)
    {
        string number = SupportContact.Number;
        string lead = $"使用{NewNetInterface.AppName}APP遇到任何问题，\r\n请及时联系我们：";
        (int size, string end, int more) = LargePrint ? (50, "\r\n", 96) : (40, "", 0);
        PopWindowScene.ShowMix(function => function.view = new View
        {
            viewStyle = new ViewStyle(0, 0, 857, 600 + more, Alignment.Middle, Alignment.Middle),
            bgStyle = new ImageStyle("#FFFFFF", 48),
            views =
            [
                new CloseBtn(1, 1),
                Line(131, Heading("遇到问题？")),
                new Text(250 + (more * 5 / 8), 0, 0, Alignment.Middle, Alignment.Middle)
                {
                    text = Words($"{lead}{end}{number}(微信同号)", size),
                },
                new ButtonGroupView(400 + more, 1)
                {
                    confirmText = "复制微信号",
                    Confirm = () => Copy(number, "已复制微信号"),
                    cancelText = Cancel,
                    Cancel = Nothing,
                },
            ],
        });
    }

    /// <summary>Puts a text on the clipboard and says so.</summary>
    internal static void Copy(string text, string note)
    {
        Clipboard.Text = text;
        HttpTool.ToastMsg(note, 1.5f);
    }

    internal static string Words(string text, int size = 44) => $"[color=#333333][size={size}]{Say(text)}[/size][/color]";

    /// <summary>Each line in the words of the language; what stands between marks isn't found otherwise.</summary>
    internal static string Say(string text) =>
        string.Join("\r\n", text.Split("\r\n").Select(static line => UiPackage.Say("TipWindow", line)));

    private static string Heading(string text, int size = 50) => $"[color=#333333][b][size={size}]{Say(text)}[/size][/b][/color]";

    /// <summary>A text over the whole width, centred, at a distance from the top.</summary>
    private static Text Line(int y, string text) =>
        new(y, 0, 1, Alignment.Middle, Alignment.Middle) { text = text };

    private static void Ask(
        string title, string text, TextStyle room, string yes, string no, Action? confirm, Action? cancel) =>
        PopWindowScene.Show(true, title, new Text { text = text, Style = room }, yes, no, confirm, cancel);
}
