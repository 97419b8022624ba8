using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Fetches the short animated hints of tools, one bundle for each with a form for either orientation.</summary>
public sealed class KeltoGifTool
{
    private const string Ending = ".keltogif";

    public static KeltoGifTool Instance() => World.Current.Single<KeltoGifTool>();

    /// <param name="url">Where the hint was published.</param>
    /// <param name="isH">The form for landscape.</param>
    /// <param name="onComplete">Gets none when there is no such hint.</param>
    public static void DownLoadKeltoGif(string? url, bool isH, Action<ITemplate?> onComplete)
    {
        if (string.IsNullOrEmpty(url))
        {
            return;
        }

        string name = Path.GetFileNameWithoutExtension(new Uri(url).AbsolutePath);
        string local = MultiLanguageSystem.Instance.Choose(name, name + "_en");
        HttpHelper.GetAssetBundleAndSave(
            url, name + (isH ? "_h" : "_v"), onComplete, PublicData.instance.filePath + "/keltoGif/", local + Ending);
    }
}
