namespace Kelto.Module;

/// <summary>One file of the content server and its place on this device.</summary>
public class DownloadFileInfo
{
    public string assetName { get; set; } = "";

    public string fileName { get; set; } = "";

    public string Url { get; set; } = "";

    /// <summary>"ab" for a bundle, "zip" for an archive that is unpacked, others as the content has them.</summary>
    public string Type { get; set; } = "";

    /// <summary>The local folder as the table has it; whoever downloads puts the whole path here first.</summary>
    public string destPath { get; set; } = "";

    public string LocalFilePath { get; set; } = "";

    public int versionNo { get; set; }

    public long Size { get; set; }

    public string updateTime { get; set; } = "";

    /// <summary>The scene that wants the file.</summary>
    public BaseKeltoScene? KeltoScene { get; set; }
}
