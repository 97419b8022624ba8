/*
 * Shows one muscle with its two ends and answers the panel's switches. PostLoadProcess makes the
 * muscles translucent and settles which end's frame is visible first; from then on ReceiveMessage
 * passes each switch to its method. A frame's visibility rests on two things kept apart:
 * isKuangXian, whether frames are wanted at all, and one flag for each end. Switch and ShowFrames
 * combine them, so a change to one must keep the flags in step with what is on screen.
 */
using System.Numerics;

namespace Kelto.Module;

/// <summary>One muscle, see-through, on its bones, with the areas where it begins and ends and a frame around each.</summary>
public sealed class SingleQzdModelView : AnatomyModelView
{
    private const string Muscles = "JR";
    private readonly string[] musclesArr;
    private bool isKuangXian = true;
    /// <summary>
    /// These two defaults describe a muscle with a known start, the case in which PostLoadProcess
    /// hides the stop frame; it swaps them when only the stop is known.
    /// </summary>
    private bool isStartKuangXianVisible = true;
    private bool isStopKuangXianVisible;
    private string oldSelect = "";

    public SingleQzdModelView(
        BaseKeltoScene scene, Vector3 position, AnatomyModelView? parentView, string nameList, string sceneType, kevr_rgb? row,
        string muscles, MarkerEntity? mark = null)
        : base(scene, position, parentView, nameList, sceneType, FunctionID.ModelView_Anatomy)
    {
        curQzdInfo = row;
        // Without a mark, the value that the base class holds is kept.
        currentShowMarker = mark ?? currentShowMarker;
        HashSet<string> known = [.. (KevrTemplateDefined.GetInstance().GetModelsByTemplateName(Muscles) ?? []).Select(part => part.model_name)];
        // Takes the listed models that the template knows as muscles, then adds the given ones;
        // Union drops duplicates. With "F,A,M" listed, only M known and "M,N" given, the result is
        // M and N. If the template is missing, only the given ones remain.
        musclesArr = [.. Names(nameList).Where(known.Contains).Union(Names(muscles))];
    }

    public kevr_rgb? curQzdInfo { get; }

    /// <summary>The muscle of a saved mark.</summary>
    public static SingleQzdModelView Create(BaseKeltoScene scene, string muscleName, MarkerEntity mark)
    {
        kevr_rgb? row = SingleQzdKeltoScene.GetQzdInfoByModName(muscleName);
        string muscles = PartGroups.TextWith(muscleName);
        return new SingleQzdModelView(
            scene, RecipeParts.Place, null, SingleQzdKeltoScene.ModelsOf(row, muscles), "START_STOP", row, muscles, mark);
    }

    public kevr_rgb? GetCurrentInfo() => curQzdInfo;

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        ForEach(musclesArr, static part => part.BecomeTranslucent());
        if (curQzdInfo is { } row)
        {
            ChangeCameraIfTold(row.camera_params);
            Room?.Follow(); // both ends are marked now, so all their bones are meant; a switch goes near to one
            if (row.start_model.Length > 0)
            {
                // Only one end is framed at first, and the start goes first. With only a stop, its
                // frame is left alone and the flags are swapped instead.
                SetModelVisible(row.stop_highlight_model, false);
            }
            else if (row.stop_model.Length > 0)
            {
                (isStartKuangXianVisible, isStopKuangXianVisible) = (false, true);
            }
        }

        UpdateDisplayModelsListInformation();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.ModelClick or SceneMessageCMD.QzdSelect:
                // The former part is reset before the new one is highlighted; the other way round,
                // choosing the same part twice would end with it unhighlighted.
                GetModelByName(oldSelect)?.BecomeNormal();
                oldSelect = para as string ?? "";
                GetModelByName(oldSelect)?.BecomeHight();
                break;
            case SceneMessageCMD.SingleQzdMuscleHide when para is bool hide:
                MuscleHideBtn(hide);
                break;
            case SceneMessageCMD.SingleQzdKuangVisible when para is bool show:
                ShowFrames(show);
                break;
            case SceneMessageCMD.SingleQzdStartPointVisible when para is bool show:
                StartPointSwitchBtn(show);
                break;
            case SceneMessageCMD.SingleQzdStopPointVisible when para is bool show:
                StopPointSwitchBtn(show);
                break;
        }
    }

    public void MuscleHideBtn(bool hide) => ForEach(musclesArr, part =>
    {
        if (hide)
        {
            part.BecomeHide();
        }
        else
        {
            // Shown again means translucent, the state PostLoadProcess gave the muscles, so that
            // the bones behind stay visible.
            part.BecomeTranslucent();
        }
    });

    public void StartPointSwitchBtn(bool show)
    {
        // Stored even when there is no start to show, as ShowFrames and StopPointSwitchBtn read it
        // later.
        isStartKuangXianVisible = show;
        if (curQzdInfo is { start_model.Length: > 0 } row)
        {
            Switch(show, row.start_model, row.start_highlight_model, row.start_camera_params);
        }
    }

    public void StopPointSwitchBtn(bool show)
    {
        isStopKuangXianVisible = show;
        if (curQzdInfo is not { stop_model.Length: > 0 } row)
        {
            return;
        }

        Switch(show, row.stop_model, row.stop_highlight_model, row.stop_camera_params);
        if (isStartKuangXianVisible && show)
        {
            // Switching the start off does not touch the camera, so it stays where the stop's
            // parameters have just put it. The call does not lead back here, so there is no loop.
            StartPointSwitchBtn(false);
        }
    }

    private void ShowFrames(bool show)
    {
        isKuangXian = show;
        if (curQzdInfo is not { } row)
        {
            return;
        }

        // Hiding applies to both ends, showing only to an end that is switched on. With the start
        // on and the stop off, turning frames on brings back the start frame alone.
        if (row.start_model.Length > 0 && (isStartKuangXianVisible || !show))
        {
            SetModelVisible(row.start_highlight_model, show);
        }

        if (row.stop_model.Length > 0 && (isStopKuangXianVisible || !show))
        {
            SetModelVisible(row.stop_highlight_model, show);
        }
    }

    private void Switch(bool show, string area, string frame, string camera)
    {
        if (!show)
        {
            SetModelVisible(frame, false);
            GetModelByName(area)?.BecomeNormal();
            return;
        }

        // While frames are turned off, an end can still be switched on: the camera moves, and the
        // frame waits for ShowFrames(true).
        if (isKuangXian)
        {
            SetModelVisible(frame, true);
        }

        ChangeCameraIfTold(camera);
    }

    private void ChangeCameraIfTold(string parameters)
    {
        // Empty parameters leave the camera where it is.
        if (parameters.Length > 0)
        {
            ChangeCamera(parameters, false);
        }
    }

    private void ForEach(IEnumerable<string> names, Action<Model> action) => ApplyModels(names, action);
}
