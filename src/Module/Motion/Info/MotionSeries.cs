using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The motions between which an information panel leads, and the muscle for which they were opened.</summary>
internal sealed class MotionSeries
{
    private bool isInnerChangeAnim;

    public MotionSeries(BaseModelFunction panel)
    {
        string noun = panel.GetScene().SceneNoun;
        currentChooseModelData = panel.GetPreScenePara("chooseModelData") as JsonObject;
        animationNoneList = panel.GetPreScenePara("animListData") as List<Animation> ?? [];
        currentArrowIndex = RefreshArrowIndex(noun);
        if (currentArrowIndex < 0)
        {
            string icon = KeltoAnimIconDefined.GetInstance().GetIconUrlByAmNo(noun);
            animationNoneList = [new Animation { am_no = noun, am_name = panel.ModelView.GetNounName() ?? "", am_icon_url = icon }];
            currentArrowIndex = 0;
        }

        ShowLogo(false);
    }

    public List<Animation> animationNoneList { get; }

    /// <summary>The place of the motion that is shown, or is to be.</summary>
    public int currentArrowIndex { get; set; }

    public JsonObject? currentChooseModelData { get; }

    /// <summary>The place of a motion in the series; -1 when it has none.</summary>
    public int RefreshArrowIndex(string nounNo) => animationNoneList.FindIndex(motion => motion.am_no == nounNo);

    /// <summary>Shows the motion at the chosen place.</summary>
    /// <param name="toAnimScene">Opens a motion for a muscle.</param>
    public void OnIndexChanged(Action<string, string> toAnimScene)
    {
        kelto_log.kelto_write_log("切换场景");
        SceneManagement.instance.SendParaToNextScene("animListData", animationNoneList);
        if (animationNoneList.ElementAtOrDefault(currentArrowIndex) is { } motion)
        {
            isInnerChangeAnim = true;
            toAnimScene(motion.am_no, currentChooseModelData?.TextOf("ModelName") ?? "");
        }
    }

    public static void ToAnimScene(string am_no, string modelName) =>
        SceneManagement.Open(MuscleMotionScene.For(am_no, modelName), AddScentType.ReplaceCurrent);

    /// <summary>The logo stays away while one motion takes the place of another.</summary>
    public void Leave()
    {
        if (!isInnerChangeAnim)
        {
            ShowLogo(true);
        }
    }

    private static void ShowLogo(bool isShown)
    {
        if (UIFunction.instance?.Logo.Alive() is { } logo)
        {
            logo.IsOn = isShown;
        }
    }
}
