/*
 * Turns selection messages into highlighted muscles and painted bones. ReceiveMessage hands a
 * tapped spot to SelectSpot and a tapped model to SelectModel; both fetch the row by the spot's
 * name, paint through NewQZDCtrl and tell the StartEndPoint function. SelectSpot notes in
 * qzdRelationDic which spot brought a muscle, and SelectModel reads it when that muscle is tapped
 * later. oldHighJrName keeps what is lit, so that the next choice or a cancel can put it out.
 */
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The skeleton with the spots on which muscles hold. A tapped spot brings its muscle and paints where that begins and
/// ends; a later tap on the muscle paints it again.
/// </summary>
public sealed class QzdModelView : AnatomyModelView
{
    private const string Ends = "JiRouQiZhiDian";
    private const string BonePrefix = "QZD_";
    private const string SplitType = "QZD";

    private readonly ResBzjgDao _bzjgDao = new ResBzjgDaoImpl();
    private readonly AreaPaint paint = new();

    /// <summary>The spot that was last tapped for a muscle.</summary>
    private readonly Dictionary<string, string> qzdRelationDic = [];

    /// <summary>
    /// Empty when nothing is lit. It may also name a part that is no muscle, since SelectModel
    /// stores each part it accepts.
    /// </summary>
    private string oldHighJrName = "";

    public QzdModelView(
        BaseKeltoScene scene, string noun, FunctionID id, System.Numerics.Vector3 position, int x = 0, int y = 0, int width = 0, int height = 0)
        : base(scene, noun, id, position, x, y, width, height)
    {
    }

    public QzdModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, System.Numerics.Vector3 position, PPTRkeyMode mode,
        int x = 0, int y = 0, int width = 0, int height = 0,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : base(scene, mark, id, position, mode, x, y, width, height, additionalEmergencyList, additionalHideModelList)
    {
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        // Only the look of the spots is switched off here; without the template the loop is empty.
        foreach (Model? spot in LoadTemplate.instance.FindTemplateInstance(Ends, this)?.Get<TemplateData>()?.models ?? [])
        {
            if (spot.Alive() is { } area)
            {
                NewQZDCtrl.HideLook(area);
            }
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.QzdSelect:
                SelectSpot(para?.ToString() ?? "");
                break;
            case SceneMessageCMD.ModelClick:
                SelectModel(para?.ToString() ?? "");
                break;
            case SceneMessageCMD.CancelSelect:
                paint.Clear(false);
                CancelMuscle();
                break;
            case SceneMessageCMD.Reset:
                Reset();
                break;
            default:
                base.ReceiveMessage(source, cmd, para);
                break;
        }
    }

    public override void Reset()
    {
        base.Reset();
        paint.Clear(false);
        CancelMuscle();
    }

    public override void Exit()
    {
        paint.Clear(false);
        base.Exit();
    }

    /// <summary>Shows a muscle with all its pieces, or hides it.</summary>
    public void SetMuscleActive(string muscleName, bool active) => ForPieces(muscleName, part =>
    {
        // Comes first in both cases, so that no highlight is carried over into the shown or hidden
        // state.
        part.BecomeNormal();
        if (active)
        {
            part.BecomeDisplay();
        }
        else
        {
            part.BecomeHide();
        }
    });

    public void SetMuscleSelect(string muscleName, bool select) => ForPieces(muscleName, part =>
    {
        if (select)
        {
            part.BecomeHight();
        }
        else
        {
            part.BecomeNormal();
        }
    });

    private void SelectSpot(string spot)
    {
        LogPick(spot, SceneMessageCMD.QzdSelect);
        paint.Clear(false);
        KevrRgb row = _bzjgDao.queryKevrRgb(spot, SplitType);
        // The former muscle loses its highlight but is not hidden, so muscles brought by earlier
        // spots stay in view.
        if (oldHighJrName.Length > 0)
        {
            SetMuscleSelect(oldHighJrName, false);
        }

        // Stored even when empty, since after an unknown spot nothing is lit any more.
        oldHighJrName = row.mod_name;
        if (row.mod_name.Length == 0)
        {
            return; // nobody knows the spot
        }

        Paint(row);
        qzdRelationDic[row.mod_name] = spot;
        // Has to come before the highlight, because SetMuscleActive sets the pieces back to normal
        // and would wipe it out.
        SetMuscleActive(row.mod_name, true);
        SetMuscleSelect(row.mod_name, true);
        Tell(row);
    }

    private void SelectModel(string name)
    {
        // Bone copies and teeth are turned away before anything changes, so the present selection
        // stays.
        if (name.Contains(BonePrefix) || NewQZDCtrl.IsTooth(name))
        {
            return;
        }

        LogPick(name, SceneMessageCMD.ModelClick);
        // Tapping the lit part again skips this, and its other pieces keep their highlight.
        if (oldHighJrName.Length > 0 && oldHighJrName != name)
        {
            SetMuscleSelect(oldHighJrName, false);
        }

        GetModelByName(name)?.BecomeHight();
        oldHighJrName = name; // also one without a known spot is put out again later
        // After spot S brought muscle M, a tap on M paints the bones of S again; if two spots
        // brought M, the later one counts. A part without a spot is only lit, and the paint stays
        // as it was.
        if (qzdRelationDic.GetValueOrDefault(name) is not { Length: > 0 } spot)
        {
            return;
        }

        paint.Clear(false);
        KevrRgb row = _bzjgDao.queryKevrRgb(spot, SplitType);
        Paint(row);
        Tell(row);
        // Sent after Tell, so the function gets the row before the name of the clicked model.
        SendMessageInModelView(Id, FunctionID.StartEndPoint, SceneMessageCMD.ModelClick, name);
    }

    private void Paint(KevrRgb row) => NewQZDCtrl.Paint(paint, row, _kevrNoun?.sceneType, GetModelByName);

    private void CancelMuscle()
    {
        // The check keeps an empty or unknown name away from ForPieces, which would log it as an
        // error.
        if (GetModelByName(oldHighJrName) is not null)
        {
            SetMuscleSelect(oldHighJrName, false);
        }

        oldHighJrName = "";
        EngineMessageManager.SendMessageToRN(nameof(SceneInnerMessage.CancelQzdHight), null, "");
    }

    private void Tell(KevrRgb row)
    {
        Log.Info(JsonSerializer.Serialize(new { AcuMessage = Kelto_DirFiles.ToSixteen(JsonSerializer.Serialize(row)) }));
        SendMessageInModelView(Id, FunctionID.StartEndPoint, SceneMessageCMD.QzdSelect, row);
    }

    private void ForPieces(string muscle, Action<Model> action)
    {
        // The action runs on all pieces that RelationModelChoose gives for the muscle; a missing
        // model is only logged, and the caller goes on.
        if (GetModelByName(muscle) is { } part)
        {
            RelationModelChoose(part).ForEach(action);
        }
        else
        {
            kelto_log.error_log($"起止点===={muscle}====不存在此模型");
        }
    }

    private static void LogPick(string name, SceneMessageCMD cmd) => Log.Info($"current select modelName is {name} ,mode is {cmd}");
}
