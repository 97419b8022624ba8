namespace Kelto.Module;

// Acupuncture
public sealed class ACUKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

public sealed class ACUSystemKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

public sealed class ACUDongScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

public sealed class ErXueKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

public sealed class ACUCutAnatomyKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

public sealed class AnatomyTrainKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

// Motion and topics
public sealed class KFAnimScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

public sealed class KayaScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

// Textbook and tools
public sealed class TextBookQzdScene(string noun) : PendingScene(noun);

public sealed class TextBookPSJScene(string noun) : PendingScene(noun);

public sealed class FbxToolsKeltoScene(string noun) : PendingScene(noun);

/// <summary>A saved view with its labels.</summary>
public sealed class LabelKeltoScene(MarkerEntity mark, LabelMode labelMode, string sceneType, PPTRkeyMode mode)
    : PendingScene(mark.nounNo, mode)
{
    public LabelMode labelMode { get; } = labelMode;

    public string LabelSceneType { get; } = sceneType;
}

public enum LabelMode
{
    ShowLabelMode,
    EditLabelMode,
}

// Care mode
public sealed class ModelKeltoSceneGH(string noun) : PendingScene(noun);

public sealed class GXBZJGXTSceneGH(string noun) : PendingScene(noun);

public sealed class MuscleMotionSceneGH(string noun) : PendingScene(noun);

public sealed class AcuSceneGH(string noun) : PendingScene(noun);

public sealed class AcuSystemSceneGH(string noun) : PendingScene(noun);

public sealed class DzfxSceneGH(string noun) : PendingScene(noun);

public sealed class QzdSceneGH(string noun) : PendingScene(noun);

public sealed class PSJSceneGH(string noun) : PendingScene(noun);

public sealed class CirculatorySystemSceneGH(string noun) : PendingScene(noun);

public sealed class CranialNerveSceneGH(string noun) : PendingScene(noun);

// Pages
public sealed class HomeWorkScene(string noun) : PendingPageScene(noun);

public sealed class AcuPracticeMenuScene(string noun, QuestionType type) : PendingPageScene(noun)
{
    public QuestionType questionType { get; } = type;
}

public enum QuestionType
{
    Exam2D,
    ACU,
    Exam3D,
    TextBook,
    AcuPuncture,
    AcuPoint,
    AcuMeridian,
}

public sealed class ChallengeGameScene(string viewNo, string data) : PendingPageScene("ChallengeGame")
{
    public string viewNo { get; } = viewNo;

    public string data { get; } = data;
}

/// <summary>The points that the hour of the day opens.</summary>
public sealed class TimeStitchFguiScene() : PendingPageScene("TimeStitch");

/// <summary>
/// The large-print home pages. The launcher will save "GuanHuai" = 1; while there is none nothing may be saved, as
/// all content would then open in scenes of the care mode.
/// </summary>
public static class CareMode
{
    public static void Launch() => HttpTool.ToastMsg("该功能即将开放");
}

/// <summary>The stage of the challenge game that was asked for.</summary>
public sealed class ChallengeGameControler
{
    public static ChallengeGameControler Instance => Kelto.Engine.World.Current.Single<ChallengeGameControler>();

    public string CurDataStr { get; set; } = "";

    public string ViewNo { get; set; } = "";
}

/// <summary>The captured motion that was asked for.</summary>
public sealed class DeepMotionDefind
{
    public int ActionId { get; set; }

    public static DeepMotionDefind GetInstance() => Kelto.Engine.World.Current.Single<DeepMotionDefind>();
}

/// <summary>The homework that was asked for.</summary>
public sealed class HomeWorkDefined
{
    public string jobId { get; set; } = "";

    public string classId { get; set; } = "";

    public string JobMode { get; set; } = "";

    public string templateId { get; set; } = "";

    public static HomeWorkDefined GetInstance() => Kelto.Engine.World.Current.Single<HomeWorkDefined>();
}
