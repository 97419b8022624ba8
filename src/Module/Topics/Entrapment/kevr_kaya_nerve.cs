/*
 * Row that SJKYUICtrl reads by noun_no to fill its nerve menu, with nevel_no as key and ch_name as
 * label.
 */
using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>A nerve that can be trapped.</summary>
public sealed class kevr_kaya_nerve
{
    [Key]
    public string id { get; set; } = "";

    /// <summary>
    /// Also selects the nerve's places in kevr_kaya_info.
    /// </summary>
    public string nevel_no { get; set; } = "";

    public string ch_name { get; set; } = "";

    public string load_nerve { get; set; } = "";

    public string info { get; set; } = "";

    public string muscle { get; set; } = "";

    public string load_muscle { get; set; } = "";

    public string noun_no { get; set; } = "";

    public string camera_params { get; set; } = "";
}
