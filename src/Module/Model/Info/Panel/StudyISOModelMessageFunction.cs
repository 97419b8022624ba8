/*
 * Remembers the search data that the panel was opened for and returns to it when a selection is
 * cancelled. Search and cancel messages end here; others reach the base first, and only then may
 * the first menu be chosen.
 */
using System.Text.Json;

namespace Kelto.Module;

/// <summary>The panel of structures that the study mode shows alone: it always comes back to what they were opened for.</summary>
public class StudyISOModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active)
{
    private GlobalSearchData sceneChooseModelData = new(null, null);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.SearchModel)
        {
            // Null keeps what was remembered; anything that is not GlobalSearchData replaces it
            // with empty names.
            sceneChooseModelData = para is null ? sceneChooseModelData : para as GlobalSearchData ?? new GlobalSearchData("", "");
            return;
        }

        if (cmd == SceneMessageCMD.CancelSelect)
        {
            SendMessageInModelView(
                FunctionID.SearchFunction, SceneMessageCMD.SearchModel, JsonSerializer.Serialize(sceneChooseModelData));
            ChooseFirstMenu();
            return;
        }

        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.SimpleSelectModelRMUpdate && para is not null)
        {
            ChooseFirstMenu();
        }
    }
}
