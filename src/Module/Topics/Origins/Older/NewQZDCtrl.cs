/*
 * Answers taps on the areas where muscles hold, and lends its static painting helpers to other
 * views. Setting up ALL_START_STOP switches the taps on; QzdClickModel then sorts each tap, and
 * SelectArea looks up the row, paints the bones, shows the muscle and tells the host. The paint,
 * oldSelectObj and resetHandler hold what is shown now. ResetQzdHight takes all of it back, while
 * the timed routine hides only the muscle.
 */
using System.Collections;
using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Where muscles begin and end, in the older views: a tapped area is painted on its bones and shows its muscle for three
/// seconds. All views take from here how such areas look.
/// </summary>
public sealed class NewQZDCtrl : Component
{
    private const string AreaTag = "ALL_START_STOP";
    private const string CopyPrefix = "QZD_";
    private const string SplitType = "QZD";
    private const float Seconds = 3;

    private readonly ResBzjgDao _bzjgDao = new ResBzjgDaoImpl();
    private readonly AreaPaint paint = new();
    private Material? overlay;
    /// <summary>
    /// The area tapped last; when it is set, ResetOldSelectColor also clears the name on the
    /// canvas.
    /// </summary>
    private SceneObject? oldSelectObj;

    /// <summary>Takes the muscles away again that are shown for a moment.</summary>
    private Action? resetHandler;

    public static NewQZDCtrl? instance => ScenePlaced.Find<NewQZDCtrl>();

    /// <summary>Lies over bones in the colours of its picture.</summary>
    public Material? currentHighAddMat => overlay ??= BuiltIn.Load<Material>("Materials/Landmarks/Ends");

    /// <summary>Areas answer taps.</summary>
    public bool isQZD { get; private set; }

    private OlderTaps Taps => field ??= new OlderTaps(nameof(QzdClickModel), QzdClickModel);

    /// <summary>Paints both ends of a muscle on its bones; views of all ends have copies of the bones for it.</summary>
    internal static void Paint(AreaPaint paint, KevrRgb row, string? sceneType, Func<string, Model?> find)
    {
        // In the two scenes of all ends a bone "A" is looked up as "QZD_A"; in other scenes the
        // bone itself is painted.
        string prefix = sceneType is "ALL_START_STOP" or "TEXTBOOK_ALL_START_STOP" ? CopyPrefix : "";
        // Names without a model are dropped, so the bones that are found still get painted.
        Model[] bones =
            [.. row.sq_load_model_list.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(name => find(prefix + name)).OfType<Model>()];
        if (bones.Length > 0 && paint.MakeOverlay(instance?.currentHighAddMat, row.split_name) is { } ends)
        {
            Array.ForEach(bones, bone => paint.Cover(bone, ends));
        }
    }

    /// <summary>Areas are only tapped, never seen.</summary>
    internal static void ShowSpots(SceneObject? template)
    {
        // A missing template or one without data gives an empty loop.
        foreach (Model? spot in template?.Get<TemplateData>()?.models ?? [])
        {
            if (spot.Alive() is { Object.Tag: AreaTag } area)
            {
                // The area is displayed so that it can be hit, and then its renderers are switched
                // off so that nothing of it is drawn.
                area.BecomeDisplay();
                HideLook(area);
            }
        }
    }

    internal static void HideLook(Model spot)
    {
        foreach (MeshRenderer renderer in spot.Object.Components.OfType<MeshRenderer>())
        {
            renderer.IsOn = false;
        }
    }

    internal static bool IsTooth(string name) =>
        name.EndsWith("Ya_L", StringComparison.Ordinal) || name.EndsWith("Ya_R", StringComparison.Ordinal);

    public void SetQzdClickModelState(bool isUse)
    {
        isQZD = isUse;
        Taps.Take(isUse);
    }

    public void QzdClickModel(Vector3 point)
    {
        SceneObject? picked = OlderTaps.Under(point);
        switch (picked)
        {
            // A tap that hits nothing clears the choice and the paint, and the host hears of it.
            case null:
                ModelControll.instance?.CancleSelect();
                ResetQzdHight();
                EngineMessageManager.SendMessageToRn(SceneInnerMessage.ClickBlank, "");
                break;
            // A tap on the menu leaves the selection as it is.
            case { Tag: "RightMenu" }:
                break;
            case { Tag: AreaTag }:
                SelectArea(picked);
                break;
            default:
                SelectPart(picked);
                break;
        }
    }

