namespace Kelto.Module;

/// <summary>Plays films over the whole window.</summary>
public sealed class VideoSystem : SingletonSystem<VideoSystem>
{
    /// <summary>The care mode has the same player.</summary>
    public void PlayVideo(string videoPath, string title)
    {
        kelto_log.kelto_write_log("playVideo url: " + TokenInAddress.Blank(videoPath));
        FilmScene.Open(videoPath, title);
    }
}
