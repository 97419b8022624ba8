/*
 * Rows of the ChoiceConditions table, each tying a choice id to the names of the parts that go
 * with it.
 */
namespace Kelto.Module;

/// <summary>A named choice of parts for the circulation module.</summary>
public sealed class ConditionsDefinition
{
    public string choiceid { get; set; } = "";

    public string name { get; set; } = "";

    public string modelnames { get; set; } = "";

    /// <summary>
    /// Split anew on each read without trimming; empty text gives one empty name, not an empty
    /// list.
    /// </summary>
    public List<string> modellist => [.. modelnames.Split(',')];
}

public sealed class ConditionsDefined : ListDefined<ConditionsDefinition>
{
    public const string cdn = "ChoiceConditions";

    protected override string ParsedName => cdn;

    public static ConditionsDefined GetInstance() => Loaded<ConditionsDefined>();
}
