/*
 * Carries one trigger point as text only, each property starting empty rather than null, so
 * numbers, lists and camera parameters need parsing by the reader.
 */
using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>A trigger point as the old tools keep it.</summary>
public sealed class TriggerSubmodel
{
    /// <summary>
    /// Marks trigger_id as the row's key; trigger_no is an ordinary value beside it.
    /// </summary>
    [Key]
    public string trigger_id { get; set; } = "";

    public string en_name { get; set; } = "";

    public string ch_name { get; set; } = "";

    public string tenton_quyu { get; set; } = "";

    public string camera_params { get; set; } = "";

    public string trigger_no { get; set; } = "";

    public string noun_no { get; set; } = "";

    public string hide_muscle { get; set; } = "";

    public string height_muscle { get; set; } = "";
}
