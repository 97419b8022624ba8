using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Fetches pictures for parts of panels that may be switched off meanwhile.</summary>
public sealed class UnEnableStartRoutine : Component
{
    public static UnEnableStartRoutine? Instance => ScenePlaced.Find<UnEnableStartRoutine>();

    /// <summary>The callback comes only with a picture.</summary>
    public void StartRoutine_Customize(string url, Action<Texture> callback) => Run(Fetch(url, callback));

    public void StartRoutine_Customize(string url, Action<Sprite> callback) =>
        Run(Fetch(url, texture => callback(new Sprite(texture))));

    /// <summary>Two pictures, the second after the first.</summary>
    public void StartRoutine_Customize(string[] urls, Action<Sprite[]> callback) => Run(Fetch(urls[0], first =>
        Run(Fetch(urls[1], second => callback([new Sprite(first), new Sprite(second)])))));

    protected override void Destroyed() => Catalogue.Current.Sweep();

    private static IEnumerator Fetch(string url, Action<Texture> callback) => Kelto_DirFiles.DownloadImage(url, texture =>
    {
        if (!ImageCache.IsBlank(texture))
        {
            callback(texture);
        }
    });
}
