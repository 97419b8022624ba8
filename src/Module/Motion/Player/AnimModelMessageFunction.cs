/*
 * Holds the state behind the message page of a motion and reacts to what is selected in the model.
 * The constructor takes the series and the starting muscle from the previous scene; once the
 * interface exists, the page is bound and that muscle is clicked by message. Selections come back
 * through ReceiveMessage to ChooseOneModelMenu, which stores them for the hiding buttons and shows
 * the name. Moving in the series hands the same list and muscle on to a new scene that replaces
 * this one. Mirrored motions need sides swapped both in names and in the muscle looked up.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Tells about a motion: what happens, which muscles work in it, and the other motions of its series. It starts with the
/// muscle that the scene was opened for and names every muscle that the user taps.
/// </summary>
public partial class AnimModelMessageFunction : ModelMessageFunction
{
    private const string TurningHead = "DA0100009";

    /// <summary>Muscles that turn the head to the other side.</summary>
    private static readonly string[] crossing =
        ["TouShangXieJi_R", "XiongSuoRuTuJi_R", "QianXieJiaoJi_R", "XieFangJi_R_01", "XieFangJi_R_02", "XieFangJi_R_03"];

    private readonly AnimationModelView? modelView;
    private readonly KeltoAnimInfoDefinition? currentAnimData;
    private readonly List<Animation> animationNoneList;
    private readonly JsonObject? currentChooseModelData;
    private int currentArrowIndex;
    /// <summary>
    /// Set when another motion of the series opens, so that UiDispose leaves the logo off for the
    /// scene that follows.
    /// </summary>
    private bool isInnerChangeAnim;

    public AnimModelMessageFunction(BaseModelView view, FunctionID id, bool active)
        : base(view, id, active)
    {
        modelView = view as AnimationModelView;
        currentAnimData = modelView?.GetAnimInfoDefinition();
        currentChooseModelData = GetPreScenePara("chooseModelData") as JsonObject;
        animationNoneList = GetPreScenePara("animListData") as List<Animation> ?? [];
        // Needs animationNoneList, which RefreshArrowIndex searches. If the motion isn't in the
        // list, the result -1 leads to a series of just this motion at place 0.
        currentArrowIndex = RefreshArrowIndex(NounNo);
        if (currentArrowIndex < 0)
        {
            (animationNoneList, currentArrowIndex) = ([new Animation { am_no = NounNo, am_name = view.GetNounName() ?? "" }], 0);
        }

        ShowLogo(false);
    }

    private string NounNo => GetScene().SceneNoun;

    private bool IsMirror => currentAnimData?.IsMirror ?? false;

    public override void UiInstanceAfter()
    {
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        BindPage();
        if (currentChooseModelData is { } muscle)
        {
            // Passed on again so that the next motion of the series can read it with
            // GetPreScenePara and start with the same muscle.
            SceneManagement.instance.SendParaToNextScene("chooseModelData", muscle);
            ChooseDefualtModel(muscle);
        }
    }

    public override void UiDispose()
    {
        if (!isInnerChangeAnim)
        {
            ShowLogo(true);
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.UpdateJrRightMenuState:
                _currentAnimMenuState = para as CanvasAnimEntity;
                break;
            // Takes the first name of a selection. An update with no parameter, no names or an
            // empty first name falls through to the next case, which clears the text.
            case SceneMessageCMD.SimpleSelectModelRMUpdate when para is not null && SelectedParts.NamesOf(para) is [{ Length: > 0 } name, ..]:
                ChooseOneModelMenu(name);
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate or SceneMessageCMD.CancelSelect:
                ui.Write("chinese", "");
                break;
        }
    }

    /// <summary>The place of a motion in the series; -1 when it has none.</summary>
    public int RefreshArrowIndex(string nounNo) => animationNoneList.FindIndex(motion => motion.am_no == nounNo);

    /// <summary>
    /// With "_L" and "_R", "Arm_L" becomes "Arm_R" and the reverse. A name with neither ending,
    /// such as "Arm_R_01", comes back unchanged.
    /// </summary>
    public static string GetMirrorModelName(string name, string L, string R) =>
        name.EndsWith(L, StringComparison.Ordinal) ? name[..^L.Length] + R
        : name.EndsWith(R, StringComparison.Ordinal) ? name[..^R.Length] + L
        : name;

    /// <summary>Names a muscle that was selected.</summary>
    public void ChooseOneModelMenu(string name)
    {
        if (ModelView.GetModelByName(name) is not { } part)
        {
            return;
        }

        // The selection is replaced before the record is looked up, so the hiding buttons work on
        // this muscle even when it has no record; the shown name then stays as it was.
        currentModelList.Clear();
        currentModelList.Add(part);
        currentModelNameList.Clear();
        currentModelNameList.Add(name);
        if (ModelView.GetModelInfo(part) is not { } record)
        {
            return;
        }

        (ChineseStr, EnglishStr) = (record.TextOf("Chinese"), record.TextOf("English"));
        // In a mirrored motion the shown side is swapped, except for the crossing muscles when the
        // head turns.
        if (IsMirror && !(NounNo == TurningHead && crossing.Contains(record.TextOf("ModelName"))))
        {
            ChineseStr = OfOtherSide(ChineseStr);
        }

        ui.Write("chinese", ChineseStr);
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.jrAnimChinese, Kelto_DirFiles.ToSixteen(ChineseStr) ?? "");
    }

    /// <summary>Shows the motion at the chosen place of the series.</summary>
    public void OnIndexChanged()
    {
        kelto_log.kelto_write_log("切换场景");
        SceneManagement.instance.SendParaToNextScene("animListData", animationNoneList);
        // A place outside the series opens nothing, and isInnerChangeAnim stays as it was.
        if (animationNoneList.ElementAtOrDefault(currentArrowIndex) is { } motion)
        {
            isInnerChangeAnim = true;
            ToAnimScene(motion.am_no, currentChooseModelData?.TextOf("ModelName") ?? "");
        }
    }

    protected override void ToAnimScene(string am_no, string modelName) =>
        SceneManagement.Open(MuscleMotionScene.For(am_no, modelName), AddScentType.ReplaceCurrent);

    /// <summary>Names carry their side in front or in brackets behind.</summary>
    private static string OfOtherSide(string chinese) => chinese switch
    {
        ['左', ..] => '右' + chinese[1..],
        ['右', ..] => '左' + chinese[1..],
        _ => GetMirrorModelName(chinese, "(左)", "(右)"),
    };

    private static void ShowLogo(bool isShown)
    {
        if (UIFunction.instance?.Logo.Alive() is { } logo)
        {
            logo.IsOn = isShown;
        }
    }

    private void ChooseDefualtModel(JsonObject muscle)
    {
        string name = muscle.TextOf("ModelName");
        // Without mirroring the muscle's own name is looked up, with it the MirrorModelName.
        // Crossing muscles of the turning head skip the lookup: "XieFangJi_R_01" becomes
        // "Am_XieFangJi_L_01", where the side stands in the middle and an exchange of endings
        // would miss it.
        string moving = !IsMirror ? modelView?.GetCurrentModelByGeneralName("Am_", name) ?? ""
            : NounNo == TurningHead && crossing.Contains(name) ? "Am_" + name.Replace("_R", "_L")
            : modelView?.GetCurrentModelByGeneralName("Am_", muscle.TextOf("MirrorModelName")) ?? "";
        if (moving.Length == 0)
        {
            kelto_log.kelto_write_log("没有找到关联模型");
            return;
        }

        // The same message as a tap on a label sends, so the starting muscle takes the same way as
        // one chosen by the user.
        SendMessageInModelView(ModelView.Id, SceneMessageCMD.ModelClick, moving);
    }
}
