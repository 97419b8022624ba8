/*
 * Shows the view fields of a scanned model as a list with their marks below, and links that list
 * to the model and its numbered points. The entries are loaded in the constructor and handed to
 * the base list in UiInstance. Choosing a field turns the model and shows that field's points;
 * choosing a mark moves the camera and leaves only its point. In the other direction, a point
 * tapped on the model arrives as MultiListUIRefresh and is marked in the list.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The view fields of a scanned model and their marks. A field turns the model, a mark brings the model near.</summary>
public sealed class ZSMXRightMenuFunction : BaseMultiStyleListFunction
{
    private const string defultName = "视野";
    private const string title = "解剖结构";

    /// <summary>How the model stands in each view field, in degrees.</summary>
    private static readonly Dictionary<string, Vector3> turns = new()
    {
        ["ShiYe_01"] = default,
        ["ShiYe_02"] = new(0, 90, 0),
        ["ShiYe_03"] = new(0, 180, 0),
        ["ShiYe_04"] = new(90, 0, 0),
        ["ShiYe_05"] = new(-90, 0, 0),
        ["ShiYe_06"] = default,
        ["ShiYe_07"] = new(0, -90, 0),
        ["ShiYe_08"] = default,
    };

    public ZSMXRightMenuFunction(BaseModelView modelView, FunctionID functionId, bool defaultEventActive)
        : base(modelView, functionId, defaultEventActive) =>
        multiStyleList.multiStyleLists = ZSMXDefined.Instance.GetMultiStyleListByNounNo(modelView.Scene.tempNoun?.nounNo ?? "");

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        InitializeData(multiStyleList, defultName, title);
        // Hidden only after the base has been given its data; a model without marks shows no list.
        if (multiStyleList.multiStyleLists.Count == 0)
        {
            _currentGcomponent.Active = false;
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // A refresh whose para is not a mark row is ignored.
        if (cmd == SceneMessageCMD.MultiListUIRefresh && para is zsmx_mark_info mark)
        {
            Mark(mark);
        }
        else if (cmd == SceneMessageCMD.Reset)
        {
            Reset(multiStyleList, defultName, title);
        }
    }

    public override void SelectOnClick(UiEventContext context)
    {
        base.SelectOnClick(context);
        // Only in the SINGLE style does the button show or hide all points at once. The base runs
        // first, and the state is read after it.
        if (styleType == MuiltStyle.SINGLE)
        {
            TellPoints(SceneMessageCMD.ZSMXSetAllPointUIState, SelectButton.IsSelected);
        }
    }

    public override void ListOnclick(UiEventContext context)
    {
        base.ListOnclick(context);
        if (context.Sender.DataB is MultiStyleListSecondaryData field)
        {
            ChangeShiYe(field.name);
            // The points not named here are hidden by the panel.
            TellPoints(SceneMessageCMD.ZSMXDisplayPointsOnShiYe, field.children.Select(mark => mark.name).ToList());
            kelto_log.kelto_write_log($"ListOnclick:{field.ch_name},{field.name}");
        }
    }

    public override void SecondaryListOnclick(UiEventContext context)
    {
        base.SecondaryListOnclick(context);
        if (context.Sender.DataB is MultiStyleListSecondaryData { data: zsmx_mark_info row } mark)
        {
            ModelView.ChangeCameraAnim(row.camera_params, false);
            TellPoints(SceneMessageCMD.ZSMXISOPoint, mark.name);
            kelto_log.kelto_write_log($"SecondaryListOnclick:{mark.ch_name},{mark.name}");
        }
    }

    private void ChangeShiYe(string field)
    {
        // The camera is reset for every field, but the model turns only for a name in turns:
        // "ShiYe_02" sets 90 degrees about y, "ShiYe_01" sets no turn, and an unknown name leaves
        // the rotation as it was.
        ModelView.ResetCamera();
        if (turns.TryGetValue(field, out Vector3 turn))
        {
            ModelView.ModelOperatorHandle?.newSceneObject.Place.Rotation = Angles.FromEuler(turn);
        }
    }

    private void TellPoints(SceneMessageCMD cmd, object para) => SendMessageInScene(FunctionID.ZSMXPointFunction, cmd, para);

    /// <summary>Shows what was chosen on the model.</summary>
    private void Mark(zsmx_mark_info row)
    {
        MultiStyleListSecondaryData? field = multiStyleList.multiStyleLists.Find(group => group.name == row.parent_name);
        // Fails both when the group is missing, which gives null, and when the mark is not in it,
        // which gives -1. The third mark of a group gives place 2.
        if (field?.children.FindIndex(mark => mark.name == row.name) is >= 0 and var place)
        {
            UpdateUIStatus(field, place);
        }
    }
}
