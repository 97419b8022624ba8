/*
 * Checks how idle time, power switches and the screen decide how often the program draws, and how
 * the settings file is read, replaced and kept. The drawing tests let time pass on an InputStage
 * and read the frame's values. The file tests write a text to the path of ComponentConfig, call
 * its methods and compare both the values in memory and what is left on disk.
 */
using Kelto.Engine;
using Xunit;

namespace Kelto.Module.Tests;

/// <summary>How often the program draws, and what the settings do to gestures.</summary>
public sealed class SettingsTests : IDisposable
{
    private readonly InputStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(false, 10, 3)]
    [InlineData(true, 3, 10)]
    public void Without_input_the_program_draws_seldom_until_the_next_touch(bool savesPower, float patience, int interval)
    {
        QualityManager.SetAppQuality(false, false, savesPower);
        // The wait stops 0.1 seconds short of the limit, where each frame is still drawn; the next
        // 0.2 seconds cross it. With power saving the limit falls from 10 to 3 seconds and the
        // interval grows from 3 to 10 frames.
        stage.Wait(patience - 0.1f);
        Assert.Equal(1, stage.World.Frame.DrawEvery);
        stage.Wait(0.2f);
        Assert.Equal(interval, stage.World.Frame.DrawEvery);
        stage.Mouse(InputKind.ButtonPressed);
        Assert.Equal(1, stage.World.Frame.DrawEvery);
    }

    [Fact]
    public void What_plays_by_itself_is_never_idle()
    {
        QualityManager.SetAppBusy();
        QualityManager.IsKeepBusy = true;
        // Eleven seconds are more than the 10 after which the program counts as idle, so only
        // IsKeepBusy can hold that off. The same wait without it must end in idleness.
        stage.Wait(11);
        Assert.False(QualityManager.IsAppIdel());
        QualityManager.IsKeepBusy = false;
        stage.Wait(11);
        Assert.True(QualityManager.IsAppIdel());
    }

    [Theory]
    [InlineData(60, false, PowerRunState.Normal, 40)]
    [InlineData(120, false, PowerRunState.Normal, 60)]
    [InlineData(60, false, PowerRunState.Performace, 60)]
    [InlineData(120, false, PowerRunState.Performace, 90)]
    [InlineData(60, true, PowerRunState.Normal, 30)]
    [InlineData(25, true, PowerRunState.Normal, 20)]
    public void The_frame_rate_follows_screen_and_switches(int screen, bool isProtected, PowerRunState state, int rate)
    {
        stage.World.Screen.Rate = screen;
        QualityManager.SetAppQuality(false, isProtected, false);
        // No frame runs between this call and the check, so the new rate has to be in force at
        // once.
        QualityManager.EnterRunState(state);
        Assert.Equal(rate, stage.World.Frame.TargetRate);
    }

    [Fact]
    public void The_settings_file_brings_its_speeds_to_the_gestures()
    {
        ComponentConfig.GetConfig();
        TouchController gestures = TouchController.instance;
        Assert.Equal((0.008f, 5, 0.5f), (gestures.ZoomSpeed, gestures.MouseZoomSpeed, gestures.RotationSpeed));

        // The call above has left a file behind, which is edited here as text. If the searched
        // text were missing, Replace would change nothing and the check for 8 would fail.
        string file = File.ReadAllText(ComponentConfig.filePath);
        File.WriteAllText(ComponentConfig.filePath, file.Replace("\"MouseZoomSpeed\":5", "\"MouseZoomSpeed\":8,\"qualityLevel\":1"));
        ComponentConfig.GetConfig();
        Assert.Equal((8, NewQualityLevel.Mid), (gestures.MouseZoomSpeed, ComponentConfig.qualityLevel));
    }

    [Fact]
    public void A_broken_settings_file_counts_as_missing_and_one_of_another_build_goes()
    {
        // The text breaks off in the middle. After GetConfig the file can be read again, so a
        // usable one has taken its place.
        File.WriteAllText(ComponentConfig.filePath, "{\"Version\":");
        ComponentConfig.GetConfig();
        Assert.NotNull(ComponentConfig.GetFyData(ComponentConfig.filePath));

        // The file is whole but names another version: it is deleted, and its 50 is not taken
        // over, so the speed stays at 5.
        File.WriteAllText(ComponentConfig.filePath, "{\"Version\":\"other\",\"MouseZoomSpeed\":50}");
        ComponentConfig.GetConfig();
        Assert.False(File.Exists(ComponentConfig.filePath));
        Assert.Equal(5, ComponentConfig.MouseZoomSpeed);
    }

    /// <summary>The user may have chosen a folder with things of their own.</summary>
    [Theory]
    [InlineData("{\"Version\":\"2.1\",\"mine\":true}")]
    [InlineData("mine")]
    public void A_settings_file_of_another_program_is_never_lost(string text)
    {
        File.WriteAllText(ComponentConfig.filePath, text);
        ComponentConfig.Restore();
        Assert.Equal(text, File.ReadAllText(ComponentConfig.filePath));

        // Restore has left the foreign text untouched. Writing the settings needs the path, so the
        // text is first put aside under the same name with ".broken" added.
        ComponentConfig.UpdateConfig();
        Assert.Equal(text, File.ReadAllText(ComponentConfig.filePath + ".broken"));
        ComponentConfig.MouseZoomSpeed = 8;
        ComponentConfig.UpdateConfig();
        // The value in memory is changed without saving, so the 8 found after Restore can only
        // come from the file.
        ComponentConfig.MouseZoomSpeed = 5;
        ComponentConfig.Restore();
        Assert.Equal(8, ComponentConfig.MouseZoomSpeed);
    }

    [Theory]
    [InlineData("False", false)]
    [InlineData("false", false)]
    [InlineData("no", true)]
    [InlineData("0", true)]
    public void Any_saved_text_but_false_is_on(string saved, bool isOn)
    {
        // The third entry decides isLowPower and the second isLowQuality. Only "false", in either
        // spelling, switches off, so "no" and "0" count as on.
        Set.rnSetQulity($"false,true,{saved}");
        Assert.Equal((isOn, true), (Set.isLowPower(), Set.isLowQuality()));
        // If this text were accepted, its second entry would switch isLowQuality off; that it
        // stays true shows that the whole text is ignored.
        Set.rnSetQulity("true,false"); // too few change nothing
        Assert.Equal((isOn, true), (Set.isLowPower(), Set.isLowQuality()));
    }
}
