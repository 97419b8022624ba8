using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Bundles of models: fetched once, then read from the file.</summary>
public partial class HttpHelper
{
    private const float ReportedStep = 0.01f;

    public static void GetAssetBundleAndSave(
        string url, string assetName, Action<ITemplate?>? onComplete, string localPath, string fileName)
    {
        kelto_log.kelto_write_log(
            $"url--{TokenInAddress.Blank(url)}---assetName---{assetName}---localPath---{localPath}---fileName---{fileName}");
        Tick.StartRoutineInvoke(GetAssetBundleRoutine(url, assetName, onComplete, localPath, fileName));
    }

    public static IEnumerator GetAssetBundleRoutine(
        string url, string assetName, Action<ITemplate?>? onComplete, string localPath, string fileName)
    {
        yield return EngineDownloadFile(url, assetName, localPath + fileName, onComplete, null);
    }

    /// <summary>Replaces the file by the server's; when that fails, an earlier copy serves.</summary>
    public static IEnumerator EngineDownloadFile(
        string url, string assetName, string filepath, Action<ITemplate?>? onComplete, Action<float>? downloadProgressChanged)
    {
        using var request = WebRequest.Get(url);
        request.SaveTo = filepath; // it takes the place of the old file only when it is whole
        request.Accepts = Bundle.IsBundle;
        request.Send();
        float reported = 0;
        while (!request.IsDone)
        {
            if (request.Progress > reported + ReportedStep)
            {
                reported = request.Progress;
                downloadProgressChanged?.Invoke(reported);
            }

            yield return null;
        }

        if (request.IsOk)
        {
            kelto_log.kelto_write_log("download success");
        }
        else
        {
            kelto_log.error_log($"{TokenInAddress.Blank(url)}: {ErrorOf(request)}");
        }

        yield return Wait.For(LoadAssetBundle(assetName, onComplete, filepath));
    }

    /// <summary>Reads one template of a bundle file; none, with a line in the log, when it isn't there.</summary>
    public static async Task LoadAssetBundle(string assetName, Action<ITemplate?>? onComplete, string localPath)
    {
        ITemplate? asset = null;
        try
        {
            Bundle bundle = await Bundle.Open(localPath);
            try
            {
                asset = await bundle.Read(assetName);
            }
            finally
            {
                bundle.Close(alsoTemplates: false);
            }
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            kelto_log.error_log($"{assetName}: {failure.Message}");
        }

        onComplete?.Invoke(asset);
    }
}