    public void ResetQzdHight()
    {
        // The field is emptied before the handler runs, so a routine still waiting no longer finds
        // its action there and hides nothing a second time.
        Action? hide = resetHandler;
        resetHandler = null;
        hide?.Invoke();
        ResetOldSelectColor();
        EngineMessageManager.SendMessageToRN(nameof(SceneInnerMessage.CancelQzdHight), null, "");
    }

    public void RightMenuCancelHight()
    {
        if (isQZD)
        {
            ResetQzdHight();
            StopRoutines();
        }
    }

    protected override void Created()
    {
        SceneManagement.instance.OnInitSubmodel += (type, _) =>
        {
            if (type == "ALL_START_STOP")
            {
                InitData();
            }
        };
        SceneManagement.instance.Older.OldSceneExits += _ => ExitQZD();
        OlderView.Current.Closes += ExitQZD;
    }

    private void InitData()
    {
        ResetOldSelectColor();
        ShowSpots(LoadTemplate.instance.FindTemplateInstance("JiRouQiZhiDian"));
        SetQzdClickModelState(true);
    }

    private void ExitQZD()
    {
        // Must come before the state is switched off: RightMenuCancelHight does nothing once isQZD
        // is false, and paint and muscle would stay.
        RightMenuCancelHight();
        SetQzdClickModelState(false);
    }

    private void SelectArea(SceneObject area)
    {
        // A repeated tap is ignored only while the area's model still counts as selected;
        // otherwise it is painted anew.
        if (area == oldSelectObj && area.Get<Model>() is { isSeleted: true })
        {
            return;
        }

        ModelControll.instance?.CancleSelect();
        ResetOldSelectColor();
        oldSelectObj = area;
        KevrRgb row = _bzjgDao.queryKevrRgb(area.Name, SplitType);
        // An empty mod_name means that there is no usable row. The old paint is gone by then, and
        // nothing new is shown.
        if (row.mod_name.Length > 0)
        {
            Paint(paint, row, PublicData.instance.kevrNoun?.sceneType, name => ScenePlaced.Of<ModelControll>().allModelData.GetValueOrDefault(name).Alive());
            OlderCanvas.Current.Name(row.ch_name);
            ShowMuscle(row);
            ShowMessage(row);
        }
    }

    /// <summary>The copies of bones and the teeth can't be chosen.</summary>
    private void SelectPart(SceneObject picked)
    {
        // Runs for bone copies and teeth too, so tapping one still clears the last area although
        // it can't be chosen.
        ResetQzdHight();
        if (!picked.Name.Contains(CopyPrefix) && !IsTooth(picked.Name) && ModelControll.instance?.ChooseModelnoSetRotate(picked) is { } part)
        {
            ModelClickController.instance?.SetModelInfoSSP(part, BzjgFunctionTypeCtrl.Instance?.ReturnSendModelTitle(part) ?? "sspModel");
        }
    }

    private void ShowMuscle(KevrRgb row)
    {
        if (ModelControll.instance is not { } registry || registry.allModelData.GetValueOrDefault(row.mod_name).Alive() is not { } muscle)
        {
            kelto_log.kelto_write_log($"起止点===={row.mod_name}====不存在此模型");
            return;
        }

        // Taken before anything is displayed, so that only pieces hidden until now are hidden
        // again. If the left piece was visible and the right one not, just the right one comes and
        // goes.
        Model[] hidden = [.. registry.RelationModelChoose(muscle).Where(piece => !piece.isActive)];
        foreach (Model piece in hidden)
        {
            piece.BecomeDisplay();
            piece.BecomeTranslucent();
        }

        Action hide = () => Array.ForEach(hidden, piece => piece.Alive()?.BecomeHide());
        // Added rather than assigned, because SelectArea does not hide the muscle of the tap
        // before; several may wait here, each with its own routine.
        resetHandler += hide;
        Run(HideLater(hide));
    }

    private IEnumerator HideLater(Action hide)
    {
        yield return Wait.Seconds(Seconds);
        // The action is missing if ResetQzdHight has already run it. Each tap makes its own
        // delegate, so one routine can't remove that of another.
        if (resetHandler?.GetInvocationList().Contains(hide) == true)
        {
            resetHandler -= hide;
            hide();
        }
    }

    private void ResetOldSelectColor()
    {
        paint.Clear(false);
        if (oldSelectObj is not null)
        {
            OlderCanvas.Current.Name(null);
        }

        oldSelectObj = null;
    }

    private static void ShowMessage(KevrRgb row)
    {
        var told = new JsonObject { ["AcuMessage"] = Kelto_DirFiles.ToSixteen(JsonHelper.Write(row)) };
        kelto_log.kelto_write_log(told.ToJsonString());
        EngineMessageManager.SendMessageToRN("SSP", told, "");
    }
}
