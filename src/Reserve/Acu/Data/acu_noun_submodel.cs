using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>An acupoint as a member of a meridian.</summary>
public sealed class acu_noun_submodel
{
    [Key]
    public string id { get; set; } = "";

    public string no { get; set; } = "";

    public string qiu { get; set; } = "";

    public string zhen { get; set; } = "";

    public string mingpai { get; set; } = "";
}
