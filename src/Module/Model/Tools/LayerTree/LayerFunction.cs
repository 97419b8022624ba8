/*
 * Supplies the layer tree for a body from a JSON file in the package and turns actions on it into
 * messages. DisplayModels and HideModels go through Change, which records an undo step and calls
 * Show; undo and redo call Show directly. While the panel is open, the other interface and the
 * orientation figure are put away and the back key closes the panel.
 */
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The tree of layers of a whole body.</summary>
public sealed class LayerFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelLayerFunction(view, fid, active)
{
    private const string File = "NewLayerData.json";

    public override bool IsExpendLevelOne() => false;

    public override void DisplayModels(List<string> names) => Change(true, names);

    public override void HideModels(List<string> names) => Change(false, names);

    public override void SelectModels(LayerInfo node, List<string> names)
    {
        // The same command goes out with two kinds of data: the view gets the names of the parts,
        // and ModelMessage gets the group itself if the node has one. Without a group its name is
        // sent as empty text.
        SendMessageInModelView(
            ModelView.Id, SceneMessageCMD.ParentMenuSelect, new ModelsSelectBackEvent(node.parentInfo?.ch_name ?? "", "", names));
        if (node.parentInfo is { } group)
        {
            SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.ParentMenuSelect, group);
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            // Undo applies the opposite of the recorded step. It goes through Show and not Change,
            // since replaying a step must not record a new one.
            case SceneMessageCMD.UnDo when para is EventRecord { data: LayerBackEvent step }:
                Show(step.ModelList, !step.IsShow);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { data: LayerBackEvent step }:
                Show(step.ModelList, step.IsShow);
                break;
            // An empty name, or one for which no group is defined, is ignored.
            case SceneMessageCMD.RecoveryParentModelsMenu when para is ModelsSelectBackEvent { ParentModelName: { Length: > 0 } name }
                && ResModelParentDefined.GetInstance().GetDefByChName(name) is { } group:
                SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.ParentMenuSelect, group);
                break;
        }
    }

    /// <summary>
    /// Runs on a worker thread, so it must not touch the scene. If the file can't be opened or
    /// parsed, the exception ends the task and ShowPanel goes on without a tree.
    /// </summary>
    protected override LayerInfo? ReadLayerData()
    {
        using FileStream file = System.IO.File.OpenRead(World.Current.Folders.InPackage(File));
        using JsonDocument tree = JsonDocument.Parse(file);
        return Read(tree.RootElement);
    }

    protected override void OverrideUiInstance(bool isHorizontal) =>
        CurrentUiPanelProxy = UiManager.CreateUComponentAgent<LayerPanel>(this, null, EventActive, UIDisplayArea.Null);

    /// <summary>
    /// Each step here has its counterpart in CloseLayerEvent, so a change to one needs the same in
    /// the other. The back key is taken and freed under the same name.
    /// </summary>
    protected override void EnterLayerEvent()
    {
        UiManager.SetGlobalFGUIActive(false);
        SendMessageInScene(FunctionID.XiaoRen, SceneMessageCMD.CloseXiaoRen, null);
        GetScene().TakeBackKey(nameof(LayerPanel), ExitPanel);
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.OpenLayerPanel, "");
    }

    protected override void CloseLayerEvent()
    {
        UiManager.SetGlobalFGUIActive(true);
        SendMessageInScene(FunctionID.XiaoRen, SceneMessageCMD.OpenXiaoRen, null);
        GetScene().FreeBackKey(nameof(LayerPanel));
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.CloseLayerPanel, "");
    }

    /// <summary>
    /// A node whose "children" is missing or isn't an array gets an empty list. The name is
    /// required: without that property, reading the whole tree fails.
    /// </summary>
    private static LayerInfo Read(JsonElement node) => new(
        node.GetProperty("name").GetString()!,
        node.TryGetProperty("children", out JsonElement below) && below.ValueKind == JsonValueKind.Array
            ? [.. below.EnumerateArray().Select(Read)] : []);

    /// <summary>Only what really changes is recorded, so that undo leaves the rest of the branch alone.</summary>
    private void Change(bool isShown, List<string> names)
    {
        // Worked out before Show, because afterwards the parts would already be in the wanted
        // state. Hiding A and B when B is already hidden records only A, so undo doesn't bring B
        // back.
        var step = new LayerBackEvent(isShown, names.FindAll(name => AnatomyModelView?.GetModelByName(name)?.isActive != isShown));
        // Gets all the names; only the record is narrowed down.
        Show(names, isShown);
        if (step.ModelList.Count == 0)
        {
            return;
        }

        SendMessageInModelView(
            FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent, new EventRecord(FunctionID.Layer, "-", step));
    }

    private void Show(List<string> names, bool isShown)
    {
        SendMessageInModelView(
            ModelView.Id, isShown ? SceneMessageCMD.DisplayModelsInView : SceneMessageCMD.HideModelsInView, names);
        // Sent after the change, so that the list of displayed parts is asked for when the view
        // has been told of it.
        SendMessageInModelView(
            FunctionID.RightMenu, SceneMessageCMD.RefreshRightMenuByModelNames, AnatomyModelView?.GetDisplayModelList() ?? []);
    }
}

/// <summary>The undo record of a branch shown or hidden in the tree of layers.</summary>
public sealed class LayerBackEvent(bool isShow, List<string> modelList)
{
    /// <summary>
    /// The direction in which the step was first done: redo uses it as it is, undo turns it round.
    /// </summary>
    public bool IsShow { get; } = isShow;

    public List<string> ModelList { get; } = modelList;
}
