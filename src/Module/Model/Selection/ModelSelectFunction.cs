/*
 * Turns a clicked part name into a highlight, a list of selected parts and data for the panels.
 * ClickModel toggles the part when several may be selected; otherwise it clears the old selection
 * first and then selects the part or announces that nothing is selected. After either path the
 * current list goes out in a message. The list and the message data are the state that the private
 * steps share.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A selection of its own, one part or several, without undo and commands. Scenes carry it, but no tap reaches it: that
/// begins in <see cref="ModelClickFunction"/>, and <see cref="ModelSelectManager"/> keeps what is selected.
/// </summary>
public sealed class ModelSelectFunction(
    BaseModelView mv, FunctionID fid, bool defaultEventActive, bool canMultiSelect)
    : BaseModelFunction(mv, fid, defaultEventActive)
{
    public bool MultiSelectFlag { get; } = canMultiSelect;

    public List<Model> selection_scene_model_name { get; } = [];

    /// <summary>What the panels show of the selected part.</summary>
    public JsonObject? current_model_message_data { get; private set; }

    /// <summary>
    /// Null when the view is of another type; highlighting is then skipped while the list still
    /// changes.
    /// </summary>
    private AnatomyModelView? View => ModelView as AnatomyModelView;

    public override void Init() => Log.Info("Model select  function init.");

    public override void UiDispose()
    {
    }

    public override void Open()
    {
    }

    public override void Close()
    {
    }

    public void ClickModel(object? modelName)
    {
        Model? part = ModelView.GetModelByName(modelName as string);
        if (MultiSelectFlag)
        {
            Toggle(part);
        }
        else
        {
            // Read before the list is cleared below, or a second click on the selected part would
            // select it again instead of letting it go.
            bool wasSelected = part is not null && selection_scene_model_name.Contains(part);
            CancelHighlightOnSingle();
            if (part is null || wasSelected)
            {
                BroadcastCancelSelectOnSingle();
            }
            else
            {
                HighLightModel(part);
                BroadcastSelectedOnSingle(part);
            }
        }

        SendMessageInModelView(
            FunctionID.OutOfModelView, SceneMessageCMD.RefreshXiaoRenSelectState, selection_scene_model_name);
    }

    private void Toggle(Model? part)
    {
        if (part is null)
        {
            return;
        }

        // Remove reports whether the part was there, so one call both tests and deselects: with A
        // and B listed, clicking B leaves A, and clicking C gives A, B and C.
        if (selection_scene_model_name.Remove(part))
        {
            part.BecomeNormal();
        }
        else
        {
            HighLightModel(part);
        }
    }

    private void HighLightModel(Model part)
    {
        View?.SetModelSelected(part.PartName, true);
        selection_scene_model_name.Add(part);
    }

    private void CancelHighlightOnSingle()
    {
        // Parts that are gone get no change of look, yet they too leave the list with the clear
        // that follows.
        foreach (Model part in selection_scene_model_name.Where(part => !part.IsGone))
        {
            View?.SetModelSelected(part.PartName, false);
        }

        selection_scene_model_name.Clear();
        current_model_message_data = null;
    }

    private void BroadcastSelectedOnSingle(Model part)
    {
        SendMessageInModelView(FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, part);
        current_model_message_data = ModelView.GetModelInfo(part);
    }

    private void BroadcastCancelSelectOnSingle()
    {
        SendMessageInModelView(FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, null);
        ModelView.SendClickBlank();
        current_model_message_data = null;
    }
}
