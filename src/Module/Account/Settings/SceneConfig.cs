using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// What the settings of model scenes hold while they are edited. Colour and light live on the server, the rest on
/// this device.
/// </summary>
public sealed class SceneConfig
{
    public static readonly string[] Colours = ["black", "gray", "white"];
    private const int UsualLight = 5;
    private const int LightStep = 5;

    public string EngineColor { get; set; } = "black";

    /// <summary>A level from 1 to 10.</summary>
    public int EngineLight { get; set; } = UsualLight;

    public int ColourIndex => Math.Max(Array.IndexOf(Colours, EngineColor), 0);

    /// <summary>The slider counts in steps of five levels.</summary>
    public double LightSteps
    {
        get => EngineLight / (double)LightStep;
        set => EngineLight = (int)Math.Round(value * LightStep);
    }

    private static int SavedLight =>
        World.Current.Settings.GetText("EngineLight", UsualLight.ToString(CultureInfo.InvariantCulture)).ToInt32();

    /// <summary>What this device has, which holds until the server answers, and also if it doesn't.</summary>
    public static SceneConfig Saved() =>
        new() { EngineColor = World.Current.Settings.GetText("EngineColor", Colours[0]), EngineLight = SavedLight };

    /// <summary>Takes colour and light from the server; without a record they stay as they are. False without an answer.</summary>
    public async Task<bool> Load()
    {
        JsonNode? answer = (await HttpHelper.HTTPJsonGet(Api.BaseUrlJiePou + NetInterface.getmbconfig)).Read();
        if (answer.TextOf("code") != "0")
        {
            kelto_log.error_log("服务器开小差了");
            return false;
        }

        if (answer.In("mbConfig").In("configParams") is JsonObject saved)
        {
            EngineColor = saved.TextOf("engineColor") is { Length: > 0 } colour ? colour : EngineColor;
            EngineLight = double.TryParse(saved.TextOf("engineLight"), CultureInfo.InvariantCulture, out double light)
                ? (int)light : EngineLight;
        }

        return true;
    }

    /// <summary>None when the server took them, else why not.</summary>
    public async Task<string?> Save()
    {
        var values = new JsonObject
        {
            ["engineColor"] = Colours[ColourIndex],
            ["engineLight"] = EngineLight.ToString(CultureInfo.InvariantCulture),
        };
        var body = new JsonObject { ["configParams"] = values.ToJsonString(), ["business"] = NetInterface.business };
        JsonAnswer answer = await HttpHelper.HTTPJsonPost(Api.BaseUrlJiePou + NetInterface.addOrUpdate, body.ToJsonString());
        if (answer.Read().TextOf("code") == "0")
        {
            World.Current.Settings.Set("EngineColor", Colours[ColourIndex]);
            ApplyLight();
            return null;
        }

        return answer.Refusal();
    }

    /// <summary>A light that was never touched stays the program's own.</summary>
    private void ApplyLight()
    {
        Settings saved = World.Current.Settings;
        if (EngineLight != SavedLight)
        {
            saved.Set("EngineLight", EngineLight.ToString(CultureInfo.InvariantCulture));
            ScenePlaced.Find<SceneEvenrimentSetting>()?.SetLightColor(EngineLight);
        }
    }
}
