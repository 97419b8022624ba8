using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What else can be asked of the tree of layers.</summary>
public static class LayerTreeExtensions
{
    public static void SendCancelSelectedMessageToRn(this BaseModelLayerFunction function) =>
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.ClickBlank, "");

    public static void ReturnLayerParentInfoToRn(this BaseModelLayerFunction function, string name, JsonObject data) =>
        EngineMessageManager.SendMessageToRN(name, data, "message : ");

    /// <summary>The parts that the last choice has added.</summary>
    public static List<string> GetAddNames(this LayerStateGroup group) =>
        [.. PartsIn(group.currentShowItems).Except(PartsIn(group.currentShowItems1))];

    /// <summary>The parts that the last choice has let go.</summary>
    public static List<string> GetRemoveNames(this LayerStateGroup group) =>
        [.. PartsIn(group.currentShowItems1).Except(PartsIn(group.currentShowItems))];

    /// <summary>Marks the groups above as selected when all in them is; what counts as chosen stays as it is.</summary>
    public static void ChangePanrent(this LayerStateGroup group, LayerInfo node)
    {
        for (LayerInfo at = node; at is { isExist: true, parent: { } above }; at = above)
        {
            above.isSelected = Array.TrueForAll(above.children, child => child.isSelected);
        }
    }

    private static IEnumerable<string> PartsIn(List<LayerInfo> nodes) =>
        nodes.Where(node => node is { isExist: true, isLeafNode: true }).Select(node => node.name);
}
