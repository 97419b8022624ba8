/*
 * Carries one bookmark record as plain text properties without behaviour; each starts empty, so an
 * unset one reads as blank, not null.
 */
namespace Kelto.Module;

/// <summary>A bookmark of the older edition.</summary>
public class bookmark
{
    public string id { get; set; } = "";

    public string mb_id { get; set; } = "";

    public string add_time { get; set; } = "";

    public string name { get; set; } = "";

    public string icon { get; set; } = "";

    public string appid { get; set; } = "";

    public string mark { get; set; } = "";

    public string first { get; set; } = "";

    public string type { get; set; } = "";
}
