namespace Kelto.Module;

/// <summary>Where muscles begin and end, and which parts belong together.</summary>
public interface ResRgbDao
{
    List<Dictionary<string, object?>> QueryRgbByModName(string smName);

    /// <summary>A comma before each related part; empty when there is none.</summary>
    string getRelatedModelNames(string smName);

    /// <summary>The same for several parts; a comma alone when there is none.</summary>
    string getRelatedModelNames(List<string> smNameList);
}

public sealed class ResRgbDaoImpl : ResRgbDao
{
    public List<Dictionary<string, object?>> QueryRgbByModName(string smName) =>
        ContentRows.Maps(
            """
            select mod_name, ch_name, en_name, load_model_list, start_model, qr, qg, qb, stop_model, zr, zg, zb,
                   start_desc, stop_desc, camera_params
            from kevr_rgb where mod_name = ?
            """,
            smName);

    public string getRelatedModelNames(string smName) =>
        string.Concat(Related([smName]).Select(names => "," + names));

    public string getRelatedModelNames(List<string> smNameList) => "," + string.Join(",", Related(smNameList));

    private static List<string> Related(List<string> names) =>
        ContentRows.Read(
            row => row.Text(0),
            $"select related_models from kevr_submodel_relation where sm_name in ({SqlStatement.Places(names.Count)}) order by rowid",
            [.. names]);
}
