using System.Collections;
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

public static partial class HttpTool
{
    /// <summary>The kinds of files that the server takes.</summary>
    public enum FileType
    {
        CUT = 13,
        MARK_NOTE = 17,
    }

    /// <summary>
    /// Uploads a file. <paramref name="callback"/> always runs: with the file's address, or with an empty text after
    /// a failure; the size in whole kilobytes follows only a success.
    /// </summary>
    public static IEnumerator UploadFile(
        string path, string filename, FileType fileType, Action<string>? callback, Action<string>? callbacksize)
    {
        Task<byte[]> reading = Task.Run(() => File.ReadAllBytes(path));
        yield return Wait.For(reading);
        if (!reading.IsCompletedSuccessfully)
        {
            kelto_log.kelto_write_log("文件上传错误:" + reading.Exception?.GetBaseException().Message);
            callback?.Invoke("");
            yield break;
        }

        byte[] file = reading.Result;
        string address = $"{Api.BaseUrlJiePou}/app/v1/mbFile/upload?type={(int)fileType}";
        string uploaded = "";
        yield return FileUpload.Send(address, file, filename, url => uploaded = url);
        callback?.Invoke(uploaded);
        if (uploaded.Length > 0)
        {
            callbacksize?.Invoke((file.Length / 1024).ToString(CultureInfo.InvariantCulture));
        }
    }
}
