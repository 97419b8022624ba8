namespace Kelto.Module;

/// <summary>The tables of files and of the parts' places.</summary>
public interface DbUpdateDao
{
    /// <summary>The files of some assets for this platform; an asset without a file is left out.</summary>
    List<DownloadFileInfo> GetDownloadFileInformations(List<string> assetNames);

    DownloadFileInfo? getDownloadFileInformation(string assetname);

    /// <summary>Where a part stands, as text; none when nothing is stored.</summary>
    string? selectModelPosition(string modelName);
}
