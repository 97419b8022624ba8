// The rehabilitation edition has a launcher of the same name.
namespace Kelto.Module.GuanHuai;

/// <summary>The router of the care mode.</summary>
public static partial class Launcher
{
    /// <summary>Plays the film if there is one, else opens the content.</summary>
    public static void GotoView(string title, string appId, string videoUrl)
    {
        kelto_log.kelto_write_log($"{title} {appId}");
        Module.Launcher.GotoView(appId, videoUrl);
    }
}
