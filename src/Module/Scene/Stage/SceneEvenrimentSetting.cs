/*
 * Sets a camera's background together with the matching theme and palette, and the brightness of
 * one light. Three fixed grounds tie a saved name to a colour and two theme types. The SetBg
 * methods for a named colour store that name and then do what the ApplyBg methods do; the
 * SetCamera methods stop at the camera and leave theme and palette alone. All of them end in
 * Paint, which uses up the camera given to SetSubCamera, so that call must come just before the
 * change it is meant for.
 */
using Kelto.Engine;
using Kelto.Ui;

namespace Kelto.Module;

/// <summary>The look of the 3D view: the ground's colour, with the theme that goes with it, and the light.</summary>
public sealed class SceneEvenrimentSetting : Component
{
    private const string SavedColour = "EngineColor";
    private const int LightLevels = 10;

    private static readonly Ground black = new("black", Colour.FromBytes(26, 26, 26), ThemeType.BlackH, ThemeType.BlackV);
    private static readonly Ground grey = new("gray", Colour.FromBytes(50, 50, 50), ThemeType.GreyH, ThemeType.GreyV);
    private static readonly Ground white = new("white", Colour.White, ThemeType.WhiteH, ThemeType.WhiteV);

    private Camera? _viewCamera;

    public static SceneEvenrimentSetting instance => ScenePlaced.Of<SceneEvenrimentSetting>();

    public Light? SceneLight { get; set; }

    /// <summary>The light of level 1; level 10 is full light.</summary>
    public float LightBaseValue { get; set; } = 0.7f;

    public Camera? MainCamera { get; set; }

    public void SetBgBlack() => Save(black);

    public void SetBgGray() => Save(grey);

    public void SetBgWhite() => Save(white);

    public void ApplyBgBlack() => Apply(black);

    public void ApplyBgGray() => Apply(grey);

    public void ApplyBgWhite() => Apply(white);

    /// <summary>Applies without saving; the present orientation chooses between the two forms of a theme.</summary>
    public void SetBgColor(ThemeType theme)
    {
        // Either form of a theme finds its ground, and Apply then picks the form anew from the
        // orientation. A theme of no ground changes nothing.
        foreach (Ground ground in (Ground[])[black, grey, white])
        {
            if (theme == ground.Landscape || theme == ground.Portrait)
            {
                Apply(ground);
            }
        }
    }

    public void SetCameraBlack() => Paint(black.Colour);

    public void SetCameraGray() => Paint(grey.Colour);

    public void SetCameraWhite() => Paint(white.Colour);

    public void SetBackGroundColor(float r, float g, float b, float a) => Paint(new Colour(r, g, b, a));

    /// <summary>The next change of colour goes to this camera alone.</summary>
    public void SetSubCamera(Camera? camera) => _viewCamera = camera;

    /// <summary>Levels from 1 to 10 in equal steps.</summary>
    public void SetLightColor(int index)
    {
        index = Math.Clamp(index, 1, LightLevels);
        // With a base of 0.7 a step is 0.3 / 9, so level 1 gives 0.7, level 4 gives 0.8 and level
        // 10 gives 1. An index of 0 counts as 1, and 15 as 10.
        float value = LightBaseValue + ((1 - LightBaseValue) / (LightLevels - 1) * (index - 1));
        kelto_log.kelto_write_log($"set light value:{index} ---- {value}");
        if (SceneLight.Alive() is { } light)
        {
            light.Colour = new Colour(value, value, value);
        }
    }

    protected override void Created()
    {
        // Keeps a light or camera that was set beforehand and looks one up otherwise.
        SceneLight ??= World.Objects.Find("Directional Light")?.Get<Light>();
        MainCamera ??= Camera.Main;
    }

    private void Save(Ground ground)
    {
        World.Settings.Set(SavedColour, ground.Saved);
        Apply(ground);
    }

    private void Apply(Ground ground)
    {
        Paint(ground.Colour);
        // The palette spells this ground "grey" while the settings store "gray", so the name is
        // translated here and the stored one stays readable.
        Palette.Current.Ground = ground.Saved == "gray" ? "grey" : ground.Saved;
        ThemeType theme = UIManager.IsHorizontal ? ground.Landscape : ground.Portrait;
        ThemeController.instance?.SetThemeData(theme.ToString());
    }

    private void Paint(Colour colour)
    {
        // A living sub camera wins; otherwise the main camera is used, looked up again if the
        // known one is gone.
        Camera? camera = _viewCamera.Alive() ?? (MainCamera = MainCamera.Alive() ?? Camera.Main);
        _viewCamera = null;
        if (camera is not null)
        {
            camera.Ground = colour;
        }
    }

    private sealed record Ground(string Saved, Colour Colour, ThemeType Landscape, ThemeType Portrait);
}
