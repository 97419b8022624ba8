using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Plays films over the whole window.</summary>
public sealed class VideoSystem
{
    public static VideoSystem Instance => World.Current.Single<VideoSystem>();

    public void PlayVideo(string url, string title)
    {
    }
}
