/*
 * Describes card dialogs as trees of View and opens them as free layouts. ShowCard wraps the given
 * parts in Card, which adds the white ground and the cross, and shows them through
 * PopWindowScene.ShowMix; ShowListWindow instead puts a card and a bottom sheet into one view.
 * What changes while a dialog is open, such as the picked date or whether an address is right,
 * lives in local variables that the callbacks share. Choice and the share sheet close the window
 * themselves through LeaveFor, while a ButtonGroupView leaves that to the window.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Module.PopWindow;
using Kelto.Ui;
using TextStyle = Kelto.Module.PopWindow.TextStyle;

namespace Kelto.Module;

/// <summary>Dialogs on a card: homework, classes and scores.</summary>
public static partial class PopWindowTest
{
    private const int SheetHeight = 462;

    /// <summary>The corners of fields and pictures.</summary>
    private static readonly float[] Soft = [32, 32, 32, 32];

    /// <summary>
    /// No Cancel is given, so the card has only the confirm button, and the cross closes it without
    /// confirming.
    /// </summary>
    public static void ShowTitleContentAndChooseBtnWindow(Action? confirm) => ShowCard(
        Line(137, Heading("提示")),
        Line(308, Words("您的作业模版还未保存")),
        Line(402, Words("直接返回将不保存数据，确认返回吗？")),
        new ButtonGroupView(628, 1) { confirmText = "确认", Confirm = confirm });

    public static void ShowFixAd() => ShowCard(
        Line(137, Heading("删除")),
        Line(308, Words("删除作业模版后找不回")),
        Line(402, Words("确认删除吗")),
        new ButtonGroupView(628, 1) { confirmText = "确认删除", Confirm = () => kelto_log.kelto_write_log("确认") });

    /// <summary>Extends a deadline. The action gets the date shown last, as plain text.</summary>
    public static void ShowDateChooseWindow(string text, Action<string>? confirm)
    {
        // Shared by the date button and the confirm action. It holds the plain date, while Shown
        // adds the size markup for display only.
        string chosen = text;
        ButtonView date = new("#F2F9FD", 317, 63, 792, 115, 0, 1) { text = Shown(text) };
        date.Style.Corners = Soft;
        date.onClick = async () =>
        {
            // A text that isn't a date opens no picker, and the confirm action still gets it as it
            // was. After a pick, the next click starts from the picked date.
            if (!DateTime.TryParse(chosen, CultureInfo.InvariantCulture, out DateTime start))
            {
                return;
            }

            string picked = await TimePickerScene.BuildAsync(start);
            // An empty result changes neither the value nor the label.
            if (picked.Length > 0)
            {
                chosen = picked;
                date.SetText(Shown(picked));
            }
        };
        ShowCard(
            Line(86, Heading("延长时间")),
            new Text(220, 63, 0, Alignment.Start, Alignment.Middle) { text = Heading("完成作业截止时间：", 44) },
            date,
            new ButtonGroupView(628, 1) { confirmText = "确认", Confirm = () => confirm?.Invoke(chosen) });

        static string Shown(string value) => $"[size=37]  {value}[/size]";
    }

    /// <summary>Asks where to send the scores; the caller decides what counts as an address.</summary>
    public static void ShowAddressWindow(Func<string, bool> confirmCheck, Action<string>? confirm)
    {
        // False until the first change, so confirming an untouched field shows a message and
        // leaves the window open.
        bool isRight = false;
        var input = new InputView("#F2F9FD", 467, 192, 650, 115)
        {
            preText = "[color=#505050][size=37]输入邮箱[/size][/color]",
        };
        input.Style.Corners = Soft;
        var buttons = new ButtonGroupView(628, 1) { confirmText = "确认", confirmCheck = false };
        // One result sets both flags at each change. When true, a press closes the window and
        // Confirm passes the address on; when false, the window stays and Confirm shows a message.
        input.onChanged = () => buttons.confirmCheck = isRight = confirmCheck(input.text);
        buttons.Confirm = () =>
        {
            // Read at the press and trimmed, so a refused text of nothing but spaces counts as
            // empty and gets the first message.
            string address = input.text.Trim();
            if (isRight)
            {
                confirm?.Invoke(address);
            }
            else
            {
                HttpTool.ToastMsg(address.Length == 0 ? "请输入邮箱" : "邮箱格式错误", 1.5f);
            }
        };
        ShowCard(
            Picture(53, 344, "report"),
            Line(294, Heading("班级作业成绩单")),
            Line(367, Words("作业成绩")),
            new Text(490, 63, 0, Alignment.Start, Alignment.Middle) { text = Heading("邮箱", 44) },
            input,
            buttons);
    }

    public static void ShowReleaseDownWindow(Action? confirm, Action? share)
    {
        string place = Words("需要管理作业请前往") + "\r\n\r\n" + Words("相应的班级管理");
        ShowCard(
            Line(86, Heading("发布成功")),
            Picture(272, 143, "session-done"),
            new Text(365, 408, 0, Alignment.Start, Alignment.Middle) { text = place },
            Choice(70, "去分享", share, isMain: false),
            Choice(490, "前往班级", confirm, isMain: true));
    }

    /// <summary>Published to several classes: their list, and the sheet to share it.</summary>
    public static void ShowListWindow(JsonArray data, Action? onClick, Action? shareWx)
    {
        View list = renderTipWindow(data, onClick);
        // A marginTop other than 0 beats the card's vertical centring. With a design height of
        // 1440 it is (1440 - 462 - 834) / 2 = 72; in an upright window the card keeps its
        // centring.
        if (UIManager.IsHorizontal)
        {
            // A wide window is low: the card stands in the middle of what the sheet leaves.
            list.viewStyle!.marginTop = (UIManager.DesignHeight_H - SheetHeight - list.viewStyle.height) / 2;
        }

        // The outer view gives both parts one container; the sheet is built after the card.
        PopWindowScene.ShowMix(function => function.view = new View
        {
            viewStyle = new ViewStyle(1, 1, 0, 0, Alignment.Start, Alignment.End),
            views = [list, renderWxShareWindow(shareWx)],
        });
    }

    public static View renderTipWindow(JsonArray data, Action? onClick) => Card(
        Line(86, Heading("发布成功")),
        Line(226, Words("需要管理作业请前往") + Words(" 相应的班级管理")),
        new ScrowView(82, 328, 746, 430, 10) { views = renderClassView(data, onClick) });

    /// <summary>
    /// Each class becomes a row with one ButtonView, the type LoadScrowView builds. The row states
    /// its own width and height because its container in the list is sized from them.
    /// </summary>
    public static List<View> renderClassView(JsonArray data, Action? onClick) =>
    [
        .. data.Select(known => new View
        {
            viewStyle = new ViewStyle { width = 741, height = 115, subLayout = Layout.SingleRow, columnGrap = 10 },
            views =
            [
                new ButtonView("#F2F9FD", 0, 0, 741, 115, 14, 1)
                {
                    titleStyle = new TextStyle("#000000", 37, false, true),
                    text = "  " + known.GetValueEx("className", ""),
                },
            ],
        }),
    ];

    /// <summary>A sheet on the bottom edge.</summary>
    public static View renderWxShareWindow(Action? shareWx) => new()
    {
        viewStyle = new ViewStyle(1, 0, 0, SheetHeight, Alignment.Start, Alignment.End),
        views =
        [
            new Image(1, [20, 20, 0, 0]),
            new Text(81, 86, 0, Alignment.Start, Alignment.Middle) { text = "[color=#000000][size=52]分享[/size][/color]" },
            new Button(230, 0, 100, 168, Alignment.Middle, Alignment.Middle)
            {
                onClick = () => LeaveFor(shareWx),
                views =
                [
                    new Image(0, 0, 100, 100) { icon = "ui://Icons/chat" },
                    new Text(116, 0, 1, Alignment.Middle, Alignment.End) { text = Words("微信", 38) },
                ],
            },
        ],
    };

    /// <summary>Closes the window first, so that what the action opens lies over the page below it.</summary>
    private static void LeaveFor(Action? action)
    {
        // Closing after the action could remove the scene it has just opened. A null action only
        // closes.
        SceneManagement.instance.RemoveScene();
        action?.Invoke();
    }

    private static Image Picture(int y, int x, string name)
    {
        var picture = new Image(y, x, 230, 230) { icon = "ui://Pictures/" + name };
        picture.Style.Corners = Soft;
        return picture;
    }

    /// <summary>
    /// The main choice has white words on a dark ground, the other dark words on a light one.
    /// </summary>
    private static ButtonView Choice(int x, string title, Action? action, bool isMain) => new(isMain ? "#0070B4" : "#E2F3FD", 628, x, 350, 112, 32, 1)
    {
        titleStyle = new TextStyle { align = Alignment.Middle },
        text = $"[color={(isMain ? "#FFFFFF" : "#0070B4")}][b][size=44]{title}[/size][/b][/color]",
        onClick = () => LeaveFor(action),
    };

    private static void ShowCard(params View[] parts) =>
        PopWindowScene.ShowMix(function => function.view = Card(parts), isNeedHandlePhysicalKeyExit: true); // it has a cross

    /// <summary>
    /// The cross is the first child and so is built before the parts. The height of 834 also enters
    /// the marginTop that ShowListWindow works out.
    /// </summary>
    private static View Card(params View[] parts) => new()
    {
        viewStyle = new ViewStyle(0, 0, 907, 834, Alignment.Middle, Alignment.Middle),
        bgStyle = new ImageStyle("#FFFFFF", 48),
        views = [new CloseBtn(1, 1), .. parts],
    };
}
