namespace Kelto.Module;

/// <summary>What is told of each place of the probe, with its view. A place on two muscles stands here twice.</summary>
public sealed class JgTanTouInfoDefined : ListDefined<kevr_jg_tantou_info>
{
    private const string WithViews = "SELECT A.*,B.camera_params FROM kevr_jg_tantou_info as A "
        + "LEFT JOIN kevr_jg_muscle_tantou as B on A.jg_tantou_no=B.jg_tantou_no;";

    protected override string ParsedName => nameof(JgTanTouInfoDefined);

    internal override IReadOnlyCollection<string> ReadTables => ["kevr_jg_tantou_info", "kevr_jg_muscle_tantou"];

    public static JgTanTouInfoDefined GetInstance() => Loaded<JgTanTouInfoDefined>();

    public kevr_jg_tantou_info? GetTanTouInfo(string? jgTanTouNo) =>
        string.IsNullOrWhiteSpace(jgTanTouNo) ? null : list.Find(place => place.jg_tantou_no == jgTanTouNo);

    /// <summary>In the order of the table.</summary>
    public List<kevr_jg_tantou_info> GetTanTouInfoList(List<string>? tanTouList) =>
        tanTouList is null ? [] : list.FindAll(place => tanTouList.Contains(place.jg_tantou_no));

    protected override void Load()
    {
        list.Clear();
        list.AddRange(ContentRows.Read<kevr_jg_tantou_info>(WithViews));
    }
}
