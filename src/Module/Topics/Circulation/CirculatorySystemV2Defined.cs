namespace Kelto.Module;

/// <summary>What the scene of the circulation tells about its parts.</summary>
public sealed class CirculatorySystemV2Defined : ListDefined<CirculatorySubmodelDefinition>
{
    internal override IReadOnlyCollection<string> ReadTables => [CirculatorySystemDefined.submodel];

    protected override string ParsedName => CirculatorySystemDefined.submodel + "V2";

    protected override bool FollowsLanguage => true;

    public static CirculatorySystemV2Defined GetInstance() => Loaded<CirculatorySystemV2Defined>();

    public CirculatorySubmodelDefinition? GetDefByName(string name) => list.Find(row => row.sm_name == name);

    /// <summary>What is told about a part; some stand for a part of the body that has a text of its own.</summary>
    public SubmodelDefinition? Describe(string name) => GetDefByName(name) is not { } row ? null
        : string.IsNullOrEmpty(row.relativedName) ? row
        : SubmodelDefined.GetInstance().GetDefByName(row.relativedName);

    protected override void Load() => Init(CirculatorySystemDefined.submodel);
}
