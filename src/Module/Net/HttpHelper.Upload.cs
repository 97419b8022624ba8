using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

public partial class HttpHelper
{
    /// <summary>Uploads a picture; the callback gets its address, or an empty text after any failure.</summary>
    public static IEnumerator UploadImg(string imgPath, Action<string>? callback)
    {
        string path = imgPath;
        foreach (string start in new[] { "file://", "/file:" })
        {
            path = path.StartsWith(start, StringComparison.Ordinal) ? path[start.Length..] : path;
        }

        Task<byte[]> reading = Task.Run(() => File.ReadAllBytes(path));
        yield return Wait.For(reading);
        if (!reading.IsCompletedSuccessfully)
        {
            kelto_log.kelto_write_log("上传图片错误!-----" + reading.Exception?.GetBaseException().Message);
            callback?.Invoke("");
            yield break;
        }

        yield return UploadImg(reading.Result, callback);
    }

    public static IEnumerator UploadImg(byte[] imageData, Action<string>? callback) => FileUpload.Send(
        $"{Api.BaseUrlJiePou}/app/v1/mbFile/upload?type=6",
        imageData,
        "image.png",
        url =>
        {
            kelto_log.kelto_write_log(url.Length > 0 ? "上传图片成功!-----" + url : "上传图片错误!-----");
            callback?.Invoke(url);
        },
        ("token", getToken()));
}
