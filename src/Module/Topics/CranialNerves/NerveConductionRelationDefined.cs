/*
 * Holds the rows of the nerve-conduction table and finds one by its number.
 */
using System.Globalization;

namespace Kelto.Module;

/// <summary>A video menu of the nerve-conduction module.</summary>
public sealed class NerveConductionRelationDefinition
{
    public int nerveConductionId { get; set; }

    public string nerveConductionVideoNo { get; set; } = "";

    public string nounNo { get; set; } = "";

    public string nerveConductionStageTime { get; set; } = "";

    public string cameraParams { get; set; } = "";

    public string showModelList { get; set; } = "";

    public string menuName { get; set; } = "";

    public string menuType { get; set; } = "";
}

public sealed class NerveConductionRelationDefined : ListDefined<NerveConductionRelationDefinition>
{
    protected override string ParsedName => "nerve_conduction_relation";

    public static NerveConductionRelationDefined GetInstance() => Loaded<NerveConductionRelationDefined>();

    /// <summary>
    /// Takes the id as text and parses it culture-free. Null, empty text, anything but a whole
    /// number and a number without a row all give null. Spaces around it and a leading sign are
    /// accepted, so " 7" finds row 7.
    /// </summary>
    public NerveConductionRelationDefinition? GetNerveConductionRelationById(string? id) =>
        int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)
            ? list.Find(row => row.nerveConductionId == number)
            : null;
}
