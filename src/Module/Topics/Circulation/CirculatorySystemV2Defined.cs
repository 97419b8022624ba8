namespace Kelto.Module;

/// <summary>What the scene of the circulation tells about its parts.</summary>
public sealed class CirculatorySystemV2Defined : ListDefined<CirculatorySubmodelDefinition>
{
    internal override IReadOnlyCollection<string> ReadTables => [CirculatorySystemDefined.submodel];

    protected override string ParsedName => CirculatorySystemDefined.submodel + "V2";

    protected override bool FollowsLanguage => true;

    public static CirculatorySystemV2Defined GetInstance() => Loaded<CirculatorySystemV2Defined>();

    public CirculatorySubmodelDefinition? GetDefByName(string name) => list.Find(row => row.sm_name == name);

    public SubmodelDefinition? Describe(string name) => Describe(GetDefByName(name));

    /// <summary>What is told about a part; some stand for a part of the body that has a text of its own.</summary>
    public static SubmodelDefinition? Describe(CirculatorySubmodelDefinition? row) => row is null ? null
        : string.IsNullOrEmpty(row.relativedName) ? row
        : SubmodelDefined.GetInstance().GetDefByName(row.relativedName);

    protected override void Load() => Init(CirculatorySystemDefined.submodel);
}
