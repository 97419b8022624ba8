/*
 * Turns enum names and texts into an EngineMessage and passes it to the funnel on the shared
 * Instance. The overloads differ only in how they form the name and the data; each logs the name
 * before sending.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The ways to send a notice; all end in the funnel. Logs tell the name only, as data may be private.</summary>
public sealed partial class EngineMessageManager
{
    public static void SendMessageToRn(SceneInnerMessage name, string text) => Send(name.ToString(), ValueOf(text));

    public static void SendMessageToRn(SceneInnerMessage name, JsonObject? data) => Send(name.ToString(), data);

    public static void SendMessageToRn(FrameWorkMessage name, string text) => Send(name.ToString(), ValueOf(text));

    public static void SendMessageToRn(FrameWorkMessage name, JsonObject? data) => Send(name.ToString(), data);

    public static void SendMessageToRn(BuryKey key) => SendMessageToRn(key.ToString());

    public static void SendMessageToRn(string key)
    {
        kelto_log.kelto_write_log("send message point key: type:" + key);
        SendMessageToRN(key, null, "");
    }

    /// <summary>
    /// The log text isn't part of the data; it only shows up in the log if the callback is invoked.
    /// </summary>
    public static void SendMessageToRN(string name, JsonObject? data, string log) =>
        Instance.SendMessageToRN(new EngineMessage
        {
            name = name, data = data, callBack = _ => kelto_log.kelto_write_log("message : " + log),
        });

    public static void SendMessageToRN(SceneInnerMessage name, JsonObject? data, string log) =>
        SendMessageToRN(name.ToString(), data, log);

    /// <summary>
    /// The title notice also starts a waiting bookmark load in the funnel.
    /// </summary>
    public static void ColseLoadingByRN() => SendMessageToRn(SceneInnerMessage.title, "");

    /// <summary>
    /// Gives plain text the shape of an object: "abc" becomes {"value":"abc"}, and an empty text
    /// still sends an object, not null.
    /// </summary>
    private static JsonObject ValueOf(string text) => new() { ["value"] = text };

    private static void Send(string name, JsonObject? data)
    {
        kelto_log.kelto_write_log("send message : type:" + name);
        SendMessageToRN(name, data, name);
    }
}
