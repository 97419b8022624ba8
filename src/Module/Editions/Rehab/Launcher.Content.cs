/*
 * Routes catalogue entries to a chapter scene, a content module or a video. GotoChapterScene sorts
 * by menuType, GotoViewScene adds the login check and the history, and GotoView chooses between
 * video and content. Modules are opened by their id in Content.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>From an entry of a catalogue to its content.</summary>
public static partial class Launcher
{
    public static void GotoChapterScene(JsonNode? data)
    {
        switch (data.TextOf("menuType"))
        {
            // The guarded case has to precede the plain one: a "btn" named 触发点 opens QUYU0000
            // directly, another "btn" opens a chapter. Other menu types do nothing.
            case "btn" when data.TextOf("fy_name") == "触发点":
                Content("QUYU0000");
                break;
            case "btn":
                SceneManagement.Open(new ChapterScene { BaseData = data }, AddScentType.Overlay);
                break;
            case "view":
                GotoViewScene(data);
                break;
        }
    }

    /// <summary>A guest has to log in first.</summary>
    public static void GotoViewScene(JsonNode? item)
    {
        // Passes itself as the follow-up, so the login check runs again with the same item.
        if (!MakesureLogin(() => GotoViewScene(item)))
        {
            return;
        }

        if (item.In("content") is { } content)
        {
            HistorySystem.Record(content);
            GotoView(content.TextOf("app_id_new"), "");
        }
        else
        {
            kelto_log.error_log("The entry's content can't be read.");
        }
    }

    /// <summary>
    /// Reads the id from the entry itself, not from a content node, and records no history.
    /// </summary>
    public static void GotoUsedScene(JsonNode? item) => GotoView(item.TextOf("app_id_new"), "");

    public static void GotoView(string appId, string videoUrl)
    {
        if (string.IsNullOrEmpty(videoUrl))
        {
            Content(appId);
            return;
        }

        Log.Info("播放视频：" + videoUrl);
        VideoSystem.Instance.PlayVideo(videoUrl, "");
    }

    /// <summary>The member's notes; guests have none, and are asked to log in.</summary>
    public static void Notes()
    {
        // The sense is the reverse of MakesureLogin: here false lets the user through.
        if (!CommonWeChatLoginFguiScene.MakeSureLoginState(false))
        {
            Content("BookMark");
        }
    }

    private static void Content(string appId) =>
        EngineMessageManager.Instance.changeSubmodel(appId, AddScentType.Overlay, PPTRkeyMode.CopyPTT);
}
