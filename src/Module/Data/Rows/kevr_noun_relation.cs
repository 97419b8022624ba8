using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>Sends one content number on to another, under a name and scene type of its own.</summary>
public sealed class kevr_noun_relation
{
    /// <summary>The number to use instead.</summary>
    public string relationNo { get; set; } = "";

    public string nounNo { get; set; } = "";

    public string nounName { get; set; } = "";

    public string sceneType { get; set; } = "";

    [Column("is_delete")]
    public string IsDelete { get; set; } = "";

    [Column("update_time")]
    public string UpdateTime { get; set; } = "";
}
