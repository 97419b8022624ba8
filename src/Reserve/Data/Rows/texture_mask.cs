/*
 * Holds one row keyed by id; the picture's bytes start as an empty array, not null.
 */
using System.ComponentModel.DataAnnotations;

namespace Kelto.Module;

/// <summary>A mask picture.</summary>
public sealed class texture_mask
{
    [Key]
    public int id { get; set; }

    public string name { get; set; } = "";

    public byte[] tex_data { get; set; } = [];
}
