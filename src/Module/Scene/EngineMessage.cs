using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A notice by name, on its way to whoever stands around the module.</summary>
public sealed class EngineMessage
{
    public string name { get; set; } = "";

    public JsonObject? data { get; set; }

    public Action<object?>? callBack { get; set; }
}

/// <summary>A command of the host, passed on into a scene with <see cref="SceneMessageCMD.ReactNativeMessage"/>.</summary>
public sealed record RnEngineMessage(SceneReactMessage MessageType, string Data);
