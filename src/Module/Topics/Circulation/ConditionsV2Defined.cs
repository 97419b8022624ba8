/*
 * Reads the same table as ConditionsDefined under a parsed name of its own, and finds a choice's
 * parts by id.
 */
namespace Kelto.Module;

/// <summary>The choices of parts for the scene of the circulation.</summary>
public sealed class ConditionsV2Defined : ListDefined<ConditionsDefinition>
{
    internal override IReadOnlyCollection<string> ReadTables => [ConditionsDefined.cdn];

    protected override string ParsedName => ConditionsDefined.cdn + "V2";

    public static ConditionsV2Defined GetInstance() => Loaded<ConditionsV2Defined>();

    /// <summary>
    /// Null for an unknown id; of duplicate ids the first row wins.
    /// </summary>
    public List<string>? GetModelListByChoiceId(string choiceId) => list.Find(choice => choice.choiceid == choiceId)?.modellist;

    protected override void Load() => Init(ConditionsDefined.cdn);
}
