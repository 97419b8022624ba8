/*
 * Shows one structure with its bones on top of an older view that is already open, and later
 * restores that view. Choose or InitSingleData brings in the request; the state of the view below
 * is put aside once, then the bones, the tap targets and the highlight follow in that order.
 * HighLighKong is the callback that ends this path once the tap targets are there.
 * ExitSingleJGScene undoes the steps, and isSingle guards entry, exit and a callback that comes
 * late.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>One structure alone on its bone, over the older view that is open.</summary>
public sealed partial class BzjgFunctionTypeCtrl
{
    /// <summary>
    /// Created compares the type of an ended detail with this value, so the same constant must be
    /// given to SetCurrentSubScene for the exit to run.
    /// </summary>
    private const string SingleType = "BONE_Form";
    private const string SingleName = "bone_form";

    /// <summary>Templates that may hold what can be tapped.</summary>
    private static readonly List<string> allNeedPzk =
    [
        "GXJG", "GXBZ", "GXXT", "DaChangJG", "DaNaoBanQiu_L", "DaNaoBanQiu_R", "DaNaoBanQiuYuYan_L", "DaNaoBanQiuYuYan_R", "FeiDuan",
        "FeiYe", "GanDuan", "GanYe", "NaoGanWaiXing", "PangGuangJG", "ShenJG", "WeiJG", "XiaoChangJG", "XiaoNaoDeWaiXing",
        "XiaoNaoZhengZhongShiZhuangQie_L", "XiaoNaoZhengZhongShiZhuangQie_R", "XinZangJG", "YiJG",
    ];

    /// <summary>
    /// Collects names over several structures shown in a row; EndSingle unloads just these, so
    /// templates that were there before stay loaded.
    /// </summary>
    private List<string> loadedPzks = [];
    private List<Model> pzkModels = [];
    /// <summary>
    /// Bones whose colliders are switched off at present; ResetBeforeSingle needs the list to
    /// switch them on again.
    /// </summary>
    private Model[] initSingleHighModels = [];

    /// <summary>What taps did before.</summary>
    private BzjgXtTypeData? typeBefore;

    public bool isSingle { get; private set; }

    /// <summary>
    /// The command decides the kind here, whatever type the text carries; the last arm serves
    /// chooseGXXT. Without an instance the command has no effect.
    /// </summary>
    [HostCommand(SceneReactMessage.chooseGXBZ, SceneReactMessage.chooseGXJG, SceneReactMessage.chooseGXXT)]
    private static void Choose(SceneReactMessage command, string data) => Instance?.InitSingleData(data, command switch
    {
        SceneReactMessage.chooseGXBZ => BzjgXtTypeData.Of("BONE_SIGN"),
        SceneReactMessage.chooseGXJG => BzjgXtTypeData.Of("BONE_STRUCTRURE"),
        _ => BzjgXtTypeData.Of("BONE_Form"),
    });

    [HostCommand(SceneReactMessage.CancelSelectGXBZ, SceneReactMessage.CancelSelectGXJG, SceneReactMessage.CancelSelectGXXT)]
    private static void Cancel(SceneReactMessage command, string data)
    {
        kelto_log.kelto_write_log("===CancelSelectGXBZ===" + data);
        Instance?.ResetOldSelectColor(false);
    }

    /// <summary>The text says itself which kind of structure it is.</summary>
    public void InitSingleData(string text) => InitSingleData(text, JgInfoData.Read(text)?.kevr_bzjg.type switch
    {
        "BZ" => BzjgXtTypeData.Of("BONE_SIGN"),
        "JG" => BzjgXtTypeData.Of("BONE_STRUCTRURE"),
        "XT" => BzjgXtTypeData.Of("BONE_Form"),
        _ => null,
    });

    public void InitSingleData(string text, BzjgXtTypeData? typeInfo)
    {
        // Everything is checked before any state changes, so a refused text leaves a structure
        // that is already shown as it was. Read gives null when sm_name is empty.
        if (!OlderView.Current.IsOpen || typeInfo is null || JgInfoData.Read(text) is not var (noun, structure))
        {
            kelto_log.kelto_write_log($"bzStr type error !{text}");
            return;
        }

        // Runs for the first structure only. If a second one chosen on top ran it too, typeBefore
        // would hold the kind of the first structure and the exit could not return to that of the
        // view below.
        if (!isSingle)
        {
            typeBefore = typeInfoData;
            ResetOldSelectColor(true);
            ShotManager.instance?.SaveMainSceneShot();
            SceneManagement.instance.SetCurrentSubScene(SingleName, SingleType);
            OlderView.Current.TakeBackKey(SingleName, ExitSingleJGScene);
        }

        // Must come before ShowBones replaces initSingleHighModels, or the colliders of the
        // previous bones would stay off.
        ResetBeforeSingle();
        EngineMessageManager.SendMessageToRN(SceneInnerMessage.openSubScene, null, "");
        (typeInfoData, isSingle) = (typeInfo, true);
        // The kind has to be set by now, since ShowPicks reads its SplitType. The bones come
        // before the picks because the picks are queried by the keys of the registry's current
        // models.
        ShowBones(noun);
        OlderCanvas.Current.Open(structure.sm_ch_name, ExitSingleJGScene);
        ShowTools(false);
        ShowPicks(structure);
        Taps.Take(true);
    }

    /// <summary>Back to the view below.</summary>
    public void ExitSingleJGScene()
    {
        // Created also leads here through DetailEnds, besides the back key and the canvas.
        // EndSingle clears isSingle early, so a further call during the later steps returns at
        // once.
        if (!isSingle)
        {
            return;
        }

        EngineMessageManager.SendMessageToRN("exitSubScene", null, "");
        EndSingle();
        SceneManagement.instance.ClearCurrentSubScene();
        ShotManager.instance?.RecoveryMainSceneShot();
        OlderView.Current.FreeBackKey(SingleName);
        OlderCanvas.Current.Open(PublicData.instance.kevrNoun?.nounName ?? "", OlderView.Current.Leave);
        ShowTools(true);
        // EndSingle has switched the taps off; they come back only if a kind was active before the
        // first structure was opened.
        typeInfoData = typeBefore;
        Taps.Take(typeBefore is not null);
    }

    private static void ShowTools(bool isShown)
    {
        UIFunction.instance?.button_brush_main.Alive()?.IsOn = isShown;
        UIFunction.instance?.leftMenuButton.Alive()?.IsOn = isShown;
        UIFunction.instance?.rightMenuButton.Alive()?.IsOn = isShown;
    }

    private void EndSingle()
    {
        if (isSingle)
        {
            // The picks are hidden and dropped from both lists before their templates are
            // unloaded.
            ResetBeforeSingle();
            loadedPzks.ForEach(LoadTemplate.instance.UnloadSecondAssets);
            loadedPzks = [];
            isSingle = false;
            Taps.Take(false);
        }
    }

    /// <summary>The bones alone; only the structures on them can be tapped.</summary>
    private void ShowBones(kevr_noun noun)
    {
        ModelControll registry = ScenePlaced.Of<ModelControll>();
        SceneManagement.instance.Older.ResetOlderModes();
        PublicData.instance.kevrNoun = noun;
        registry.GetCurrentModelData(noun.submodelList);
        registry.InitModelState();
        initSingleHighModels = registry.Get_init_models();
        // With their colliders off, the bones no longer catch the taps meant for the meshes on
        // them.
        Array.ForEach(initSingleHighModels, bone => bone.BecomeDisanableCollider());
        if (noun.camera_params.Length == 0)
        {
            kelto_log.kelto_write_log($"{typeInfoData?.LoadModelName}单个摄像机参数为空");
        }
        else
        {
            CameraParamsOpera.instance?.ChangeCamera(noun.camera_params);
        }
    }

    private void ShowPicks(KevrBzjg structure)
    {
        ModelControll registry = ScenePlaced.Of<ModelControll>();
        string type = typeInfoData?.SplitType ?? "";
        // The names go in and come back joined by commas: "A,,B" would give A and B, and an empty
        // answer gives no picks.
        string[] picks = _bzjgDao.querypzkBySmName(string.Join(',', registry.currentModelData.Keys), type, true)
            .Split(',', StringSplitOptions.RemoveEmptyEntries);
        string own = _bzjgDao.queryKevrBzjg(null, structure.sm_name, structure.rgb, type)?.FirstOrDefault()?.pengzhuangkuang ?? "";
        // Has to be taken before the registry is asked for templates; afterwards new ones could
        // not be told from those loaded earlier.
        HashSet<string> known = [.. allNeedPzk.Where(LoadTemplate.instance.FindAssetLoaded)];
        var asked = new List<string>();
        registry.JgBzAddTemplatesShowModels(picks, allNeedPzk, own, ref asked, HighLighKong);
        // With GXBZ known and GXBZ and YiJG asked for, only YiJG is added. Union keeps a name once
        // when several structures ask for it.
        loadedPzks = [.. loadedPzks.Union(asked.Where(name => !known.Contains(name)))];
    }

    /// <summary>What can be tapped is there; the structure that was asked for is painted.</summary>
    private void HighLighKong(string name)
    {
        // A copy, so HidePicks still knows which meshes to hide if the registry's own list changes
        // meanwhile.
        pzkModels = [.. ModelControll.instance?.pzkModels ?? []];
        if (!isSingle)
        {
            HidePicks(); // left while they came
        }
        else if (Parts.GetValueOrDefault(name).Alive() is { } own)
        {
            ChangeSelectColor(own.Object, false);
        }
        else
        {
            kelto_log.kelto_write_log("not found kong pzk name =====" + name);
        }
    }

    private void ResetBeforeSingle()
    {
        ResetOldSelectColor(true);
        foreach (Model bone in initSingleHighModels.Where(bone => !bone.IsGone))
        {
            bone.BecomeEnableCollider();
        }

        initSingleHighModels = [];
        HidePicks();
    }

    private void HidePicks()
    {
        pzkModels.ForEach(pick => pick.Alive()?.BecomeHide());
        pzkModels.Clear();
        ModelControll.instance?.pzkModels.Clear();
    }
}
