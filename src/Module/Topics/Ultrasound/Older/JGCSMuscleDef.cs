/*
 * Holds rows that tie a muscle to a region's content number, and filters them down to one chosen
 * region by comparing that number.
 */
namespace Kelto.Module;

/// <summary>A muscle that an ultrasound region shows.</summary>
public sealed class JGCSMuscleDefinition
{
    public int id { get; set; }

    /// <summary>The region's content number.</summary>
    public string jg_muscle_noun { get; set; } = "";

    public string jg_muscle_no { get; set; } = "";

    public string jg_muscle_ch_name { get; set; } = "";

    public string jg_muscle_am_no { get; set; } = "";

    public string camera_params { get; set; } = "";
}

public sealed class JGCSMuscleDef : ListDefined<JGCSMuscleDefinition>
{
    protected override string ParsedName => "kevr_jg_noun_muscle";

    public static JGCSMuscleDef GetInstance() => Loaded<JGCSMuscleDef>();

    /// <summary>
    /// No region gives null, while a region without matching rows gives an empty list. The list is
    /// new on each call, but its rows are the loaded ones.
    /// </summary>
    public List<JGCSMuscleDefinition>? GetListMuscle(JGCSDefinition? def) =>
        def is null ? null : list.FindAll(row => row.jg_muscle_noun == def.nounNo);
}
