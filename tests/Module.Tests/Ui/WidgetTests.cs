/*
 * Tests single widgets and helpers in a World without the full program: frame handle, tab order,
 * toasts, picture loading, cutting tokens from addresses and the short text dialog. Frames and
 * input events are driven by hand, so each test decides how much time passes. WidgetParts supplies
 * the panels, and SilentDoor stands in for the web with requests that never end.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.WidgetParts;

namespace Kelto.Module.Tests;

/// <summary>Smaller widgets on panels and the texts they write.</summary>
public sealed class WidgetTests : IDisposable
{
    private readonly World world = new();

    [Fact]
    public void AFrameKeepsItsShapeAndNeverGetsTooSmall()
    {
        world.Screen.Resize(1080, 1920);
        CanvasRect frame = Part("frame", Panel(), new Vector2(300, 200), Vector2.Zero);
        RightDownButton handle = new SceneObject("handle", frame.Object).Add<RightDownButton>();
        handle.rootRectTransform = frame;
        handle.DragBegan(new CanvasPointer());
        // The width grows by 50 to 350, and the height follows the shape: 350 * 200 / 300 =
        // 233.33.
        Drag(handle, new Vector2(50, 0));
        Assert.Equal(350, frame.SizeDelta.X, 0.1f);
        Assert.Equal(233.33f, frame.SizeDelta.Y, 0.1f);
        // This would leave a width of 100, which is too small, so the frame keeps its last size
        // instead of shrinking part of the way.
        Drag(handle, new Vector2(-200, 0));
        Assert.Equal(350, frame.SizeDelta.X, 0.1f);
    }

    [Fact]
    public void TheTabKeyGoesFromFieldToFieldAndAround()
    {
        world.Screen.Resize(1080, 1920);
        SceneObject panel = Panel();
        CanvasInput[] fields = [.. new[] { 200, 0, -200 }.Select(y =>
        {
            CanvasInput field = Part($"{y}", panel, new Vector2(400, 100), new Vector2(0, y)).Object.Add<CanvasInput>();
            field.Object.Add<ChangeInputFieldCursor>();
            return field;
        })];
        fields[1].Select();
        // Starting at the middle field, Tab goes down to -200, wraps to the top at 200 and returns
        // to 0.
        Assert.Equal("-200 200 0", string.Join(' ', Enumerable.Range(0, 3).Select(_ => Tab())));
        // Shift is never released, so it is held during the next Tab, which goes up from 0 to 200.
        world.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.LeftShift });
        Assert.Equal("200", Tab());

        string Tab()
        {
            world.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.Tab });
            world.Frame.RunMany(1);
            // The release lets the next press count as a new one.
            world.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = Key.Tab });
            world.Frame.RunMany(2);
            return fields.Single(field => field.HasFocus).Object.Name;
        }
    }

    [Fact]
    public void StackedToastsPushEachOtherUpAndComeOneByOne()
    {
        ToastManager toasts = ToastManager.Instance;
        Show("第一");
        // This toast follows the first without a pause and is dropped; after 0.6 seconds the next
        // is accepted.
        Show("太快");
        Run(0.6f);
        Show(new string('字', 45));
        Run(0.55f);
        // The newest toast comes first in Shown, and only the first character of each is compared.
        Assert.Equal(["字", "第"], toasts.Shown.Select(toast => toast.Text[..1]));
        CanvasRect newest = toasts.Shown[0].Object.Get<CanvasRect>()!;
        Assert.Equal((new Vector2(400, 130), 130), (newest.Size, newest.AnchoredPosition.Y));
        // The older toast has been pushed above the newest, which is 130 high.
        Assert.Equal(140, toasts.Shown[1].Place.LocalPosition.Y, 0.1f);
        // Two more seconds outlast both toasts, so none is left.
        Run(2);
        Assert.Empty(toasts.Shown);

        void Show(string text) => world.Posts.Call(() => toasts.CreateInstanceToast(text, 1));

        // Toasts need both the timer queue and the frames, so each step of 0.05 seconds moves
        // both.
        void Run(float seconds)
        {
            for (float passed = 0; passed < seconds; passed += 0.05f)
            {
                EventController.Instance.systemTimerQueue.updateCount(0.05f);
                EventController.Instance.finalExec();
                world.Frame.Run(0.05f);
            }
        }
    }

    [Fact]
    public void ASilentServerDoesNotHoldUpAllPictures()
    {
        var door = new SilentDoor();
        // The door must be in place before the icon is asked for, or the request would go
        // elsewhere.
        world.SetSingle<WebDoor>(door);
        IconManager.inst.LoadIcon("http://a/1.png", _ => { }, _ => { });
        // The request may start on a later frame, so frames run until it has set a time limit or
        // 100 tries are over.
        for (int i = 0; i < 100 && door.Seconds == 0; i++)
        {
            world.Frame.RunMany(1);
            Thread.Sleep(5);
        }

        // A value of 0 means no limit or no request, and either fails here.
        Assert.InRange(door.Seconds, 1, 60);
    }

    /// <summary>
    /// The token goes with the separator it no longer needs: the "?" stays while other values
    /// follow and goes when none is left. Text after "#" is handled as well.
    /// </summary>
    [Theory]
    [InlineData("http://a/b?v=1&token=abc", "http://a/b?v=1")]
    [InlineData("http://a/b?token=abc&v=1&brand=x", "http://a/b?v=1&brand=x")]
    [InlineData("http://a/#/b?token=abc", "http://a/#/b")]
    [InlineData("http://a/b", "http://a/b")]
    public void AnAddressForOthersSaysNothingOfTheUser(string own, string shared) =>
        Assert.Equal(shared, TokenInAddress.Cut(own));

    [Theory]
    [InlineData("十一个字的名称放不下了", false)]
    [InlineData("左肩前侧三个压痛点位", true)]
    public void AShortTextHasAtMostTenCharacters(string text, bool fits)
    {
        // The class has to be registered before Create, or the cast would fail.
        UiPackage.SetClass("ui://AcuPractice/PopUpComponent_V", () => new PopUpMenuView());
        var menu = (PopUpMenuView)UiPackage.Create("AcuPractice", "PopUpComponent_V")!;
        UiRoot.Current.AddChild(menu);
        object? answer = null;
        menu.ShowInputDialog(context => answer = context.Data, null);
        var input = (UiInput)menu.GetChild("inputtext")!;
        input.Text = text;
        input.OnChanged.Fire();
        UiObject confirm = menu.GetChild("confirm")!;
        Assert.Equal(fits, confirm.IsEnabled);
        // Fire reaches the listener even on a disabled button, so the text is answered and the
        // menu closes in both cases; the limit shows only in IsEnabled.
        confirm.OnClick.Fire();
        Assert.Equal((text, false), (answer, menu.IsVisible));
    }

    public void Dispose() => world.Dispose();

    private sealed class SilentDoor : WebDoor
    {
        public int Seconds { get; private set; }

        protected override Task Fetch(WebRequest request)
        {
            Seconds = request.TimeoutSeconds;
            // Nobody completes this task, so the request stays open for good.
            return new TaskCompletionSource().Task;
        }
    }
}
