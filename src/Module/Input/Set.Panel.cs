/*
 * Ties the controls of the settings panel to the values in Kept that the rest of Set works with.
 * Created finds the controls, fills them from the saved settings and only then adds the handlers.
 * A handler changes no more than Kept or other controls; the save button runs SetExcute, which
 * stores and applies the values, and the reset button fills the controls anew. The screen mode
 * stands apart: it is read from ComponentConfig on entering and compared with it on saving.
 */
using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The panel itself. What it shows takes effect when it is saved.</summary>
public sealed partial class Set
{
    /// <summary>
    /// Keyed by the colour word that defultColor holds, not by the name of the button, so
    /// ShowGround can compare the two.
    /// </summary>
    private readonly Dictionary<string, CanvasToggle> grounds = [];
    private CanvasSlider Slider = null!;
    private CanvasSlider TouchZoomSlider = null!;
    private CanvasToggle FullScreenToggle = null!;
    private CanvasToggle WindowScreenToggle = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        // Needed here because InitLocalUIState leaves the two screen toggles alone.
        RefrashScreenMode();
        BackLastPageEvent = () => PanelStack.UIManager.Instance.PopPanel();
    }

    protected override void Created()
    {
        grounds["white"] = Part<CanvasToggle>("WhiteBtn");
        grounds["gray"] = Part<CanvasToggle>("GrayBtn");
        grounds["black"] = Part<CanvasToggle>("BlackBtn");
        Slider = Part<CanvasSlider>("Slider");
        TouchZoomSlider = Part<CanvasSlider>("TouchZoomSlider");
        FullScreenToggle = Part<CanvasToggle>("FullScreenToggle");
        WindowScreenToggle = Part<CanvasToggle>("WindowScreenToggle");
        (Slider.Min, Slider.Max, Slider.IsWhole) = (1, 10, true);
        (TouchZoomSlider.Min, TouchZoomSlider.Max) = (0.001f, 0.03f);
        InitLocalUIState();
        initBtnClick();
    }

    /// <summary>Shows what is saved.</summary>
    private void InitLocalUIState()
    {
        // A setting that was never saved keeps its present value, at first "black", "5" and
        // "0.01".
        defultColor = Saved.GetText("EngineColor", defultColor);
        defultLight = Saved.GetText("EngineLight", defultLight);
        defultTouchZoomSpeed = Saved.GetText("defultTouchZoomSpeed", defultTouchZoomSpeed);
        Slider.SetSilently(defultLight.ToFloat());
        TouchZoomSlider.SetSilently(defultTouchZoomSpeed.ToFloat());
        ShowGround();
        (Kept.LowPower, Kept.LowQuality) = (isLowPower(), isLowQuality());
        (Kept.LowMemory, Kept.PrintLog) = (isLowMemory(), isPrintLog());
        setLevel();
    }

    /// <summary>Shows the saved switches.</summary>
    private void setLevel()
    {
        // Each key names both the saved setting and the toggle in the panel, so the two must stay
        // alike.
        foreach (string key in (string[])["LowPower", "LowQuality", "LowMemory", "PrintLog"])
        {
            Part<CanvasToggle>(key).SetSilently(IsSavedOn(key));
        }
    }

    private void initBtnClick()
    {
        foreach ((string colour, CanvasToggle ground) in grounds)
        {
            ground.OnChanged.Add(_ =>
            {
                defultColor = colour;
                // The toggle's own new value is ignored: if a click switches off the ground
                // already chosen, this puts it on again.
                ShowGround();
            });
        }

        Part<CanvasToggle>("LowPower").OnChanged.Add(isOn => Kept.LowPower = isOn);
        Part<CanvasToggle>("LowQuality").OnChanged.Add(isOn => Kept.LowQuality = isOn);
        Part<CanvasToggle>("LowMemory").OnChanged.Add(isOn => Kept.LowMemory = isOn);
        Part<CanvasToggle>("PrintLog").OnChanged.Add(isOn => Kept.PrintLog = isOn);
        Slider.OnChanged.Add(value => defultLight = value.ToString(CultureInfo.InvariantCulture));
        // ApplyPinchSpeed parses this text with the invariant culture; a decimal comma, as in
        // "0,015", would be read there as 15.
        TouchZoomSlider.OnChanged.Add(value => defultTouchZoomSpeed = value.ToString(CultureInfo.InvariantCulture));
        // Set silently, so that these two handlers do not keep calling each other.
        FullScreenToggle.OnChanged.Add(isOn => WindowScreenToggle.SetSilently(!isOn));
        WindowScreenToggle.OnChanged.Add(isOn => FullScreenToggle.SetSilently(!isOn));
        Part<CanvasButton>("saveBtn").OnClick.Add(SetExcute);
        Part<CanvasButton>("resetBtn").OnClick.Add(InitLocalUIState);
        Part<CanvasButton>("BackBtn").OnClick.Add(BackLastPage);
    }

    private void ShowGround()
    {
        foreach ((string colour, CanvasToggle ground) in grounds)
        {
            ground.SetSilently(colour == defultColor);
        }
    }

    private void RefrashScreenMode()
    {
        FullScreenToggle.SetSilently(ComponentConfig.FullScreen);
        WindowScreenToggle.SetSilently(!ComponentConfig.FullScreen);
    }

    private void SaveScreenMode()
    {
        if (FullScreenToggle.Value != ComponentConfig.FullScreen)
        {
            ComponentConfig.FullScreen = FullScreenToggle.Value;
            ComponentConfig.UpdateConfig();
            ResolutionSetting.SetResolutionWithCongfig();
        }

        // Reached on every save, even with the mode unchanged, and before SetExcute stores the
        // other settings.
        PanelStack.UIManager.Instance.OnPanelExit?.Invoke(this);
    }

    /// <summary>
    /// Throws when no such part exists; of several with one name the first counts.
    /// </summary>
    private T Part<T>(string name)
        where T : Component => Object.AllBelow<T>(alsoOff: true).First(part => part.Object.Name == name);
}
