using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

public partial class HttpHelper
{
    public void Get(string url, Action<string>? onError, Action<string>? onSuccess) =>
        Tick.StartRoutineInvoke(GetRoutine(url, onError, onSuccess));

    public IEnumerator GetRoutine(string url, Action<string>? onError, Action<string>? onSuccess)
    {
        using WebRequest request = WebRequest.Get(url).Send();
        yield return request;
        (request.IsOk ? onSuccess : onError)?.Invoke(request.IsOk ? request.Text : ErrorOf(request));
    }

    public void GetTexture(string url, Action<string>? onError, Action<Texture>? onSuccess) =>
        Tick.StartRoutineInvoke(GetTextureRoutine(url, onError, onSuccess));

    public IEnumerator GetTextureRoutine(string url, Action<string>? onError, Action<Texture>? onSuccess) =>
        FetchTexture(url, withHeaders: false, (texture, error) =>
        {
            if (texture is null)
            {
                onError?.Invoke(error);
            }
            else
            {
                onSuccess?.Invoke(texture);
            }
        });

    public static void LoadTextureByHttp(string url, Action<Texture?>? complete) =>
        Tick.StartRoutineInvoke(IELoadTextureByHttp(url, complete));

    public static IEnumerator IELoadTextureByHttp(string url, Action<Texture?>? complete) =>
        FetchTexture(url, withHeaders: ServerAddresses.Current.IsOurs(url), (texture, error) =>
        {
            if (texture is null)
            {
                kelto_log.error_log($"{error}  {TokenInAddress.Blank(url)}");
            }

            complete?.Invoke(texture);
        });

    /// <summary>Shows a picture in a panel and tells whether it came.</summary>
    public static void LoadImageByHttp(CanvasImage img, string url, Action<bool>? complete = null) =>
        Tick.StartRoutineInvoke(IELoadImageByHttp(img, url, complete));

    public static IEnumerator IELoadImageByHttp(CanvasImage img, string url, Action<bool>? complete = null) =>
        IELoadTextureByHttp(url, texture =>
        {
            if (texture is not null)
            {
                img.Texture = texture;
                img.Object.IsOn = true;
            }

            complete?.Invoke(texture is not null);
        });

    public static IEnumerator OnLoadImage(string path, Action<Texture>? callBack) =>
        FetchTexture(path, withHeaders: false, (texture, _) =>
        {
            kelto_log.kelto_write_log((texture is null ? "下载图片错误!-----" : "下载图片成功!-----") + TokenInAddress.Blank(path));
            if (texture is not null)
            {
                callBack?.Invoke(texture);
            }
        });

    /// <summary>Reads a picture from a file; none when it can't be read.</summary>
    public static Texture? LoadTextureByIO(string filepath, Action<Texture>? callBack = null)
    {
        try
        {
            if (Texture.FromPicture(File.ReadAllBytes(filepath)) is { } texture)
            {
                kelto_log.kelto_write_log("图片加载完毕 ");
                callBack?.Invoke(texture);
                return texture;
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{filepath} can't be read: {failure.Message}");
        }

        kelto_log.kelto_write_log("图片尚未加载");
        return null;
    }

    private static string ErrorOf(WebRequest request) => request.Failure ?? $"HTTP {request.Status}";

    /// <summary>Loads and decodes a picture away from the main thread and calls back exactly once.</summary>
    private static IEnumerator FetchTexture(string url, bool withHeaders, Action<Texture?, string> done)
    {
        using var request = WebRequest.Get(url);
        if (withHeaders)
        {
            AddHeader(request);
        }

        yield return request.Send();
        if (!request.IsOk)
        {
            done(null, ErrorOf(request));
            yield break;
        }

        Task<Texture?> decoding = Task.Run(() => Texture.FromPicture(request.Bytes));
        yield return Wait.For(decoding);
        Texture? texture = decoding.IsCompletedSuccessfully ? decoding.Result : null;
        done(texture, texture is null ? "download resource is null" : "");
    }
}
