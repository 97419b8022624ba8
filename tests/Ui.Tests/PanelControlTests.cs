/*
 * Drives toggles, sliders, scroll areas and buttons on one canvas panel with injected touches and
 * keys, and compares what their handlers write into calls. The constructor builds the panel, Box
 * hangs a control's object below it, and Press sends a key and steps the frames that handle it.
 * Box counts y upwards from the bottom of the 1080 by 1920 screen, whereas the stage's Tap and
 * Drag count it downwards from the top. The middle, 540 and 960, is the same in both.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Ui.Tests;

/// <summary>The controls of canvas panels: what they tell, and how they share touches and keys.</summary>
public sealed class PanelControlTests : IDisposable
{
    private readonly PageStage stage = new();
    private readonly SceneObject panel = new("panel");
    private readonly List<string> calls = [];

    public PanelControlTests()
    {
        // Replaces the function that the stage has set, which asks the page root alone and would
        // leave the panel without touches. The stage is a field initialiser, so it exists by now.
        Pointers.Current.FrontToBack = () => TouchOrder.Current.FrontToBack;
        CanvasSurface surface = panel.Add<CanvasSurface>();
        panel.Add<CanvasFit>();
        panel.Add<CanvasTouches>();
        surface.Fit();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>Unlike packaged pages, panels tell what code sets: once, inside the call, and only what is new.</summary>
    [Fact]
    public void CodeThatSwitchesAToggleIsHeardOnce()
    {
        CanvasToggleGroup group = panel.Add<CanvasToggleGroup>();
        CanvasToggle first = Toggle("first", 1500);
        CanvasToggle second = Toggle("second", 1300);
        first.Value = true;
        // The value is the same as before, so this adds no entry.
        first.Value = true;
        second.Value = true;
        second.SetSilently(false); // one of them always stays on
        // Switching the second on first switches the first off, which is why that entry comes
        // before the second's own.
        Assert.Equal(["first True", "first False", "second True"], calls);
        Assert.True(second.Value);
        // Box placed the first toggle at 1500 from the bottom, which is 420 from the top for Tap.
        stage.Tap(new Vector2(540, 1920 - 1500));
        Assert.Equal((true, false), (first.Value, second.Value));

        CanvasToggle Toggle(string name, float y)
        {
            CanvasToggle toggle = Box(name, new Vector2(540, y), new Vector2(200, 100)).Add<CanvasToggle>();
            toggle.Group = group;
            toggle.OnChanged.Add(on => calls.Add($"{name} {on}"));
            return toggle;
        }
    }

    [Fact]
    public void ASliderFollowsTheFingerAndStopsAtItsEnds()
    {
        CanvasSlider slider = Box("slider", new Vector2(540, 960), new Vector2(400, 80)).Add<CanvasSlider>();
        slider.Max = 10;
        slider.IsWhole = true;
        slider.OnChanged.Add(value => calls.Add($"{value}"));
        stage.Drag(new Vector2(540, 960), new Vector2(1000, 960), frames: 4);
        // The slider reaches from 340 to 740, so a finger put down at 540 is halfway: 5 of 10.
        Assert.Equal("5", calls[0]);
        Assert.Equal(("10", 10f), (calls[^1], slider.Value));
        // The finger passes the end at 740 on its second step, at 770, and goes on to 1000. The
        // later steps leave the value at 10 and must not tell it again.
        Assert.Equal(calls.Distinct(), calls);
    }

    /// <summary>A finger that moves the content presses no button on it.</summary>
    [Fact]
    public void ADragOverAButtonScrollsAndIsNoClick()
    {
        SceneObject window = Box("window", new Vector2(540, 960), new Vector2(800, 400));
        var content = new SceneObject("content", window);
        CanvasRect rect = content.Add<CanvasRect>();
        // Pivot and anchors sit at the middle of the top edge, so the content hangs from the
        // window's top and overflows downwards.
        rect.Pivot = rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f, 1);
        rect.SetSize(new Vector2(800, 1600));
        CanvasScroll scroll = window.Add<CanvasScroll>();
        scroll.Content = rect;
        CanvasBox face = new SceneObject("button", content).Add<CanvasBox>();
        face.Colour = Colour.White;
        // The button covers the whole content, so the drag is bound to begin on it.
        face.Rect.Fill();
        face.Object.Add<CanvasButton>().OnClick.Add(() => calls.Add("click"));
        stage.Drag(new Vector2(540, 1100), new Vector2(540, 800));
        // 1600 of content in a window of 400 leaves 1200 to scroll. The finger moves 300, which
        // would be 0.25 if it all counted; the range leaves room for travel lost before scrolling
        // starts.
        Assert.InRange(scroll.Position.Y, 0.15f, 0.3f);
        Assert.Empty(calls);
        // Shows that the button does hear a plain tap, so the empty list above is due to the drag.
        stage.Tap(new Vector2(540, 960));
        Assert.Equal(["click"], calls);
    }

    [Fact]
    public void KeysGoToTheLastPressedControlUntilSomethingElseIsPressed()
    {
        CanvasButton button = Box("button", new Vector2(540, 960), new Vector2(400, 80)).Add<CanvasButton>();
        button.OnClick.Add(() => calls.Add("click"));
        stage.Tap(new Vector2(540, 960));
        Press(Key.Return);
        Assert.Equal(["click", "click"], calls);
        // While the panel isn't interactive, Return reaches no button, even the one pressed last.
        panel.Add<CanvasFade>().IsInteractive = false;
        Press(Key.Return);
        // Made interactive again, so that the last Return can fail only because the tap at 100,
        // 100 hit no control.
        panel.Get<CanvasFade>()!.IsInteractive = true;
        stage.Tap(new Vector2(100, 100));
        Press(Key.Return);
        Assert.Equal(2, calls.Count);
    }

    /// <summary>Else each Enter would open the question anew.</summary>
    [Fact]
    public void AnOpeningQuestionTakesTheKeysFromTheButtonThatHasOpenedIt()
    {
        CanvasButton button = Box("button", new Vector2(540, 960), new Vector2(400, 80)).Add<CanvasButton>();
        button.OnClick.Add(() => calls.Add("click"));
        // The new box covers the whole screen and holds no control, so the Return that follows has
        // nothing to click.
        button.OnClick.Add(() => Box("question", new Vector2(540, 960), new Vector2(1080, 1920)));
        stage.Tap(new Vector2(540, 960));
        Press(Key.Return);
        Assert.Equal(["click"], calls);
    }

    [Fact]
    public void TheAnswerToTheLastQuestionHasNoKeysInTheNext()
    {
        CanvasButton answer = Box("answer", new Vector2(540, 960), new Vector2(400, 80)).Add<CanvasButton>();
        answer.OnClick.Add(() => calls.Add("click"));
        stage.Tap(new Vector2(540, 960));
        // Switching the panel off and on again takes the focus from the button, though the object
        // is the same.
        panel.IsOn = false;
        panel.IsOn = true;
        Press(Key.Return);
        Assert.Equal(["click"], calls);
    }

    [Fact]
    public void ArrowKeysLeadToLinkedControls()
    {
        CanvasButton first = Box("first", new Vector2(540, 960), new Vector2(400, 80)).Add<CanvasButton>();
        CanvasButton second = Box("second", new Vector2(540, 860), new Vector2(400, 80)).Add<CanvasButton>();
        second.OnClick.Add(() => calls.Add("second"));
        (first.DownLink, second.UpLink) = (second, first);
        first.Select();
        // There is no link to the left, so the focus has to stay where it is; otherwise the next
        // key would not start from the first button.
        Press(Key.LeftArrow);
        Press(Key.DownArrow);
        Press(Key.Return);
        Assert.Equal(["second"], calls);
        Press(Key.UpArrow);
        // Down led to the second button, where Return clicked; up follows its own link back.
        Assert.True(first.HasFocus);
    }

    private SceneObject Box(string name, Vector2 centre, Vector2 size)
    {
        CanvasBox box = new SceneObject(name, panel).Add<CanvasBox>();
        box.Colour = Colour.White;
        box.Rect.SetSize(size);
        // Positions count from the panel's middle: a centre of 540, 1500 becomes 0, 540.
        box.Rect.AnchoredPosition = centre - new Vector2(540, 960);
        return box.Object;
    }

    private void Press(Key key)
    {
        stage.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = key });
        stage.World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = key });
        stage.Step(2);
    }
}
