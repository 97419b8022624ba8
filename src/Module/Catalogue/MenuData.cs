namespace Kelto.Module;

/// <summary>An entry of the catalogue.</summary>
public sealed class MenuData
{
    public string app_id { get; set; } = "";

    public string model_name { get; set; } = "";

    public string type_name { get; set; } = "";
}
