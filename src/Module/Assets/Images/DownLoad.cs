using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Pictures from an address, as routines.</summary>
public static class DownLoad
{
    /// <summary>Through the cache on the device.</summary>
    public static IEnumerator DownloadImage(string url, Action<Texture> callback, bool isUseHash = false)
    {
        yield return Tick.StartRoutineInvoke(Kelto_DirFiles.DownloadImage(url, callback, isUseHash));
    }

    /// <summary>Straight from the server; a failure or an answer that is no picture gives none.</summary>
    public static IEnumerator DownloadImageNoCache(string url, Action<Texture?> callback)
    {
        using WebRequest request = WebRequest.Get(url).Send();
        yield return request;
        Task<Texture?> decoding = Task.Run(() => request.IsOk ? Texture.FromPicture(request.Bytes) : null);
        yield return Wait.For(decoding);
        callback(decoding.Result);
    }
}
