/*
 * Picks a part in two steps driven by messages: CursorPreSelect casts a ray and marks the part it
 * meets, and CursorSelected sends that part on as a click. The field currentModel carries the pick
 * from the first step to the second.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>With the cursor, a first pick only marks a part; a second step selects it.</summary>
public sealed class PreSelectionFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive)
    : BaseNoUIModelFuction(mv, fid, defaultEventActive)
{
    private Model? currentModel;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CursorPreSelect:
                // Without a Vector3 in the message the pick is made at screen point (0, 0).
                SelectModel(para is Vector3 point ? point : default);
                break;
            case SceneMessageCMD.CursorSelected:
                Select();
                break;
        }
    }

    public void SelectModel(Vector3 mousePosition)
    {
        if (ModelView.LookingCamera is not { } camera)
        {
            return;
        }

        Ray ray = camera.RayThrough(new Vector2(mousePosition.X, mousePosition.Y));
        // An object that is hit but carries no Model changes neither the pick nor the mark.
        if (!RaySpace.Nearest(ray, out RayHit hit, layerMask: ModelMoves.LayersSeenBy(camera)))
        {
            Mark("");
        }
        else if (hit.Object.Get<Model>() is { } part)
        {
            currentModel = part;
            Mark(part.PartName);
        }
    }

    public void Select()
    {
        // Before a first pick there is nothing to select, and no message goes out.
        if (currentModel.Alive() is { } part)
        {
            Mark("");
            SendMessageInModelView(ModelView.Id, SceneMessageCMD.ModelClick, part.PartName);
        }
    }

    private void Mark(string name) => SendMessageInModelView(ModelView.Id, SceneMessageCMD.CusorOverModel, name);
}
