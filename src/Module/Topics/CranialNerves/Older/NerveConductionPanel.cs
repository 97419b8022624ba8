/*
 * Passes the id from the host command OpenNerveConductionSt to NerveConductionCtrl, which looks up
 * the entry and changes the submodel; part descriptions are found by name in SubmodelDefined.
 */
namespace Kelto.Module;

/// <summary>Names the structures of a conducting nerve.</summary>
public sealed class NerveConductionPanel : OlderPartInfoPanel
{
    protected override string MissingRow => "传导解释_未配置";

    protected override SubmodelDefinition? Describe(string name) => SubmodelDefined.GetInstance().GetDefByName(name);

    [HostCommand(SceneReactMessage.OpenNerveConductionSt)]
    private static void Open(string id)
    {
        kelto_log.kelto_write_log("===OpenNerveConductionSt======" + id);
        NerveConductionCtrl.Instance.IntoShiTuByClickVideoMenu(id);
    }
}
