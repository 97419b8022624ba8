using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What <see cref="SceneMessageCMD.SetAcu3DRightMenuState"/> tells: whether the body's systems take the place of the meridians.</summary>
/// <param name="state">Anatomy.</param>
/// <param name="initShow">Only the first look of a scene, not the user's choice.</param>
/// <param name="heightVale">How much lower than usual the systems begin in portrait.</param>
public sealed record AcuMenuState(bool state, bool initShow, int heightVale = 72)
{
    /// <summary>From a JSON object or its text; none from something else.</summary>
    public static AcuMenuState? Read(object? para) => (para as JsonNode ?? Json.Read(para as string)) is JsonObject data
        ? new AcuMenuState(data.TextOf("state").ToBool(), data.TextOf("initShow").ToBool(), data.NumberOf("heightVale"))
        : null;

    public string ToText() => new JsonObject { ["heightVale"] = heightVale, ["state"] = state, ["initShow"] = initShow }.ToJsonString();
}
