using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>An acupoint.</summary>
public sealed class acu_submodel
{
    [Key]
    public string id { get; set; } = "";

    public string name { get; set; } = "";

    /// <summary>The name in lists.</summary>
    public string acu_name { get; set; } = "";

    public string code { get; set; } = "";

    /// <summary>The point's ball, a part name.</summary>
    public string qiu { get; set; } = "";

    /// <summary>The needle, a part name.</summary>
    public string zhen { get; set; } = "";

    /// <summary>The name plate, a part name.</summary>
    public string mingpai { get; set; } = "";

    public string zhouwei { get; set; } = "";

    public string acu_camera { get; set; } = "";

    public string is_jinxue { get; set; } = "";

    public string pilin_jirou { get; set; } = "";

    public string pilin_shenjin { get; set; } = "";

    public string pilin_jinmai { get; set; } = "";

    public string pilin_dongmai { get; set; } = "";

    public string poumian_no { get; set; } = "";

    public string qiu_location { get; set; } = "";

    public string business_type { get; set; } = "";
}
