using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What <see cref="SceneMessageCMD.SetAcu3DRightMenuState"/> tells: whether the body's systems take the place of the meridians.</summary>
/// <param name="state">Anatomy.</param>
/// <param name="initShow">Only the first look of a scene, not the user's choice.</param>
public sealed record AcuMenuState(bool state, bool initShow)
{
    private const int TopOfSystems = 72;

    /// <summary>From a JSON object or its text; none from something else.</summary>
    public static AcuMenuState? Read(object? para) => (para as JsonNode ?? Json.Read(para as string)) is JsonObject data
        ? new AcuMenuState(IsTrue(data, "state"), IsTrue(data, "initShow"))
        : null;

    private static bool IsTrue(JsonObject data, string name) => data.TextOf(name).Equals("true", StringComparison.OrdinalIgnoreCase);

    public string ToText() => new JsonObject { ["heightVale"] = TopOfSystems, ["state"] = state, ["initShow"] = initShow }.ToJsonString();
}
