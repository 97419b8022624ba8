/*
 * Lets the user edit the colour, light and device switches of the model scenes.
 * SceneSettingFunciton holds the edited state in newConfig and Chosen, and SceneSettingFgui writes
 * each change of a control into it. The page first shows what the device has saved, then fills its
 * controls again after the request to the server. Leaving by confirm hands SceneConfig.Save and
 * Keep to FormWait; until then edits live only in memory.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The settings of the model scenes.</summary>
public sealed class SceneSettingScene() : BaseFguiKeltoScene("SceneSettingScene")
{
    public static void Build() => EngineMessageManager.Instance.OpenScene(new SceneSettingScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new SceneSettingFunciton(this);
}

public sealed class SceneSettingFunciton(BaseKeltoScene scene)
    : PageFunction(scene, PortraitPage.FormOf("SceneSetting"), "SceneSettingView", FunctionID.SceneSetting)
{
    /// <summary>The switches of this device: the key of each and the child that shows it.</summary>
    internal static readonly Dictionary<string, string> Switches = new()
    {
        ["LowPower"] = "saveElectricity",
        ["LowMemory"] = "lowMemory",
        ["PrintLog"] = "log",
        ["LandscapeScreen"] = "LandscapeScreen",
    };

    public SceneConfig newConfig { get; private set; } = SceneConfig.Saved();

    /// <summary>Which switches are on now.</summary>
    public Dictionary<string, bool> Chosen { get; private set; } = Switches.Keys.ToDictionary(key => key, Saved);

    public Task RequestUserInfo() => newConfig.Load();

    /// <summary>Fills in what a new device has; nothing is saved.</summary>
    public void Reset()
    {
        // This is a new object, so controls joined to the old one would go on writing there; the
        // page calls InitData right after to join them anew.
        newConfig = new SceneConfig();
        Chosen = Switches.Keys.ToDictionary(key => key, _ => false);
    }

    public void SaveConfig() => FormWait.Send("settings", newConfig.Save, Keep, SessionEnd.TellAny);

    private void Keep()
    {
        // Written as the words that Saved compares with, so a switch reads back the same when the
        // page is next opened.
        foreach ((string key, bool isOn) in Chosen)
        {
            World.Current.Settings.Set(key, isOn ? "true" : "false");
        }

        QualityManager.SetAppQuality(Chosen["LowMemory"], false, Chosen["LowPower"]);
        PortraitPage.Leave(this);
        HttpTool.ToastMsg("设置成功!");
    }

    private static bool Saved(string key) =>
        World.Current.Settings.GetText(key).Equals("true", StringComparison.OrdinalIgnoreCase);
}

[CustomGComponent("SceneSetting", "SceneSettingView")]
[CustomGComponent("GuanHuai_SceneSetting", "SceneSettingView")]
public sealed class SceneSettingFgui : GPanel<SceneSettingFunciton>
{
    [BindingPath]
    private readonly UiComponent colorChoose = null!;

    [BindingPath]
    private readonly UiComponent light = null!;

    private ColourAndLight shared = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        shared = new ColourAndLight(colorChoose, light);
        On("back", BindingFunction.GoBack);
        On("reset", () =>
        {
            BindingFunction.Reset();
            InitData();
        });
        On("confirm", BindingFunction.SaveConfig);
        foreach ((string key, string child) in SceneSettingFunciton.Switches)
        {
            var button = (UiButton)GetChild(child)!;
            // Chosen is looked up at the time of the change, so the handler also reaches the
            // dictionary that Reset puts in place.
            button.OnChanged.Set(() => BindingFunction.Chosen[key] = button.IsSelected);
        }

        // This switch has no effect yet, as on every device.
        var protection = (UiButton)GetChild("performanceProtection")!;
        // Whatever the user does, the switch falls back to off.
        protection.OnChanged.Set(() => protection.IsSelected = false);
        InitData();
        Guard.Follow(this, Load());
    }

    private async Task Load()
    {
        await BindingFunction.RequestUserInfo();
        // The page may have been closed during the wait, and its children must not be touched
        // then.
        if (!IsDisposed)
        {
            InitData();
        }
    }

    private void InitData()
    {
        // Join comes first so that the handlers point at the current newConfig before its values
        // are shown.
        shared.Join(BindingFunction.newConfig);
        shared.Show(BindingFunction.newConfig);
        foreach ((string key, string child) in SceneSettingFunciton.Switches)
        {
            ((UiButton)GetChild(child)!).IsSelected = BindingFunction.Chosen[key];
        }
    }
}
