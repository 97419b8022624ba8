namespace Kelto.Module;

/// <summary>Names the structures of a conducting nerve.</summary>
public sealed class NerveConductionPanel : OlderPartInfoPanel
{
    protected override string MissingRow => "传导解释_未配置";

    protected override SubmodelDefinition? Describe(string name) => SubmodelDefined.GetInstance().GetDefByName(name);
}
