namespace Kelto.Module;

/// <summary>The muscles of the ultrasound contents.</summary>
public sealed class JgNounMuscleDefined : ListDefined<kevr_jg_noun_muscle>
{
    private const string Table = "kevr_jg_noun_muscle";

    /// <summary>The older class of this table keeps its own rows.</summary>
    protected override string ParsedName => nameof(JgNounMuscleDefined);

    internal override IReadOnlyCollection<string> ReadTables => [Table];

    public static JgNounMuscleDefined GetInstance() => Loaded<JgNounMuscleDefined>();

    public List<kevr_jg_noun_muscle> GetListMuscleByNoun(string? nounNo) =>
        string.IsNullOrWhiteSpace(nounNo) ? [] : list.FindAll(muscle => muscle.jg_muscle_noun == nounNo);

    protected override void Load() => Init(Table);
}
