/*
 * Looks up single facts in the content tables and changes the user's templates. Reads go mostly
 * through ContentRows, while template changes go through UsersChanges. Names are bound as values,
 * and several look-ups take just one of the rows that match: some the first, others the last,
 * which matters when a key occurs twice.
 */
namespace Kelto.Module;

public sealed partial class DbUpdateDaoImpl : DbUpdateDao
{
    /// <summary>
    /// Holds the "from" clause as well, so it can only follow "select". Download reads these
    /// columns by name, so both have to change together.
    /// </summary>
    private const string DownloadColumns =
        "ref_name, file_name, file_type, down_url, local_dic, update_time, file_size, version_no from kevr_file_download";

    public void clearKevrTemplate(string templateName) =>
        UsersChanges.Run(new SqlStatement("delete from kevr_template where template_name = ?", templateName));

    /// <summary>
    /// Only adds rows, one per part, in a single run. To replace a template, call clearKevrTemplate
    /// first, or its former parts remain.
    /// </summary>
    public void insertKevrTemplate(string templateName, List<string> modelNames) =>
        UsersChanges.Run([.. modelNames.Select(name =>
            new SqlStatement("insert into kevr_template (template_name, model_name) values (?, ?)", templateName, name))]);

    public List<Dictionary<string, object?>> GetNounList() =>
        ContentRows.Maps("select nounNo, submodelList from kevr_noun where sceneType = 'MODELS1'");

    /// <summary>
    /// If a part is in several templates, the last row read decides.
    /// </summary>
    public string GetTemplateNameBySmName(string smName) =>
        ContentRows.LastText("select template_name from kevr_template where model_name = ?", smName);

    public DownloadFileInfo? getDownloadFileInformation(string assetName) =>
        GetDownloadFileInformations([assetName]).FirstOrDefault();

    /// <summary>
    /// The platform is bound after the names, as its placeholder comes last. Results follow rowid
    /// and not the order of assetNames, so match them by assetName and not by position.
    /// </summary>
    public List<DownloadFileInfo> GetDownloadFileInformations(List<string> assetNames) =>
        ContentRows.Read(
            Download,
            $"select {DownloadColumns} where ref_name in ({SqlStatement.Places(assetNames.Count)}) and platform = ? order by rowid",
            [.. assetNames, Api.GetPlatform()]);

    /// <summary>
    /// A missing row and a blank position both become null.
    /// </summary>
    public string? selectModelPosition(string modelName) =>
        ContentRows.FirstText("select position from kevr_submodel where sm_name = ?", modelName) is { Length: > 0 } position ? position : null;

    public int GetModelType(string modelName)
    {
        // Prefixes go first because the switch compares whole names. "kangfu_rig_TunZhongJi01_L"
        // becomes "TunZhongJi01_L" and then "TunZhongJi_L", the name that is looked up.
        string name = modelName.Replace("kangfu_rig_", "").Replace("NvXing_GuPen_jirou_rig_", "").Replace("Yoga_", "");
        name = name switch
        {
            "TunZhongJi01_L" or "TunZhongJi02_L" => "TunZhongJi_L",
            "TunZhongJi01_R" or "TunZhongJi02_R" => "TunZhongJi_R",
            _ => name,
        };
        // With no matching row, LastOrDefault gives 0, the value for an unknown part.
        return ContentRows.Read(row => row.Int(0), "select rm_id from kevr_submodel where sm_name = ?", name).LastOrDefault();
    }

    /// <summary>
    /// Selecting a constant separates a row that exists from the empty text for none, whatever its
    /// columns hold.
    /// </summary>
    public bool IsExistAnimOnKevrNoun(string nounNo) =>
        ContentRows.FirstText("select 'yes' from kevr_noun where nounNo = ?", nounNo) == "yes";

    public List<Dictionary<string, object?>> GetCnAndEnNameByModelName(string modelName) =>
        ContentRows.Maps(
            "select sm_name, sm_ch_name, sm_en_name from kevr_submodel where rm_id in (1, 2, 3) and sm_name = ?", modelName);

    public List<Dictionary<string, object?>> GetTemptBookmarkById(int id) =>
        ContentRows.Maps(
            "select tempt_book_mkdata, tempt_book_time, tempt_book_nounNo from kevr_tempt_bookmark where tempt_book_id = ?", id);

    /// <summary>
    /// The last match wins; null when there is none.
    /// </summary>
    public kevr_gupen_animation? GetGuPenAnimByAmNo(string amNo) =>
        DBUtils._DBInstance.GetDataByField<kevr_gupen_animation>("select * from kevr_gupen_animation where am_no = ?", amNo).LastOrDefault();

    /// <summary>Changed rows may bring blanks for size and version: those are 0.</summary>
    private static DownloadFileInfo Download(RowReader row) => new()
    {
        assetName = row.Text("ref_name"),
        fileName = row.Text("file_name"),
        Type = row.Text("file_type"),
        Url = row.Text("down_url"),
        destPath = row.Text("local_dic"),
        updateTime = row.Text("update_time"),
        Size = row.Text("file_size").ToLong(),
        versionNo = row.Text("version_no").ToInt32(),
    };
}
