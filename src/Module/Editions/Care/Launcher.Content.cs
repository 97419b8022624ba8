using System.Text.Json.Nodes;

namespace Kelto.Module.GuanHuai;

/// <summary>From an entry of the home or of a chapter to its content.</summary>
public static partial class Launcher
{
    public static void GotoChapterScene(JsonNode? node)
    {
        if (node.TextOf("menuType") == "view")
        {
            GotoViewScene(node);
        }
        else
        {
            Module.Launcher.GotoChapterScene(node);
        }
    }

    public static void GotoViewScene(JsonNode? node)
    {
        HistorySystem.Record(node);
        GotoView("", node.TextOf("app_id_new"), "");
    }

    public static void GotoUsedScene(JsonNode? node) => GotoViewScene(node);

    /// <summary>Plays the film if there is one, else opens the content.</summary>
    public static void GotoView(string title, string appId, string videoUrl)
    {
        kelto_log.kelto_write_log($"{title} {appId}");
        Module.Launcher.GotoView(appId, videoUrl);
    }
}
