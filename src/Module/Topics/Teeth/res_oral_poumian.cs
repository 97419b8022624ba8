/*
 * Holds one section as plain text and reads the sections of a structure through
 * ResRelationDaoImpl, turning each returned dictionary into an object by column name.
 */
namespace Kelto.Module;

/// <summary>One section through a structure of the mouth.</summary>
public sealed class res_oral_poumian
{
    public string sm_name { get; set; } = "";

    public string model_name { get; set; } = "";

    public string model_type { get; set; } = "";

    public string camera_params { get; set; } = "";

    /// <summary>The sections that are kept for a structure.</summary>
    public static List<res_oral_poumian> Of(string structure) =>
        [.. new ResRelationDaoImpl().queryKqpmContent(structure).Select(FromRow)];

    private static res_oral_poumian FromRow(Dictionary<string, object?> row)
    {
        // A missing column and a null value both become "", so readers can compare the text or
        // take its length without a null check.
        string Text(string column) => row.GetValueOrDefault(column)?.ToString() ?? "";
        return new res_oral_poumian
        {
            sm_name = Text("sm_name"), model_name = Text("model_name"), model_type = Text("model_type"),
            camera_params = Text("camera_params"),
        };
    }
}
