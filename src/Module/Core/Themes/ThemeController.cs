using Kelto.Engine;
using Kelto.Ui;

namespace Kelto.Module;

/// <summary>Holds the six themes and repaints what is themed when another one is chosen.</summary>
public sealed class ThemeController : Component
{
    private static readonly ThemeType[] order =
    [
        ThemeType.BlackH, ThemeType.BlackV, ThemeType.GreyH, ThemeType.GreyV, ThemeType.WhiteH, ThemeType.WhiteV,
    ];

    /// <summary>None when the scene has no controller.</summary>
    public static ThemeController? instance => ScenePlaced.FindQuietly<ThemeController>();

    public List<ThemeConfig> themeConfigs { get; private set; } = [];

    public ThemeConfig runTimeThemeConfig { get; private set; } = null!;

    /// <summary>The themed elements that are switched on.</summary>
    public List<ThemeInitSprite> currentUis { get; } = [];

    public string? RemoveName { get; private set; }

    public bool isRemove { get; private set; }

    /// <summary>Chooses a theme by name, such as "WhiteV"; another name keeps the one in use.</summary>
    public void SetThemeData(string type)
    {
        int at = Array.FindIndex(order, known => known.ToString() == type);
        runTimeThemeConfig = at >= 0 ? themeConfigs[at] : runTimeThemeConfig;
        foreach (ThemeInitSprite element in currentUis.ToArray())
        {
            element.RefreshColor();
        }

        SceneManagement scenes = SceneManagement.instance;
        if (scenes.getCurrentScene() is { } scene && !scenes.isNullScene(scene))
        {
            scenes.ChangeBackground(type);
        }

        Kelto_DirFiles.ReleaseInvoke();
    }

    public Colour SetThemeSprite(ColorType slot) =>
        Enum.IsDefined(slot) ? runTimeThemeConfig.slots[(int)slot] : Colour.Clear;

    public Colour SetThemeSprite(int index) => runTimeThemeConfig.colorList[index];

    /// <summary>Shows the ground that the user has chosen.</summary>
    public void SetCustomThemConfig() => SceneEvenrimentSetting.instance.SetBgColor(Set.GetUserSettingColor());

    public void SetCustomThemConfig(bool active, ThemeType custom) =>
        SceneEvenrimentSetting.instance.SetBgColor(active ? custom : Set.GetUserSettingColor());

    public void RemoveImage(string name)
    {
        RemoveName = name;
        isRemove = true;
    }

    protected override void Created()
    {
        string folder = World.Folders.InPackage("ThemeConfig");
        themeConfigs = [.. order.Select(type => ThemeConfig.Read(type, Path.Combine(folder, type + ".json")))];
        runTimeThemeConfig = themeConfigs[0];
        Palette.Current.Ground = "black";
    }
}
