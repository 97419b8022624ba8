/*
 * Row that SJKYUICtrl reads by nevel_no to fill its place menu, with kaya_no as key and
 * kay_ch_name as label.
 */
using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>A place where a nerve can be trapped.</summary>
public sealed class kevr_kaya_info
{
    [Key]
    public string id { get; set; } = "";

    /// <summary>
    /// Ties the place to the nerve with the same nevel_no.
    /// </summary>
    public string nevel_no { get; set; } = "";

    public string kay_ch_name { get; set; } = "";

    public string kaya_no { get; set; } = "";

    /// <summary>The symptoms.</summary>
    public string zhengzhuang { get; set; } = "";

    public string yinxiangbuwei_no { get; set; } = "";

    public string kayawu { get; set; } = "";

    public string camera_params { get; set; } = "";
}
