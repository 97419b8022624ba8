/*
 * Sends touches, mouse moves, wheel turns, keys and text to packaged pages and checks who hears
 * them, and in which order. A typical test shows a layout, adds handlers that write into calls,
 * injects input through the stage and compares the list. Positions given to the stage count from
 * the top left. Events put straight into World.Input count y from the bottom and are handled by
 * the next Step.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Tests;

public sealed class TouchTests : IDisposable
{
    private readonly PageStage stage = new();
    private readonly List<string> calls = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TapGoesDownAndUpAgainUntilStopped()
    {
        UiComponent page = stage.Show("page\nouter: button 400 400\n  inner: button 200 200");
        var outer = (UiComponent)page.GetChild("outer")!;
        UiObject inner = outer.GetChild("inner")!;
        // Capture handlers run on the way down to the target, so this one is called first although
        // it sits on the outermost object.
        page.OnClick.AddCapture(_ => calls.Add("page down"));
        inner.OnClick.Add(() => calls.Add("inner"));
        // The exception must not keep the handlers of outer and page from running.
        inner.OnClick.Add(() => throw new InvalidOperationException("fails alone"));
        outer.OnClick.Add(context => calls.Add($"outer {context.Initiator.Name} {context.ClickCount}"));
        page.OnClick.Add(() => calls.Add("page up"));
        stage.Tap(inner);
        stage.Tap(inner);
        // The second tap follows soon enough to count as a double one, hence the 2.
        Assert.Equal(["page down", "inner", "outer inner 1", "page up", "page down", "inner", "outer inner 2", "page up"], calls);

        calls.Clear();
        // Set replaces both handlers of inner, so neither its entry nor the exception comes again.
        // The way down is over when it stops the event, so page down is still told.
        inner.OnClick.Set((UiEventContext context) => context.StopPropagation());
        stage.Tap(inner);
        Assert.Equal(["page down"], calls);
    }

    /// <summary>Whoever taps twice on a row means the row, however long its page takes to close.</summary>
    [Fact]
    public void SecondTapOnAPageThatClosedSlowlyIsMeantForIt()
    {
        UiComponent page = stage.Show("button 400 400");
        // The page goes away with its first click, so the next touch lands where it was.
        page.OnClick.Add(page.Dispose);
        stage.Tap(page);
        stage.Touch(InputKind.TouchBegan, new Vector2(200, 200));
        // One long frame of 0.6f stands for the slow closing; the touch queued before it still
        // counts as a second tap.
        stage.World.Frame.Run(0.6f);
        Assert.True(Pointers.Current.IsMeantForClosedPage);

        stage.Touch(InputKind.TouchEnded, new Vector2(200, 200));
        // After sixty ordinary frames a new touch is no longer taken for part of a double tap.
        stage.Step(60);
        stage.Touch(InputKind.TouchBegan, new Vector2(200, 200));
        stage.Step();
        Assert.False(Pointers.Current.IsMeantForClosedPage);
    }

    [Fact]
    public void RowChangesBetweenItsChildAndItsOwnHandlers()
    {
        stage.Write("Test/Line", "button 400 100 mode check\nbuy: button 100 100");
        var list = (UiList)stage.Show("list 400 300 item Line select single");
        list.ItemCount = 2;
        var row = (UiButton)list.GetChildAt(1);
        row.ClearEvents(); // its own behaviour doesn't live there
        row.GetChild("buy")!.OnClick.Add(() => calls.Add($"child {row.IsSelected}"));
        row.OnChanged.Add(() => calls.Add("changed"));
        row.OnClick.Add(() => calls.Add($"row {row.IsSelected}"));
        list.OnClickItem.Add(context => calls.Add($"item {list.GetChildIndex((UiObject)context.Data!)}"));
        stage.Tap(row.GetChild("buy")!);
        // The row switches after its child's handler and before its own, so the child sees False
        // and the row True. The list hears of it last.
        Assert.Equal(["child False", "changed", "row True", "item 1"], calls);

        calls.Clear();
        // Setting the value from code raises no changed event.
        row.IsSelected = false;
        // Fire runs the handlers without a touch, so the row isn't switched and stays False, but
        // the list is still told.
        row.OnClick.Fire();
        Assert.Equal(["row False", "item 1"], calls);
    }

    /// <summary>A row that glides away from a resting mouse no longer looks as if it lay below it.</summary>
    [Fact]
    public void WhatScrollsUnderAMouseIsBelowItFromThenOn()
    {
        UiComponent page = stage.Show("component 400 400 scroll down\na: button 400 400\nb: button 400 400 at 0 400");
        foreach (string row in new[] { "a", "b" })
        {
            page.GetChild(row)!.OnRollOver.Add(() => calls.Add("+" + row));
            page.GetChild(row)!.OnRollOut.Add(() => calls.Add("-" + row));
        }

        stage.World.Input.Add(new InputEvent(InputKind.PointerMoved) { Point = new Vector2(200, stage.World.Screen.Height - 200) });
        stage.Step();
        // The content moves by one row while the mouse rests, which brings b to where a was.
        page.ScrollPane!.PosY = 400;
        stage.Step();
        Assert.Equal(["+a", "-a", "+b"], calls);
    }

    /// <summary>Rows that turn by pages wait until the parts that a touchpad sends are a whole turn.</summary>
    [Fact]
    public void PartsOfAWheelMoveContentAndTurnWholePages()
    {
        UiComponent page = stage.Show(
            "page\nfree: component 400 400 scroll down\n  a: box 400 1000\npaged: list 400 400 at 500 0 row paged\n  a: box 400 400\n  b: box 400 400\n  c: box 400 400");
        UiScrollPane free = ((UiComponent)page.GetChild("free")!).ScrollPane!;
        UiScrollPane paged = ((UiComponent)page.GetChild("paged")!).ScrollPane!;
        // Nine tenths turn nothing. The tenth added afterwards completes a whole turn and moves
        // one page of 400, so the parts are kept over the frames in between.
        Assert.Equal((0, 400), (Turn(600, 9, paged).X, Turn(600, 1, paged).X));
        // Free content moves with the parts at once: five tenths make 80.
        Assert.Equal(80, Turn(100, 5, free).Y, 0.1f);

        Vector2 Turn(float x, int tenths, UiScrollPane pane)
        {
            for (int i = 0; i < tenths; i++)
            {
                // Puts the mouse over the pane first: x 600 lies in the paged list and x 100 in
                // the free one, and 1800 from the bottom is 120 from the top.
                stage.World.Input.Add(new InputEvent(InputKind.PointerMoved) { Point = new Vector2(x, 1800) });
                stage.World.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, -0.1f) });
                stage.Step();
            }

            // Lets the movement come to rest before the position is read.
            stage.Step(60);
            return new Vector2(pane.PosX, pane.PosY);
        }
    }

    [Fact]
    public void SameHandlerCountsOnceAndValuesSetByCodeRaiseNothing()
    {
        var slider = (UiSlider)stage.Show("slider 400 88\nbar: box 10 12\ngrip: circle 56 white");
        void Changed() => calls.Add($"{slider.Value:0}");
        slider.OnChanged.Add(Changed);
        // Both delegates have the same target and method and so are equal; the second adds
        // nothing.
        slider.OnChanged.Add(Changed);
        slider.OnGripTouchEnd.Add(() => calls.Add("released"));
        slider.Value = 10;
        // Halfway along the 400 gives 50. The 10 set by code just before is missing from calls.
        stage.Tap(new Vector2(200, 40));
        Assert.Equal(["50", "released"], calls);
    }

    /// <summary>Full pages let touches through to the model; what is drawn as a ground doesn't.</summary>
    [Fact]
    public void PageTakesTouchesOnlyWhereItHasSomething()
    {
        UiComponent page = stage.Show("page\ntitle: text \"title\" at 0 0\nbg: box 100 100 card at 500 500\noff: button 100 100 at 700 500 untouchable");
        // A text without a handler takes no touch; the one added further down makes the same point
        // answer.
        Assert.Null(stage.Root.FindAt(new Vector2(10, 10)));
        Assert.Same(page.GetChild("bg"), stage.Root.FindAt(new Vector2(550, 550)));
        Assert.Null(stage.Root.FindAt(new Vector2(750, 550)));
        page.GetChild("title")!.OnClick.Add(() => { });
        Assert.NotNull(stage.Root.FindAt(new Vector2(10, 10)));
        stage.Root.IsTouchable = false;
        Assert.Null(stage.Root.FindAt(new Vector2(550, 550)));
    }

    [Fact]
    public void LinkIsToldBeforeTheClickAroundIt()
    {
        UiComponent box = stage.Show("button 900 100\ntitle: rich \"我已阅读<a href='《隐私政策》'>《隐私政策》</a>\" 44");
        box.OnClickLink.Add(context => calls.Add($"link {context.Data}"));
        box.OnClick.Add(() => calls.Add("click"));
        // Characters are 44 wide and the link begins after the fourth, at 176. This tap at 264
        // hits it, and the next one at 88 lies before it.
        stage.Tap(new Vector2(44 * 6, 30));
        stage.Tap(new Vector2(44 * 2, 30));
        Assert.Equal(["link 《隐私政策》", "click", "click"], calls);
    }

    [Fact]
    public void DragMovesWithinItsBoundsAndIsNoClick()
    {
        UiComponent page = stage.Show("page\nball: button 100 100 draggable");
        UiObject ball = page.GetChild("ball")!;
        ball.DragBounds = (0, 0, 600, 600);
        ball.OnClick.Add(() => calls.Add("click"));
        ball.OnDragStart.Add(() => calls.Add("start"));
        ball.OnDragEnd.Add(() => calls.Add("end"));
        stage.Drag(new Vector2(50, 50), new Vector2(900, 300));
        Assert.Equal(["start", "end"], calls);
        // The bounds end at 600 and the ball is 100 wide, so its left edge stops at 500 though the
        // finger goes on.
        Assert.Equal(500, ball.X);
        // The finger moves 250 down; the range allows for up to 50 lost before the drag starts.
        Assert.InRange(ball.Y, 200, 250);
    }

    [Fact]
    public void TypedTextReachesTheFocusedFieldUnlessSwallowed()
    {
        UiComponent page = stage.Show("page\nphone: input 400 100 length 5\ncode: input 400 100 at 0 200");
        var phone = (UiInput)page.GetChild("phone")!;
        phone.OnChanged.Add(() => calls.Add(phone.Text!));
        stage.Tap(phone);
        stage.World.Input.Add(new InputEvent(InputKind.Text) { Text = "13中8204" });
        stage.Step();
        stage.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.Backspace });
        stage.Step();
        // Once the key event is stopped, the 9 that follows is not put into the field.
        phone.OnKeyDown.Add(context => context.StopPropagation());
        stage.World.Input.Add(new InputEvent(InputKind.Text) { Text = "9" });
        stage.Step();
        phone.Text = "set";
        // The typed text is cut to five characters and told as one change, and Backspace takes the
        // last one. Neither the swallowed 9 nor the text set by code is told.
        Assert.Equal(["13中82", "13中8"], calls);
        stage.Tap(new Vector2(800, 800));
        stage.Tap(page.GetChild("code")!);
        Assert.False(phone.IsFocused);
    }

    [Fact]
    public void PopupClosesWithATouchElsewhere()
    {
        UiComponent page = stage.Show("page\nopen: button 200 100 at 100 100");
        var popup = new UiComponent { IsOpaque = true };
        popup.SetSize(300, 400);
        stage.Root.ShowPopup(popup, page.GetChild("open"));
        // The popup opens below its button, with the left edges in line: 100 across and 100 + 100
        // down.
        Assert.Equal(new Vector2(100, 200), popup.Position);
        stage.Tap(popup);
        Assert.True(popup.IsShown);
        stage.Tap(new Vector2(900, 900));
        Assert.False(popup.IsOnStage);
    }

    [Fact]
    public void PopupGoesWithItsPage()
    {
        UiComponent page = stage.Show("page\nopen: button 200 100");
        var popup = new UiComponent();
        // The button ties the popup to the page, so hiding the page closes the popup by the next
        // frame, without a touch.
        stage.Root.ShowPopup(popup, page.GetChild("open"));
        stage.Step();
        Assert.True(popup.IsOnStage);
        page.IsVisible = false;
        stage.Step();
        Assert.False(popup.IsOnStage);
    }
}
