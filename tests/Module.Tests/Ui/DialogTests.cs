/*
 * Opens alerts, toasts and pop-up windows in a running program and checks their answers, their
 * closing and what they leave to the page below. Alerts share the one module TipDialogPanelV,
 * which Panel and IsOpen look up; pop-ups are scenes on the program's stack. Ask and OpenPopUp
 * return once the window is ready, then Press sends touches to an alert, while Click fires a
 * pop-up button's handler directly. Answers are collected in pressed, which is new for each test.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>Questions and notes over the pages.</summary>
public sealed class DialogTests : IDisposable
{
    private readonly RunningProgram program = new();
    private readonly List<string> pressed = [];

    [Fact]
    public void AnAlertRunsItsActionAndCloses()
    {
        Ask("第一");
        Press("Confire");
        Assert.Equal(["第一"], pressed);
        Assert.False(IsOpen());
    }

    [Fact]
    public void AnActionMayAskTheNextQuestion()
    {
        // Here Ask runs inside the first alert's action and waits there until the second question
        // shows. An alert that closed itself after its action would take that question away.
        program.Post(() => UIManager.ShowAlertModule(false, "第一", "提示", "确定", "取消", () => Ask("第二"), null));
        WaitFor(() => IsOpen());
        Press("Confire");
        Assert.True(IsOpen());
        Assert.Equal("第二", Panel().cont);
    }

    [Fact]
    public void TheEndOfANoteLeavesTheNextQuestionOpen()
    {
        program.Post(() => UIManager.ShowAlertModule(false, "已保存"));
        WaitFor(IsOpen);
        // The question takes over the module while the note's time is still running; when that
        // time ends, it must not close what is shown now.
        Ask("第一");
        DateTime end = DateTime.UtcNow.AddSeconds(2.2); // notes count real time
        program.Until(() => DateTime.UtcNow > end, "the note's end");
        Assert.True(IsOpen());
    }

    [Fact]
    public void TheBackKeyCancelsAnAlertAndLeavesTheSceneAlone()
    {
        int backs = 0;
        // Counts the back keys that get past the alert to the scene; the alert must use up this
        // one.
        EventController.Instance.EscapeAction = () => backs++;
        Ask("第一");
        program.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.Escape });
        program.World.Frame.RunMany(3);
        Assert.Equal((false, 0), (IsOpen(), backs));
        Assert.Equal(["cancel"], pressed);
    }

    [Fact]
    public void ReturnAnswersForWhoeverCouldReadTheQuestion()
    {
        Ask("第一");
        // The first Return comes two frames after the question appeared and must be ignored, which
        // the IsOpen check of the second pass proves. By then more than 40 frames have gone by, so
        // the second Return answers and three frames are enough to close.
        foreach (int frames in (int[])[40, 3])
        {
            Assert.True(IsOpen());
            program.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.Return });
            program.World.Frame.RunMany(2);
            program.World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = Key.Return });
            // The release is sent before these frames, so that the second pass is a new key press
            // and not a held key.
            program.World.Frame.RunMany(frames);
        }

        Assert.Equal((false, "第一"), (IsOpen(), Assert.Single(pressed)));
    }

    [Fact]
    public void AnAlertShowsNothingOfTheOneBefore()
    {
        // The first alert sets its own title and button texts, so that leftovers would be seen in
        // the second, which passes neither.
        program.Post(() => UIManager.ShowAlertModule(false, "第一", "删除", "删掉", "留着", () => { }, null));
        WaitFor(IsOpen);
        Press("Confire");
        program.Post(() => UIManager.ShowAlertModule(false, "第二", () => { }));
        WaitFor(() => IsOpen() && Panel().cont == "第二");
        Assert.Equal("", Panel().title);
        Assert.Equal("确定", Panel().Object.Find("Total/Buttons/Confire")!.Get<CanvasButton>()!.Text);
    }

    /// <summary>
    /// The second question replaces the first before anyone answers, so one click must run the
    /// second action alone. That action opens a further question from within the click, and it has
    /// to survive the closing of the one just answered.
    /// </summary>
    [Fact]
    public void AQuestionThatIsAskedAgainAnswersOnceAndMayAskTheNext()
    {
        TipDialog dialog = TipDialog.Instance!;
        program.Post(() => AskEditor("第一"));
        program.Post(() => AskEditor("第二"));
        program.Until(() => Button() is { Object.IsOnInTree: true }, "the question");
        program.Post(() => Button()!.Clicked(new CanvasPointer()));
        Assert.Equal(["第二"], pressed);
        Assert.True(dialog.IsAsking);
        Assert.Equal("下一个", dialog.TitleStr);
        // Back closes the open question and nothing else: the scene is still "home" afterwards.
        program.Post(() => program.Stack.PhysicalBack());
        Assert.False(dialog.IsAsking);
        Assert.Equal("home", program.Stack.getCurrentScene()!.SceneNoun);

        void AskEditor(string text) => dialog.ShowTipDialog(
            0, text, "", "确定", "", () =>
            {
                pressed.Add(text);
                dialog.ShowTipDialog(1, "下一个", "", "确定", "取消", null, null);
            },
            null);

        // Searches the objects of the whole program by name and gives null as long as the dialog
        // has not built its button.
        CanvasButton? Button() => program.World.Objects.AllComponents<CanvasButton>()
            .FirstOrDefault(button => button.Object.Name == "PositiveButton");
    }

    /// <summary>
    /// A toast lasts about 90 frames. The second text comes after 60: if it keeps the old time, the
    /// toast is there at 60+20 = 80 frames and gone at 60+35 = 95. If it starts the time anew, the
    /// same limits of 80 and 95 count from the second text.
    /// </summary>
    [Theory]
    [InlineData(false, 20, 35)]
    [InlineData(true, 80, 95)]
    public void OnlyTheProgramsMessagesStartTheTimeAnew(bool isMessage, int stillThere, int gone)
    {
        program.Post(() => HttpTool.ToastMsg("第一"));
        program.Until(() => Toast() is not null, "the toast");
        program.World.Frame.RunMany(60);
        program.Post(() =>
        {
            if (isMessage)
            {
                HttpTool.ToastMsg("第二");
            }
            else
            {
                TipDialog.Instance!.ShowTipToast("第二", 1.5f);
            }
        });
        // The text changes in both cases; the cases differ in the time alone.
        Assert.Equal("第二", Toast()!.Object.GetBelow<CanvasText>()!.Text);
        program.World.Frame.RunMany(stillThere);
        Assert.NotNull(Toast());
        program.World.Frame.RunMany(gone - stillThere);
        Assert.Null(Toast());

        WaitHide? Toast() => program.World.Objects.AllComponents<WaitHide>().FirstOrDefault();
    }

    [Fact]
    public void AnAlertHoldsTapsBackUntilShortlyAfterItHasClosed()
    {
        int taps = 0;
        EventController input = EventController.Instance;
        input.oneClickEventQueue.addController("test", _ => taps++, WINDOWS_MODE.FULLSCREEN);
        Ask("第一");
        Tap();
        Press("Cancel");
        // Press runs two frames after lifting the finger, so this tap falls just after the closing
        // and must still be held back.
        Tap();
        Assert.Equal(0, taps);
        // Forty frames are enough for the hold to end, so the same tap now counts.
        program.World.Frame.RunMany(40);
        Tap();
        Assert.Equal(1, taps);

        void Tap()
        {
            program.Post(() => input.oneClickEventQueue.Execute(default, WINDOWS_MODE.FULLSCREEN));
            // Execute hands the tap to the queue's controllers and finalEXEC closes that round, so
            // they go in this order.
            program.Post(input.oneClickEventQueue.finalEXEC);
        }
    }

    [Fact]
    public void TheNextAlertKeepsItsKeysWhenTheLastOneLetsGo()
    {
        Ask("第一");
        Press("Cancel");
        Ask("第二");
        // Long enough for the first alert's delayed release to have happened; it must not take the
        // key handling of the second with it.
        program.World.Frame.RunMany(60);
        Assert.False(EventController.Instance.systemKeyEventQueue.isNULL());
    }

    [Fact]
    public void WhatAPopUpsAnswerOpensLiesOverThePage()
    {
        OpenPopUp(() => PopWindowScene.Show(
            true, "提示", new PopWindow.Text { text = "打开？" }, "确定", "取消", () => program.Add(new TestPage("next")), null));
        Click("confirm");
        program.Until(() => program.Stack.getCurrentScene()?.SceneNoun == "next", "the next scene");
        program.World.Frame.RunMany(10);
        // The pop-up has left the stack, and the scene opened by its answer runs above "home"
        // instead of being closed in its place.
        Assert.Equal("Launch:Back home:Back next:Run", program.Scenes);
    }

    [Fact]
    public void TheBackKeyAnswersAQuestionWithoutACrossSoThatNothingIsLost()
    {
        OpenPopUp(() => PopWindowScene.Show(
            false, "离开？", new PopWindow.Text { text = "?" }, "再练一会", "退出", () => pressed.Add("stay"), () => pressed.Add("leave")));
        // Back takes the first answer, "stay"; "leave" would end what the user was doing.
        program.Post(() => program.Stack.PhysicalBack());
        program.Until(() => program.Stack.getCurrentScene()?.SceneNoun == "home", "the page below");
        Assert.Equal(["stay"], pressed);
    }

    [Fact]
    public void APopUpOpensInAWideWindowToo()
    {
        // The size and the orientation are set before the pop-up is opened, as it is laid out for
        // the window it finds.
        program.World.Screen.Resize(1920, 1080);
        UIManager.InitScreenOrientation(true);
        OpenPopUp(() => PopWindowTest.ShowLoginOutConfirm(() => pressed.Add("out")));
        Click("confirm");
        program.Until(() => program.Stack.getCurrentScene()?.SceneNoun == "home", "the page below");
        Assert.Equal(["out"], pressed);
    }

    [Fact]
    public void AClosedPopUpLeavesNothingBehind()
    {
        // The first opening may create things that are kept for later, so the count is taken after
        // it. Two more openings must add nothing to it.
        OpenAndClose();
        (int, int) before = Count();
        OpenAndClose();
        OpenAndClose();
        Assert.Equal(before, Count());

        (int, int) Count() => (UiRoot.Current.ChildCount, program.World.Objects.Roots.Count());

        void OpenAndClose()
        {
            OpenPopUp(() => PopWindowTest.ShowLoginOutConfirm(null));
            Click("cancel");
            program.Until(() => program.Stack.getCurrentScene()?.SceneNoun == "home", "the page below");
            // Gives the closed window a few frames to be removed before anything is counted.
            program.World.Frame.RunMany(10);
        }
    }

    [Fact]
    public void AVeryLongTextScrollsWithinTheWindow()
    {
        // 400 times six characters make 2400, more than the window can show at once.
        OpenPopUp(() => PopWindowScene.Show(
            true, "提示", new PopWindow.Text { text = string.Concat(Enumerable.Repeat("很长的说明。", 400)) }, "确定", "取消", null, null));
        UiList card = Below(UiRoot.Current).OfType<UiList>().Last(list => list.Name == "list" && list.ChildCount == 3);
        program.World.Frame.RunMany(3);
        // The card grows to at least 1000 but stays within its parent, so the rest of the text has
        // to scroll.
        Assert.InRange(card.Height, 1000, card.Parent!.Height);
        card.ScrollPane!.ScrollBottom();
        UiObject confirm = Below(card).Last(known => known.Name == "confirm");
        // The button's far corner, in root coordinates, must lie on the screen once the card is
        // scrolled to its end.
        Assert.InRange(confirm.ToRoot(confirm.Size).Y, 0, UiRoot.Current.Height);
    }

    [Fact]
    public void ASecondClickWhileThePopUpClosesDoesNothing()
    {
        // A page above "home" gives a wrong second closing something to remove, which the last
        // check would notice.
        program.Add(new TestPage("page"));
        program.Until(() => program.Stack.getCurrentScene()?.SceneNoun == "page" && program.Stack.getCurrentScene()!.isRuning(), "a page");
        OpenPopUp(() => PopWindowTest.ShowLoginOutConfirm(() => pressed.Add("out")));
        // Looked up once and fired twice, as a second search could miss the button of a closing
        // window.
        UiButton confirm = Below(UiRoot.Current).OfType<UiButton>().Last(known => known.Name == "confirm");
        program.Post(() => confirm.OnClick.Fire());
        program.Post(() => confirm.OnClick.Fire());
        program.World.Frame.RunMany(20);
        Assert.Equal(["out"], pressed);
        Assert.Equal("page", program.Stack.getCurrentScene()!.SceneNoun);
    }

    /// <summary>Also after a pick that was broken off.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADeadlineThatNobodyChangedComesBackAsItWas(bool looksAtCalendar)
    {
        OpenPopUp(() => PopWindowTest.ShowDateChooseWindow("2026-12-30 18:00", pressed.Add));
        if (looksAtCalendar)
        {
            Click("ButtonView");
            program.Until(() => program.Stack.getCurrentScene() is TimePickerScene scene && scene.isRuning(), "the calendar");
            // Both the calendar and the dialog below are in the tree; Click takes the last match,
            // which belongs to the calendar on top.
            Click("cancel");
            program.Until(() => program.Stack.getCurrentScene() is PopWindowScene, "the dialog");
        }

        Click("confirm");
        Assert.Equal(["2026-12-30 18:00"], pressed);
    }

    [Fact]
    public void AnAddressIsAskedForUntilItIsOne()
    {
        OpenPopUp(() => PopWindowTest.ShowAddressWindow(text => text.Contains('@'), pressed.Add));
        Click("confirm");
        Assert.Equal("请输入邮箱", TipDialog.Instance!.TipToastStr);
        Type("a");
        Click("confirm");
        Assert.Equal("邮箱格式错误", TipDialog.Instance!.TipToastStr);
        Assert.Empty(pressed);
        Type(" a@b.cn ");
        Click("confirm");
        Assert.Equal(["a@b.cn"], pressed);

        // Setting Text is followed by firing OnChanged, so that listeners hear of the new text as
        // they do when someone types.
        void Type(string text) => program.Post(() =>
        {
            UiInput input = Below(UiRoot.Current).OfType<UiInput>().Last();
            input.Text = text;
            input.OnChanged.Fire();
        });
    }

    public void Dispose() => program.Dispose();

    /// <summary>
    /// Lists a component's descendants depth first, a parent before its children: A with child a,
    /// then B, gives A, a, B. Last therefore finds the match in the branch added last, which is the
    /// window in front.
    /// </summary>
    private static IEnumerable<UiObject> Below(UiComponent component) => component.Children.SelectMany(
        child => child is UiComponent inner ? Below(inner).Prepend(child) : [child]);

    /// <summary>
    /// Throws if the module does not exist yet, so wait for IsOpen first.
    /// </summary>
    private static TipDialogPanel Panel() => (TipDialogPanel)UIManager.GetModule("TipDialogPanelV")!.GetPanel()!;

    /// <summary>
    /// False also while the module has not been created, as the pattern does not match null.
    /// </summary>
    private static bool IsOpen() => UIManager.GetModule("TipDialogPanelV") is { activeInHierarchy: true };

    /// <summary>
    /// Being on top of the stack is not enough: the scene must also be running, and gets three
    /// frames more before the test goes on.
    /// </summary>
    private void OpenPopUp(Action open)
    {
        program.Post(open);
        program.Until(() => program.Stack.getCurrentScene() is PopWindowScene scene && scene.isRuning(), "the pop-up");
        program.World.Frame.RunMany(3);
    }

    /// <summary>By the name in the layout, or that which the builder gave.</summary>
    private void Click(string button)
    {
        // Throws if no button matches, so the window must be open before the call.
        UiButton found = Below(UiRoot.Current).OfType<UiButton>().Last(known => known.Name == button || known.DisplayName == button);
        program.Post(() => found.OnClick.Fire());
        program.World.Frame.RunMany(2);
    }

    private void Ask(string text)
    {
        program.World.Posts.Add(() => UIManager.ShowAlertModule(
            false, text, "提示", "确定", "取消", () => pressed.Add(text), () => pressed.Add("cancel")));
        // The text is compared too, because an earlier alert or note may still be open in the same
        // module and would satisfy IsOpen alone.
        WaitFor(() => IsOpen() && Panel().cont == text);
        program.World.Frame.RunMany(2); // it takes keys and taps a frame later
    }

    private void WaitFor(Func<bool> happened)
    {
        // Runs no frame if the state is there already.
        if (!happened())
        {
            program.Until(happened, "the alert");
        }
    }

    /// <summary>
    /// Goes the whole way of a finger, through the input and the hit test, so a covered button
    /// would not answer. The panel must be open.
    /// </summary>
    private void Press(string button)
    {
        Vector3[] corners = Panel().Object.Find("Total/Buttons/" + button)!.Get<CanvasRect>()!.Corners;
        // Corners 0 and 2 lie diagonally: (100, 200) and (300, 280) give the centre (200, 240).
        Vector3 centre = (corners[0] + corners[2]) / 2; // in pixels, as the panel lies in front of all
        foreach (InputKind step in (InputKind[])[InputKind.TouchBegan, InputKind.TouchEnded])
        {
            program.World.Input.Add(new InputEvent(step) { Number = 1, Point = new Vector2(centre.X, centre.Y) });
            // Began and ended fall into different frames, with the same finger number and point,
            // so that they make one click.
            program.World.Frame.RunMany(2);
        }
    }
}
