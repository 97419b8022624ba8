namespace Kelto.Module;

/// <summary>An acupoint as the acupuncture scenes use it.</summary>
public sealed class KeltoAcuSubmodelDefinition
{
    public string id { get; set; } = "";

    public string name { get; set; } = "";

    public string acu_name { get; set; } = "";

    public string code { get; set; } = "";

    public string cutmodel_list { get; set; } = "";

    public string qiu { get; set; } = "";

    public string zhen { get; set; } = "";

    public string mingpai { get; set; } = "";

    public string zhouwei { get; set; } = "";

    public string acu_camera { get; set; } = "";

    public string acu_camera_R { get; set; } = "";

    public string is_jinxue { get; set; } = "";

    public string pilin_jirou { get; set; } = "";

    public string pilin_shenjin { get; set; } = "";

    public string pilin_jinmai { get; set; } = "";

    public string pilin_dongmai { get; set; } = "";

    public string poumian_no { get; set; } = "";

    public string qiu_location { get; set; } = "";
}

/// <summary>Asks for acupoints by the names of their balls. Of repeated points the last row counts.</summary>
public static class KeltoAcuSubmodelDefined
{
    private const string Read =
        """
        select name, acu_name, code, zhen, qiu, mingpai, zhouwei, acu_camera, is_jinxue, pilin_jirou, pilin_shenjin,
               pilin_jinmai, pilin_dongmai, poumian_no
        from acu_submodel where qiu = ?
        """;

    public static KeltoAcuSubmodelDefinition? GetSubModelByQiu(string QiuName) =>
        ContentRows.Read<KeltoAcuSubmodelDefinition>(Read, QiuName).LastOrDefault();

    /// <summary>What lists call an acupoint: its Chinese name, else the code that stands beside it on the body.</summary>
    public static string ListedName(string qiu, string chinese) => MultiLanguageSystem.Instance.CurrentLanguage == Language.Language_EN
        ? MultiLanguageSystem.Instance.Choose(chinese, ContentRows.FirstText("select code from acu_submodel where qiu = ?", qiu))
        : chinese;

    /// <summary>The acupoint's name and where it lies.</summary>
    public static (string Name, string DingWei) QueryMeridianTipsBySmName(string smName) =>
        ContentRows.Read(row => (row.Text(0), row.Text(1)), "select acu_name, dingwei from acu_submodel where qiu = ?", smName)
            .LastOrDefault(("", ""));

    public static string QueryDingWeiBySmName(string smName) =>
        ContentRows.LastText("select dingwei from acu_submodel where qiu = ?", smName);

    public static string QueryCaoZuoBySmName(string smName) =>
        ContentRows.LastText("select caozuo from acu_submodel where qiu = ?", smName);
}
