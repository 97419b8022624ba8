/*
 * Plain data of one catalogue entry; its texts start out empty instead of null, and type_sort at
 * 0.
 */
namespace Kelto.Module;

/// <summary>An entry of the catalogue.</summary>
public sealed class MenuData
{
    public string app_id { get; set; } = "";

    public string app_type { get; set; } = "";

    public string model_name { get; set; } = "";

    public string type_name { get; set; } = "";

    public int type_sort { get; set; }

    public string icon_url { get; set; } = "";
}
