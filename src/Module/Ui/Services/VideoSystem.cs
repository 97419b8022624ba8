/*
 * Logs a video's address and hands it to the system browser, which does the showing.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Plays a film over everything.</summary>
public sealed class VideoSystem : SingletonSystem<VideoSystem>
{
    public void PlayVideo(string videoPath, string title)
    {
        kelto_log.kelto_write_log("playVideo url: " + videoPath);
        SystemBrowser.Open(videoPath);
    }
}
