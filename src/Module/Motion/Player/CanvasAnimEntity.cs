/*
 * Finds the parts of the motion player by name in the scene and offers them to AnimPanel, which
 * decides what they do. Created runs the lookups and leaves the group buttons off; AnimPanel then
 * sets texts and handlers and turns on the buttons its motion needs. Playing and dragging are
 * passed out as callbacks, so no motion is controlled from here. While switched on, the player
 * also listens for the return home and hides itself.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What stands on the player of a motion.</summary>
public sealed class CanvasAnimEntity : Component
{
    /// <summary>
    /// Numbers of the label texts that Label fetches from MultiLanguageSystem.
    /// </summary>
    private const int RangeText = 104;
    private const int JointText = 105;

    private CanvasText textGuanjie = null!;
    private CanvasText textRange = null!;
    private CanvasText textDynamicNum = null!;
    private CanvasText textDynamicUnit = null!;
    private CanvasButton play = null!;
    private CanvasButton pause = null!;

    public SceneObject BottomUI { get; private set; } = null!;

    /// <summary>The column of the groups of muscles.</summary>
    public SceneObject Dyes { get; private set; } = null!;

    /// <summary>Those of prime movers, synergists and antagonists.</summary>
    public JRAnimBtnElement[] jrAnimBtnElements { get; private set; } = [];

    /// <summary>Those of lengthening, shortening and stabilising muscles.</summary>
    public JRAnimBtnElement[] YogaAnimBtnElements { get; private set; } = [];

    public CanvasSlider animslider { get; private set; } = null!;

    /// <summary>Landscape only; in portrait the bar at the top has it.</summary>
    public CanvasButton? BackBtn { get; private set; }

    public void Hide() => SetUiState(false);

    public void SetUiState(bool isShow) => Object.IsOn = isShow;

    /// <summary>Only the user's hand counts as a drag.</summary>
    public void SetAnimSliderHandler(Action pointUpHandler, Action draghandler)
    {
        Listeners<CanvasPointer> released = animslider.Object.GetOrAdd<CanvasTrigger>().On(TriggerKind.Released);
        // Both listener lists are emptied first, so a second call replaces the handlers instead of
        // adding to them. This also drops listeners that others have added to the slider's change
        // or release.
        animslider.OnChanged.Clear();
        animslider.OnChanged.Add(_ => draghandler());
        released.Clear();
        released.Add(_ => pointUpHandler());
    }

    public void SetPlayPauseHandler(Action playHandler, Action pauseHandler)
    {
        play.OnClick.Set(playHandler);
        pause.OnClick.Set(pauseHandler);
    }

    /// <summary>True shows the button that plays.</summary>
    public void SetPlayOrPause(bool isPlay)
    {
        play.Object.IsOn = isPlay;
        pause.Object.IsOn = !isPlay;
    }

    public void SetRangeText(string guanjie, string Range)
    {
        Label(textGuanjie, JointText, guanjie);
        Label(textRange, RangeText, Range);
    }

    public void SetRangeTextDynamic(string DynamicUnit, string DynamicNum) =>
        (textDynamicUnit.Text, textDynamicNum.Text) = (DynamicUnit, DynamicNum);

    protected override void Created()
    {
        // BottomUI and Dyes come first because GrowOnNarrowScreen and Groups read Dyes. Apart from
        // BackBtn, the parts looked up here are required; a missing one fails in this method.
        BottomUI = Object.Find("BottomUI")!;
        Dyes = Object.Find("Dyes")!;
        GrowOnNarrowScreen();
        play = Object.Find("BottomUI/Play")!.Get<CanvasButton>()!;
        pause = Object.Find("BottomUI/Pause")!.Get<CanvasButton>()!;
        animslider = Object.Find("BottomUI/Slider")!.Get<CanvasSlider>()!;
        BackBtn = Object.Find("BackBtn")?.Get<CanvasButton>();
        (textGuanjie, textRange, textDynamicUnit, textDynamicNum) = (Text("Joint"), Text("Range"), Text("Unit"), Text("Value"));
        // The order is a contract with AnimPanel.ButtonOf: DyeId 4, 5 and 6 lead to elements 0, 1
        // and 2 here, and 1, 2 and 3 to those of the next array. Reordering the names would attach
        // groups to the wrong buttons.
        jrAnimBtnElements = Groups("Mover", "Helper", "Opponent");
        YogaAnimBtnElements = Groups("Longer", "Shorter", "Steady");
    }

    /// <summary>
    /// Removed again in SwitchedOff, so a player that is off isn't called or kept in memory by the
    /// event.
    /// </summary>
    protected override void SwitchedOn() => SystemManager.OnHomeBack += Hide;

    protected override void SwitchedOff() => SystemManager.OnHomeBack -= Hide;

    private static void Label(CanvasText text, int label, string value)
    {
        // A blank value hides the whole text, so no label stands there with nothing behind its
        // colon.
        text.Object.IsOn = !string.IsNullOrWhiteSpace(value);
        text.Text = $"{MultiLanguageSystem.Instance.GetTxtContent(label)}：{UiPackage.Say("Panels", value)}";
    }

    /// <summary>As packaged tools do, which stand below.</summary>
    private void GrowOnNarrowScreen()
    {
        if (!UIManager.IsHorizontal && Dyes.Get<CanvasRect>() is { } column)
        {
            float scale = PublicTools.GetFguiResScale();
            // The offset grows with the size: at a scale of 1.5, an offset of 20 becomes 30, which
            // keeps the proportions to the anchor. Landscape, or a column without a CanvasRect,
            // stays as laid out.
            column.AnchoredPosition *= scale;
            column.Place.LocalScale = new Vector3(scale, scale, 1);
        }
    }

    /// <summary>They are off until a motion has such a group.</summary>
    private JRAnimBtnElement[] Groups(params string[] names)
    {
        JRAnimBtnElement[] buttons = [.. names.Select(name => Dyes.Find(name)!.GetOrAdd<JRAnimBtnElement>())];
        Array.ForEach(buttons, button => button.Object.IsOn = false);
        return buttons;
    }

    private CanvasText Text(string name) => Object.Find(name)!.Get<CanvasText>()!;
}
