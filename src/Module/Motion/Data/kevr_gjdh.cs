using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>A joint and the motions that it allows.</summary>
public sealed class kevr_gjdh
{
    [Key]
    public string id { get; set; } = "";

    public string guanjie { get; set; } = "";

    public string des { get; set; } = "";

    public string names { get; set; } = "";

    public string camera_params { get; set; } = "";
}
