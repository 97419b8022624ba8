using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The twelve nerves in the older view.</summary>
public sealed class CranialNerveCtrl : OlderTopicCtrl
{
    public static CranialNerveCtrl Instance => World.Current.Single<CranialNerveCtrl>();

    public override string GetPanelName() => UIManager.IsHorizontal ? "CranialNervePanelH" : "CranialNervePanelV";
}
