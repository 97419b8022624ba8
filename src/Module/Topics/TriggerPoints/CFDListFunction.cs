/*
 * Lists groups of trigger points in progressive columns, by area or by scheme, and acts on the
 * entry that is confirmed. The shared base fills the columns for the given type and handles going
 * back. Each subclass reacts to its own open message and has its own SelectConfirm: an area opens
 * the second scene through CFDDefined, while a scheme is sent to the other functions of the
 * current scene.
 */
namespace Kelto.Module;

/// <summary>Trigger points by body area or by complaint, in columns: alone or over the trigger-point scene.</summary>
public abstract class CFDListFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive, bool isOnlyUiScene, CfdType type)
    : BaseProgressiveListFunction(scene, fid, defaultEventActive)
{
    private const string Root = "QUYU0000";

    /// <summary>The list is the whole scene.</summary>
    protected bool _IsOnlyUiScene { get; } = isOnlyUiScene;

    protected abstract string Title { get; }

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        InitializePanelList(new ProgressiveListData
        {
            PanelTitle = Title,
            CrumbNavigationPrefix = "区域:",
            ProgressiveListItem = new ProgressiveListItem { Children = GetProgressiveListData(Root, type) },
        });
    }

    /// <summary>The same entries are chosen in the new columns.</summary>
    public override Action? PrepareNewForm()
    {
        // Read now, while the old columns are still there; read inside the returned action, it
        // would be the path of the new ones.
        int[] path = Columns.Path;
        return () => Columns.Follow(path);
    }

    public override void BackEvent()
    {
        // Over another scene BackEvent does nothing, as the exit message would concern the scene
        // beneath.
        if (_IsOnlyUiScene)
        {
            SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);
        }
    }
}

/// <summary>An area opens the scene of its points.</summary>
public class CFDAreaFunction : CFDListFunction
{
    public CFDAreaFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive, bool isOnlyUiScene)
        : base(scene, fid, defaultEventActive, isOnlyUiScene, CfdType.area) => objName = "AreaList";

    protected override string Title => "部位检索";

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // True, as the left menu sends it, shows the list and false hides it; a para that is no
        // bool is ignored.
        if (cmd == SceneMessageCMD.OpenPositon && para is bool isOpen)
        {
            UiDisplay(isOpen);
        }
    }

    public override void SelectConfirm()
    {
        if (!IsSend)
        {
            return;
        }

        if (!_IsOnlyUiScene)
        {
            base.SelectConfirm();
        }

        // Must run before ToSecondCfd: it fills triggerSubmodelList from trigger_no_list and makes
        // the area the current relation, which the message panel reads. If data is no
        // trigger_relation, the answer is null; that and an empty list of points both lead to the
        // toast.
        if (CFDDefined.GetInstance().ChangeTriggerRelation(data as trigger_relation) is { triggerSubmodelList: { Count: > 0 } points } area)
        {
            CFDDefined.GetInstance().ToSecondCfd(ShowCfdType.Single, points, ExitMode.remove);
            kelto_log.kelto_write_log("部位检索:" + area.ch_name);
        }
        else
        {
            HttpTool.ToastMsg("当前区域暂无触发点！");
        }
    }
}

/// <summary>The trigger-point scene lists the points of a scheme.</summary>
public class CFDSchemeFunction : CFDListFunction
{
    public CFDSchemeFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive, bool isOnlyUiScene)
        : base(scene, fid, defaultEventActive, isOnlyUiScene, CfdType.scheme) => objName = "SchemeList";

    protected override string Title => "症状方案检索";

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.OpenPlan && para is bool isOpen)
        {
            UiDisplay(isOpen);
        }
    }

    public override void SelectConfirm()
    {
        if (IsSend)
        {
            // The entry is sent as it is, without making it the current relation here. If it is no
            // trigger_relation, it is still sent, and the log line ends after its prefix.
            SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.ShowSchemeTriggerList, data);
            kelto_log.kelto_write_log("方案检索:" + (data as trigger_relation)?.ch_name);
        }
    }
}
