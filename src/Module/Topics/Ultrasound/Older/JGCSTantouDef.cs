/*
 * Loads the probe places of the muscles and joins each to its descriptive row by the probe number.
 * Callers then ask for the places of one muscle and find the texts and pictures in def.
 */
using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A place of the ultrasound probe on a muscle.</summary>
public sealed class JGCSTanTouDefinition
{
    public int id { get; set; }

    public string jg_muscle_no { get; set; } = "";

    public string jg_tantou_no { get; set; } = "";

    public string camera_params { get; set; } = "";

    /// <summary>
    /// Filled by JGCSTantouDef.Init and not a column; stays null when no info row has this probe
    /// number.
    /// </summary>
    [NotMapped]
    public JGCSTanInfoDefinition? def { get; set; }
}

public sealed class JGCSTantouDef : ListDefined<JGCSTanTouDefinition>
{
    protected override string ParsedName => "kevr_jg_muscle_tantou";

    /// <summary>
    /// Names the info table too, because Init joins its rows to the places.
    /// </summary>
    internal override IReadOnlyCollection<string> ReadTables => ["kevr_jg_muscle_tantou", "kevr_jg_tantou_info"];

    public static JGCSTantouDef GetInstance() => Loaded<JGCSTantouDef>();

    public override void Init(string tableName)
    {
        JGCSTantouInfoDef infos = JGCSTantouInfoDef.GetInstance();
        base.Init(tableName);
        list.ForEach(place => place.def = infos.GetInfoById(place));
    }

    public List<JGCSTanTouDefinition>? GetTantouByMusle(JGCSMuscleDefinition? def) =>
        def is null ? null : list.FindAll(row => row.jg_muscle_no == def.jg_muscle_no);
}
