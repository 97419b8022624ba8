/*
 * Takes each notice through fixed steps: drop it if care mode forbids it, end care mode if it says
 * so, handle it here if its name is a known SceneInnerMessage, then raise Notified. Handling a
 * notice doesn't use it up, so listeners hear it too, after the module has acted.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Where every notice of the module ends: a few are handled here, the rest go to the in-process host.</summary>
public sealed partial class EngineMessageManager
{
    /// <summary>Hears every notice after the module itself.</summary>
    public event Action<EngineMessage>? Notified;

    public void SendMessageToRN(EngineMessage message)
    {
        bool isCareMode = CareMode.IsOn;
        if (isCareMode && message.name is "ClickModelLibBack" or "SetBgGray" or "SetBgBlack" or "SetBgWhite")
        {
            return;
        }

        // Written before the handling and the event, so whoever hears this notice already finds
        // care mode off.
        if (message.name == nameof(FrameWorkMessage.ExitGuanHuai))
        {
            CareMode.Keep(false);
        }

        Log.Info("send message success: " + message.name);
        // TryParse also accepts numbers: "0" would parse although no member is called that.
        // Comparing the name back lets only exact member names through.
        if (Enum.TryParse(message.name, out SceneInnerMessage name) && name.ToString() == message.name)
        {
            HandleInside(name, message);
        }

        Notified?.Invoke(message);
    }

    private void HandleInside(SceneInnerMessage name, EngineMessage message)
    {
        switch (name)
        {
            case SceneInnerMessage.JlClickShouYe:
                PressHome();
                break;
            case SceneInnerMessage.videoUrl:
                PlayVideo(message.data?["videoUrl"]?.ToString());
                break;
            case SceneInnerMessage.videoListPlay:
                PlayVideo(ChosenVideo(message.data));
                break;
            // Without a bookmark to load, title has no effect here and only reaches the listeners.
            case SceneInnerMessage.title when BookMarkManager.instance.IsLoadBookmark:
                Tick.StartRoutineInvoke(BookMarkManager.instance.startLoadBookMark(
                    static () => SendMessageToRn(SceneInnerMessage.LoadBookmarkCompleted, "")));
                break;
            case SceneInnerMessage.LoadAllComplete:
                OnLoadAllComplete?.Invoke();
                break;
        }
    }

    private void PressHome()
    {
        // With a real scene on top, the press goes into that scene, where its exit function may
        // act on it; over the base scene the older home handling takes it.
        SceneManagement stack = SceneManagement.instance;
        if (stack.getCurrentScene() is { } current && !stack.isNullScene(current))
        {
            SendRnMessageToScene(new RnEngineMessage(SceneReactMessage.JlClickShouYe, ""));
        }
        else
        {
            ClickOldHome();
        }
    }

    private static string? ChosenVideo(JsonObject? data)
    {
        try
        {
            // The list is turned to text and parsed, so it may come as JSON text or as an array.
            // With two entries, playIndex 1 gives the second address, while 2, -1 or a missing
            // index gives null, and PlayVideo then does nothing.
            return int.TryParse(data?["playIndex"]?.ToString(), out int at)
                && JsonNode.Parse(data["videoList"]?.ToString() ?? "") is JsonArray list && at >= 0 && at < list.Count
                ? list[at]?["video_url"]?.ToString()
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void PlayVideo(string? address)
    {
        if (!string.IsNullOrEmpty(address))
        {
            string unique = Kelto_DirFiles.WithTime(address);
            Log.Error("播放视频:" + unique);
            VideoSystem.Instance.PlayVideo(unique, "");
        }
    }
}
