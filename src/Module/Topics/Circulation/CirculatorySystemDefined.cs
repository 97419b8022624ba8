namespace Kelto.Module;

/// <summary>A part of the circulation models, which may borrow the texts of another part.</summary>
public sealed class CirculatorySubmodelDefinition : SubmodelDefinition
{
    /// <summary>The part whose texts are shown instead; empty for its own.</summary>
    public string relativedName { get; set; } = "";
}

public sealed class CirculatorySystemDefined : KeyedDefined<CirculatorySubmodelDefinition>
{
    public const string submodel = "PC_CirculatorySystem";

    protected override string ParsedName => submodel;

    protected override bool FollowsLanguage => true;

    public static CirculatorySystemDefined GetInstance() => Loaded<CirculatorySystemDefined>();

    public CirculatorySubmodelDefinition? GetDefByName(string name) => Find(name);

    protected override string KeyOf(CirculatorySubmodelDefinition row) => row.sm_name;
}
