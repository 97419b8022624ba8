/*
 * Opens the settings panels of a running program through the panel stack and works their controls
 * by calling click, value and end-of-edit members directly, without pointer input. Open posts the
 * push to the program and waits for the panel, then Part finds a control below it by its object's
 * name. The results are read from the saved settings, the scene light and the touch controller.
 */
using Kelto.Engine;
using Kelto.Module.PanelStack;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

public sealed class DesktopPanelTests : IDisposable
{
    private readonly RunningProgram program = new();
    private readonly PanelStack.UIManager panels = PanelStack.UIManager.Instance;

    public void Dispose() => program.Dispose();

    [Fact]
    public void The_settings_panel_saves_what_it_shows_and_goes_back()
    {
        Light light = new SceneObject("Directional Light").Add<Light>();
        SceneEvenrimentSetting.instance.SceneLight = light;
        Set panel = Open<Set>(UIPanelType.Set_PC);
        // Black is chosen before grey so that the next assertion can show that choosing one colour
        // switches the other off.
        Part<CanvasToggle>(panel, "BlackBtn").Clicked(default!);
        Part<CanvasToggle>(panel, "GrayBtn").Clicked(default!);
        Assert.Equal((false, true, false), (IsOn("BlackBtn"), IsOn("GrayBtn"), IsOn("WhiteBtn")));
        Part<CanvasToggle>(panel, "LowPower").Clicked(default!);
        Part<CanvasSlider>(panel, "Slider").Value = 7;
        Part<CanvasButton>(panel, "saveBtn").Clicked(default!);
        program.World.Frame.RunMany(3);
        Assert.Equal(("gray", "7", true), (Saved("EngineColor"), Saved("EngineLight"), Set.isLowPower()));
        Assert.Equal(0.9f, light.Colour.R, 3);
        Part<CanvasButton>(panel, "BackBtn").Clicked(default!);
        Assert.Equal(0, panels.Count);

        bool IsOn(string name) => Part<CanvasToggle>(panel, name).Value;
        string Saved(string key) => program.World.Settings.GetText(key);
    }

    [Fact]
    public void The_touch_panel_changes_speeds_at_once()
    {
        TouchControlParamChange panel = Open<TouchControlParamChange>(UIPanelType.TouchControlPanel);
        CanvasInput field = Part<CanvasInput>(panel, "Param4");
        Assert.Equal("9.5", field.Text);
        field.OnEnded.Call("12");
        // This text is no number, so the 12 entered just before must stay.
        field.OnEnded.Call("fast");
        Assert.Equal(12, TouchController.instance.rotateTouchSpeedY);
    }

    /// <summary>
    /// Controls that are switched off are searched too. First throws if no part has the name, so a
    /// renamed control fails the test here.
    /// </summary>
    private static T Part<T>(Component panel, string name)
        where T : Component => panel.Object.AllBelow<T>(alsoOff: true).First(part => part.Object.Name == name);

    private T Open<T>(string type)
        where T : PanelStack.BasePanel
    {
        // The stack must be empty before this call: with a panel already on it, the count would
        // not be 1 after the push, or the wait would end too early.
        program.Post(() => panels.PushPanel(type));
        program.Until(() => panels.Count == 1, type);
        return Assert.IsType<T>(panels.Top);
    }
}
