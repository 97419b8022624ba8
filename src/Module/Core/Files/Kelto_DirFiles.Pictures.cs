using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Pictures from the server, kept in a cache on the device, and conversions of pictures.</summary>
public static partial class Kelto_DirFiles
{
    /// <summary>
    /// Brings a picture, from the cache when it is there, and calls back exactly once; a failure gives an
    /// empty picture of one pixel. QR codes and captchas are always fetched and never kept.
    /// </summary>
    public static IEnumerator DownloadImage(
        string? url, Action<Texture> callback, bool isUseHash = false, bool isRefreshLoacl = false)
    {
        if (url is null)
        {
            yield break;
        }

        string cached = ImageCache.PathOf(url);
        Task<Texture?> reading = Task.Run(() => isRefreshLoacl ? null : ImageCache.Read(cached));
        yield return Wait.For(reading);
        if (reading.Result is { } known)
        {
            callback(known);
            yield break;
        }

        WebRequest request = WebRequest.Get(ImageCache.IsFresh(url) ? url : WithTime(url));
        request.TimeoutSeconds = ImageCache.TimeoutSeconds;
        yield return request.Send();
        Task<Texture> decoding = Task.Run(() => ImageCache.Take(url, cached, request));
        yield return Wait.For(decoding);
        callback(decoding.Result);
    }

    /// <summary>Downloads a picture into a file that isn't there yet.</summary>
    public static IEnumerator DownloadImage(string url, string targetPath)
    {
        if (File.Exists(targetPath))
        {
            yield break;
        }

        WebRequest request = WebRequest.Get(WithTime(url));
        request.TimeoutSeconds = ImageCache.TimeoutSeconds;
        yield return request.Send();
        if (request.IsOk)
        {
            yield return Wait.For(Task.Run(() => ImageCache.Save(url, targetPath, request.Bytes)));
        }
    }

    public static void DownLoadImageSync(string url, Action<Texture> callback) =>
        Tick.StartRoutineInvoke(DownloadImage(url, callback));

    /// <summary>Queues a picture; queued ones come one after the other in the order of arrival.</summary>
    public static void DownLoadImagebyHttp(string url, Action<Texture> callback) =>
        World.Current.Single<ImageQueue>().Add(url, callback);

    public static void ClearQueue()
    {
        World.Current.Single<ImageQueue>().Clear();
        ReleaseInvoke();
    }

    public static void LoadSprite(string filePath, Action<Sprite> callback)
    {
        Texture? texture = File.Exists(filePath) ? Texture.FromPicture(File.ReadAllBytes(filePath)) : null;
        if (texture is null)
        {
            kelto_log.error_log("404 Not Found : " + filePath);
        }

        callback(new Sprite(texture ?? ImageCache.Blank()));
    }

    /// <summary>None for a bad text or picture.</summary>
    public static Texture? Base64ToImg(string text)
    {
        byte[] bytes = new byte[(text.Length * 3 / 4) + 3];
        return Convert.TryFromBase64String(text, bytes, out int length) ? Texture.FromPicture(bytes.AsSpan(0, length)) : null;
    }

    public static string textureToBase64String(Texture texture) => Convert.ToBase64String(PictureFile.ToPng(texture));

    /// <summary>A smoothed thumbnail as the Base64 text of a PNG.</summary>
    public static string CompressPNG(int w, int h, Texture source) =>
        textureToBase64String(Thumbnail.Make(source, w, h));

    /// <summary>Adds the running time, so that no cache on the way answers.</summary>
    internal static string WithTime(string url) =>
        url + (url.Contains('?') ? "&" : "?") + World.Current.Clock.RealTime.ToString("0.###");
}
