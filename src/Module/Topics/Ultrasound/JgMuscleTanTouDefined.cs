namespace Kelto.Module;

/// <summary>Where the probe can stand on each muscle.</summary>
public sealed class JgMuscleTanTouDefined : ListDefined<kevr_jg_muscle_tantou>
{
    private const string Table = "kevr_jg_muscle_tantou";

    protected override string ParsedName => nameof(JgMuscleTanTouDefined);

    internal override IReadOnlyCollection<string> ReadTables => [Table];

    public static JgMuscleTanTouDefined GetInstance() => Loaded<JgMuscleTanTouDefined>();

    public List<kevr_jg_muscle_tantou> GetTanTouByMusleNo(string? muscleNo) =>
        string.IsNullOrWhiteSpace(muscleNo) ? [] : list.FindAll(place => place.jg_muscle_no == muscleNo);

    /// <summary>The muscle on which the probe stands there; empty for an unknown place.</summary>
    public string GetMuscleNo(string place) => list.Find(row => row.jg_tantou_no == place)?.jg_muscle_no ?? "";

    protected override void Load() => Init(Table);
}
