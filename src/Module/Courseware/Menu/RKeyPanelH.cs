/*
 * Runs the popup menu of the player. Each entry closes the menu and then acts on the player, the
 * pages or the pens. Init first shows the entries that fit the current page and then places the
 * panel at the given point, since its height depends on them. While the menu is open, and for half
 * a second after, it holds an entry in the click queue. The pen states live in fields that outlast
 * the hiding, and a page change ends both pens through RKeyPanelCtrl.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Module.Courseware;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The menu of the courseware player, where the user has asked for it: pages, pens and the way out.</summary>
public sealed class RKeyPanelH : BasePanel
{
    private const string Tap = "CloseRkey";
    private const string Release = "CLOSERKEYDISABLE";
    private const float Beside = 10;
    private const int InFront = 800;

    private SceneObject Panel = null!;
    /// <summary>
    /// At most one of the two pen states is true; each handler clears the other.
    /// </summary>
    private bool lightState;
    private bool paintState;
    private bool followsPages;

    private static PPTController? Player => PPTController.Instance;

    public override void BaseAwake()
    {
        base.BaseAwake();
        Panel = Object.Find("Panel")!;
        Object.Find("Mask")!.Add<CanvasTrigger>().On(TriggerKind.Clicked).Add(_ => OnClose());
        Bind("CopyToPPT", static () => CopyBookMark.copyToPPT());
        Bind("NextPage", static () => Player?.nextAni(false));
        Bind("LastPage", static () => Player?.lastSlide());
        Bind("FristPage", PPTDynamicController.ToFirst);
        Bind("EndPage", PPTDynamicController.ToLast);
        Bind("LightPen", handleLightPen);
        Bind("PaintPen", handlePaintPen);
        Bind("ExitPPT", static () => Player?.ExitButton());
    }

    /// <summary>Taps elsewhere only close the menu.</summary>
    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        // Enabling happens at every showing, but the handler may be added only once. It stays
        // while the menu is hidden, so that a page change still ends the pens, and goes in
        // BaseOnDestroy.
        if (!followsPages)
        {
            followsPages = true;
            RKeyPanelCtrl.Instance.ClosePanelEvent += ClosePen;
        }

        EventController input = EventController.Instance;
        // Must come before the entry is added: a menu opened again within half a second would
        // otherwise lose it to the old timer.
        input.systemTimerQueue.cancelOnetimeTimer(Release); // of the showing before
        input.oneClickEventQueue.addController(Tap, static _ => { }, WINDOWS_MODE.FULLSCREEN);
        input.oneClickEventQueue.addFilter(Tap);
        World.Screen.Resized += OnClose; // its place in the old window may lie outside the new one
    }

    /// <summary>The tap that closed the menu must not turn the page as well.</summary>
    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        World.Screen.Resized -= OnClose;
        // The callback is static and uses nothing of the panel, so it can still run after the
        // panel is destroyed.
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(Release, 0.5f, static () =>
        {
            EventController.Instance.oneClickEventQueue.removeController(Tap, static _ => { });
            EventController.Instance.oneClickEventQueue.removeFilter(Tap);
        });
    }

    public override void BaseOnDestroy()
    {
        base.BaseOnDestroy();
        RKeyPanelCtrl.Instance.ClosePanelEvent -= ClosePen;
    }

    public override void Init(object? obj, bool isResume)
    {
        base.Init(obj, isResume);
        RefreshUI();
        // Without a point the panel stays where it was.
        if (obj is Vector3 point)
        {
            SetPanelPosition(point);
        }
    }

    /// <summary>Questions and bars of the player lie below.</summary>
    public override void SetDepth() => _uiCanvas!.Order = InFront;

    /// <summary>Both pens end.</summary>
    public void ClosePen()
    {
        if (lightState || paintState)
        {
            (lightState, paintState) = (false, false);
            Draw(false, 0);
        }
    }

    /// <summary>Beside the pointer, on the side where there is room, and whole in the window.</summary>
    private void SetPanelPosition(Vector3 point)
    {
        CanvasRect menu = Panel.Get<CanvasRect>()!;
        CanvasArranger.RebuildNow(menu); // its entries depend on the page
        bool isLeft = point.X < World.Screen.Width / 2f;
        // The pivot is the corner that touches the pointer. In the left half the menu grows to the
        // right, in the lower half upwards, and the other way round elsewhere.
        menu.Pivot = new Vector2(isLeft ? 0 : 1, point.Y < World.Screen.Height / 2f ? 0 : 1);
        float height = menu.Height * _uiCanvas!.UnitPixels;
        // Moves the corner so far that the menu fits. In a window 1080 high, a menu of 600 opened
        // at 500 has its lower edge put at 480 and ends at 1080; opened at 560 it hangs from 600
        // down to 0. If it is higher than the window, the corner stops at the window's edge.
        point.Y = menu.Pivot.Y == 0 ? MathF.Min(point.Y, MathF.Max(0, World.Screen.Height - height)) : MathF.Max(point.Y, MathF.Min(height, World.Screen.Height));
        menu.Place.Position = UIManager.GetPositionbyInput(menu, point + new Vector3(isLeft ? Beside : -Beside, 0, 0));
    }

    public override void RefreshUI()
    {
        // Without an open courseware only the copy entry is shown.
        bool isOpen = Player is { isOpenPPT: true };
        Show("CopyToPPT", !isOpen);
        Show("FristPage", isOpen && !PPTDynamicController.IsFirst());
        Show("LastPage", isOpen && !PPTDynamicController.IsFirst());
        Show("NextPage", isOpen && !PPTDynamicController.IsLast());
        Show("EndPage", isOpen && !PPTDynamicController.IsLast());
        Show("LightPen", isOpen);
        Show("PaintPen", isOpen);
        Show("ExitPPT", isOpen);
        changeText();
    }

    private void handleLightPen()
    {
        (lightState, paintState) = (!lightState, false);
        Draw(lightState, 0);
    }

    private void handlePaintPen()
    {
        (lightState, paintState) = (false, !paintState);
        // Pen 1 is passed only when the paint pen goes on; the light pen and switching off pass 0.
        Draw(paintState, paintState ? 1 : 0);
    }

    private void Draw(bool isOn, int pen)
    {
        UIFunction.instance?.OpenOrCloseDrawline(isOn, pen, isOn);
        // The captions name what the next click does, so they follow each change of state.
        changeText();
    }

    private void changeText()
    {
        Panel.Find("PaintPen")!.Get<CanvasButton>()!.Text = paintState ? "关闭画笔" : "画笔";
        Panel.Find("LightPen")!.Get<CanvasButton>()!.Text = lightState ? "关闭光笔" : "光笔";
    }

    private void Show(string entry, bool isShown) => Panel.Find(entry)!.IsOn = isShown;

    /// <summary>
    /// The menu closes before the action runs, so an action that leaves the player doesn't find it
    /// open.
    /// </summary>
    private void Bind(string entry, Action action) => Panel.Find(entry)!.Get<CanvasButton>()!.OnClick.Add(() =>
    {
        OnClose();
        action();
    });
}
