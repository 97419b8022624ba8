/*
 * Ties the colour buttons and the light slider to a SceneConfig. Join makes the controls write
 * into the config, and Show copies the config back into them. The handlers hold on to the config
 * given to Join, so a page that swaps its config has to call Join again before Show.
 */
using System.Globalization;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The controls for colour and light, which two pages share.</summary>
internal sealed class ColourAndLight(UiComponent colours, UiComponent light)
{
    private UiSlider Slider => (UiSlider)light.GetChild("slider")!;

    public void Join(SceneConfig config)
    {
        for (int i = 0; i < SceneConfig.Colours.Length; i++)
        {
            string colour = SceneConfig.Colours[i];
            colours.On(colour, () =>
            {
                config.EngineColor = colour;
                Show(config);
            });
        }

        Slider.OnChanged.Set(() =>
        {
            // A slider let go at 1.25 gives 6.25, which rounds to level 6 and reads back as 1.2.
            config.LightSteps = Slider.Value;
            Slider.Value = config.LightSteps; // it stands on whole levels, as they are saved
            ShowNumber();
        });
    }

    public void Show(SceneConfig config)
    {
        for (int i = 0; i < SceneConfig.Colours.Length; i++)
        {
            ((UiButton)colours.GetChild(SceneConfig.Colours[i])!).IsSelected = i == config.ColourIndex;
        }

        Slider.Value = config.LightSteps;
        ShowNumber();
    }

    /// <summary>In hundredths of full light.</summary>
    private void ShowNumber() =>
        light.Write("value", (100 * Slider.Value / Slider.Max).ToString("0", CultureInfo.InvariantCulture));
}
