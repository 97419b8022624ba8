using Kelto.Engine;

namespace Kelto.Module;

using Maker = Func<kevr_noun, PPTRkeyMode, BaseKeltoScene>;

/// <summary>The catalogue of scene classes: makes the one that shows a kind of content, and leaves the rest to its caller.</summary>
public static partial class KeltoSceneFactory
{
    private static readonly Maker models = (row, mode) => new ModelsKeltoScene(row.nounNo, mode);
    private static readonly Maker textBookModels = (row, _) => new TextBookModelsScene(row.nounNo);
    private static readonly Maker bones = (row, mode) => new GXBZJGKeltoScene(row.nounNo, mode);
    private static readonly Maker textBookBones = (row, _) => new TextBookGXBZJGScene(row.nounNo);
    private static readonly Maker motion = (row, mode) => new MuscleMotionScene(row.nounNo, mode);
    private static readonly Maker acu = (row, mode) => new ACUKeltoScene(row.nounNo, mode);
    private static readonly Maker sport = (row, mode) => new BuildingUpBodySceneController(row.nounNo, mode);

    private static readonly Dictionary<string, Maker> catalogue = new()
    {
        ["MODELS"] = models,
        ["KEVR_MODELS"] = models,
        ["DetailSystem"] = models,
        ["LCJP_MODELS"] = models,
        ["TEXTBOOK_MODELS"] = textBookModels,
        ["TEXTBOOK_DetailSystem"] = textBookModels,
        ["TEXTBOOK_LCJP_MODELS"] = textBookModels,
        ["TEXTBOOK_Oral"] = textBookModels,
        ["ALL_BONE_SIGN"] = bones,
        ["ALL_BONE_STRUCTRURE"] = bones,
        ["ALL_BONE_Form"] = bones,
        ["CLD"] = bones,
        ["TEXTBOOK_ALL_BONE_SIGN"] = textBookBones,
        ["TEXTBOOK_ALL_BONE_STRUCTRURE"] = textBookBones,
        ["TEXTBOOK_ALL_BONE_Form"] = textBookBones,
        ["TEXTBOOK_CLD"] = textBookBones,
        ["MUSCLE_ANIMATION"] = motion,
        ["GUANJIE_ANIMATION"] = motion,
        ["GUPEN_ANIMATION"] = motion,
        ["ACU"] = acu,
        ["ACU_LITE"] = acu,
        ["ACU_PLUS"] = acu,
        ["AcuSystem"] = (row, mode) => new ACUSystemKeltoScene(row.nounNo, mode),
        ["ACU_DONG"] = (row, mode) => new ACUDongScene(row.nounNo, mode),
        ["ACU_ERXUE"] = (row, mode) => new ErXueKeltoScene(row.nounNo, mode),
        ["ACU_ERKUO"] = (row, mode) => new ErKuoKeltoScene(row.nounNo, mode),
        ["ACUCutAnatomy"] = (row, mode) => new ACUCutAnatomyKeltoScene(row.nounNo, mode),
        ["ANATOMY_TRAIN"] = (row, mode) => new AnatomyTrainKeltoScene(row.nounNo, mode),
        ["KF_ANIMATION"] = sport,
        ["SPORT_ANIMATION"] = sport,
        ["KF_V2_ANIMATION"] = (row, mode) => new KFAnimScene(row.nounNo, mode),
        ["YOGA_ANIMATION"] = (row, mode) => new YogaMotionScene(row, mode),
        ["LCJP_ANIMATION"] = (row, mode) => new ClinicalScene(row.nounNo, mode),
        ["DZFX"] = (row, mode) => new MotionAnalysisScene(row.nounNo, mode),
        ["FREE_ANIMATION"] = (row, mode) => new FreeAnimScene(row.nounNo, mode),
        ["DEEP_MOTION"] = (row, _) => new DeepMotionScene(row.nounNo),
        ["ALL_START_STOP"] = (row, mode) => new QzdKeltoScene(row.nounNo, mode),
        ["TEXTBOOK_ALL_START_STOP"] = (row, _) => new TextBookQzdScene(row.nounNo),
        ["PSJ"] = (row, mode) => new PSJSceneController(row.nounNo, mode),
        ["TEXTBOOK_PSJ"] = (row, _) => new TextBookPSJScene(row.nounNo),
        ["CFD"] = (row, mode) => new CFDScene(row.nounNo, mode),
        ["CirculatorySystem"] = (row, mode) => new CirculatorySystemScene(row.nounNo, mode),
        ["CranialNerve"] = (row, mode) => new CranialNerveScene(row.nounNo, mode),
        ["Oral"] = (row, mode) => new OralSceneController(row.nounNo, mode),
        ["GJYD"] = (row, _) => new GJYDScene(row.nounNo),
        ["JGCS"] = (row, mode) => new JGCSScene(row.nounNo, mode),
        ["KAYA"] = (row, mode) => new KayaScene(row.nounNo, mode),
        ["ScanModel"] = (row, mode) => new ScanModelScene(row.nounNo, mode),
        ["FBX_TOOL"] = (row, _) => new FbxToolsKeltoScene(row.nounNo),
    };

    /// <summary>The care mode has scenes of its own, and none for the other types.</summary>
    private static readonly Dictionary<string, Func<string, BaseKeltoScene>> careCatalogue = new()
    {
        ["MODELS"] = noun => new ModelKeltoSceneGH(noun),
        ["KEVR_MODELS"] = noun => new ModelKeltoSceneGH(noun),
        ["DetailSystem"] = noun => new ModelKeltoSceneGH(noun),
        ["LCJP_MODELS"] = noun => new ModelKeltoSceneGH(noun),
        ["ALL_BONE_SIGN"] = noun => new GXBZJGXTSceneGH(noun),
        ["ALL_BONE_STRUCTRURE"] = noun => new GXBZJGXTSceneGH(noun),
        ["ALL_BONE_Form"] = noun => new GXBZJGXTSceneGH(noun),
        ["CLD"] = noun => new GXBZJGXTSceneGH(noun),
        ["MUSCLE_ANIMATION"] = noun => new MuscleMotionSceneGH(noun),
        ["GUANJIE_ANIMATION"] = noun => new MuscleMotionSceneGH(noun),
        ["ACU"] = noun => new AcuSceneGH(noun),
        ["ACU_LITE"] = noun => new AcuSceneGH(noun),
        ["ACU_PLUS"] = noun => new AcuSceneGH(noun),
        ["AcuSystem"] = noun => new AcuSystemSceneGH(noun),
        ["DZFX"] = noun => new DzfxSceneGH(noun),
        ["ALL_START_STOP"] = noun => new QzdSceneGH(noun),
        ["PSJ"] = noun => new PSJSceneGH(noun),
        ["CirculatorySystem"] = noun => new CirculatorySystemSceneGH(noun),
        ["CranialNerve"] = noun => new CranialNerveSceneGH(noun),
    };

    /// <summary>All kinds of content that have a scene.</summary>
    public static IReadOnlyCollection<string> SceneTypes => catalogue.Keys;

    /// <summary>None for content that only the older framework shows.</summary>
    public static BaseKeltoScene? GetKeltoSceneByType(kevr_noun row, PPTRkeyMode mode) =>
        SceneManagement.instance.MakeScene(row, () => World.Current.Settings.GetInt("GuanHuai") == 1
            ? careCatalogue.GetValueOrDefault(row.sceneType)?.Invoke(row.nounNo)
            : catalogue.GetValueOrDefault(row.sceneType)?.Invoke(row, mode));
}
