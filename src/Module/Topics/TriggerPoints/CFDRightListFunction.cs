/*
 * Fills a side list with the scene's trigger points and keeps its mark in step with the model. A
 * click in the list sends SelectOneCfd to the other functions, and the same message coming in
 * marks the row of that point. CancelSelect and Reset both reset the list. Without points the list
 * hides itself and ignores messages.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The points of a scene with several: list and model choose for each other.</summary>
public class CFDRightListFunction : BaseMultiStyleListFunction
{
    private readonly MultiStyleList? points;

    public CFDRightListFunction(BaseModelView mv, FunctionID fid, List<trigger_submodel>? triggerSubmodels, bool defaultEventActive)
        : base(mv, fid, defaultEventActive)
    {
        points = triggerSubmodels is null ? null : CFDDefined.GetInstance().GetCfdListUiData(triggerSubmodels);
        points?.defaultName = "触发点列表";
    }

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        if (points is { multiStyleLists.Count: > 0 })
        {
            InitializeData(points, MuiltStyle.SIMPLE, points.defaultName, points.defaultName);
        }
        else
        {
            _currentGcomponent.Active = false;
        }
    }

    public override void SecondaryListOnclick(UiEventContext context)
    {
        base.SecondaryListOnclick(context);
        if (context.Sender.DataB is MultiStyleListSecondaryData item)
        {
            kelto_log.kelto_write_log($"SecondaryListOnclick:{item.ch_name},{item.name}");
            // The sender is left out of the receivers, so its own message does not come back
            // through Mark.
            ModelView.SendMessageInModelView(Id, FunctionID.All_Exclude_Myself, SceneMessageCMD.SelectOneCfd, item.data, false);
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // Only the first group is used; with a null list or no group there is no row to mark or
        // reset.
        if (points is not { multiStyleLists: [var group, ..] })
        {
            return;
        }

        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect or SceneMessageCMD.Reset:
                Reset(points, points.defaultName, points.defaultName);
                break;
            case SceneMessageCMD.SelectOneCfd when para is trigger_submodel chosen:
                Mark(group, chosen);
                break;
        }
    }

    private void Mark(MultiStyleListSecondaryData group, trigger_submodel chosen)
    {
        // Rows carry the trigger number as their name. A point that is not in the list gives -1,
        // is logged and leaves the present mark alone.
        int index = group.children.FindIndex(item => item.name == chosen.trigger_no);
        if (index < 0)
        {
            kelto_log.LogWarning("未找到触发点 ：" + chosen.ch_name);
        }
        else
        {
            UpdateUIStatus(group, index);
        }
    }
}
