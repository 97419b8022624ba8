using System.Globalization;

namespace Kelto.Module;

public class DbUpdateDaoImpl : DbUpdateDao
{
    /// <summary>The content has one set of files, made for this word.</summary>
    private const string Platform = "android";

    public List<DownloadFileInfo> GetDownloadFileInformations(List<string> assetNames)
    {
        var files = new List<DownloadFileInfo>();
        if (assetNames.Count == 0)
        {
            return files;
        }

        string places = string.Join(',', assetNames.Select(_ => "?"));
        using RowReader reader = DBUtils._DBInstance.ExecuteQuery(
            $"select * from kevr_file_download where platform = ? and ref_name in ({places})", [Platform, .. assetNames]);
        while (reader.Read())
        {
            files.Add(new DownloadFileInfo
            {
                assetName = reader.Text("ref_name"),
                fileName = reader.Text("file_name"),
                Type = reader.Text("file_type"),
                Url = reader.Text("down_url"),
                destPath = reader.Text("local_dic"),
                updateTime = reader.Text("update_time"),
                Size = Number(reader.Text("file_size")),
                versionNo = (int)Number(reader.Text("version_no")),
            });
        }

        return files;
    }

    public DownloadFileInfo? getDownloadFileInformation(string assetname) =>
        GetDownloadFileInformations([assetname]).FirstOrDefault();

    public string? selectModelPosition(string modelName) =>
        SubmodelDefined.GetInstance().GetDefByName(modelName)?.position is { Length: > 0 } position ? position : null;

    /// <summary>Blank counts as nothing.</summary>
    private static long Number(string text) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out long number) ? number : 0;
}
