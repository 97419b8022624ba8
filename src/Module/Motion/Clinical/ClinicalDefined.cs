namespace Kelto.Module;

/// <summary>An entry in the bottom menu of a clinical scene: a picture, or a window of the scene's motion.</summary>
public sealed class clinical_menu_relation
{
    public string menu_no { get; set; } = "";

    public string noun_no { get; set; } = "";

    public string menu_sort { get; set; } = "";

    public string menu_name { get; set; } = "";

    /// <summary>"img" or "anim".</summary>
    public string type { get; set; } = "";

    /// <summary>The picture, or the template that carries the timeline.</summary>
    public string content { get; set; } = "";

    public string camera_params { get; set; } = "";

    public string submodelList { get; set; } = "";

    public string start_time { get; set; } = "";

    public string end_time { get; set; } = "";

    public string is_play { get; set; } = "";

    public string is_loop { get; set; } = "";

    public string speed { get; set; } = "";

    public string is_show_slider { get; set; } = "";

    public string update_time { get; set; } = "";

    public string is_delete { get; set; } = "";

    public string db_versions { get; set; } = "";
}

public sealed class ClinicalDefined : ListDefined<clinical_menu_relation>
{
    public const string TableName = "clinical_menu_relation";

    protected override string ParsedName => TableName;

    public static ClinicalDefined GetInstance() => Loaded<ClinicalDefined>();

    public List<clinical_menu_relation> GetAnimMenuListByNounNo(string nounNo) => list.FindAll(row => row.noun_no == nounNo);

    public void Exit()
    {
    }

    protected override bool IsKept(clinical_menu_relation row) => row.is_delete.Length == 0 || IsLive(row.is_delete);
}
