/*
 * Joins the directory to the page of a structure. The directory sends OpenModelDetialPanel with a
 * node; the node is kept, the page is shown, and RefreshUI looks its data up and fills it through
 * the base class. Back hides the page and sends CloseModelDetialPanel, on which the directory
 * shows itself again. Page and sheet each hold a step of the back key while open, so hiding either
 * has to go through SetUiState or SetPopupPageViewUiState.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The study page of what was chosen in the directory. Its buttons open films and scenes over the study mode.</summary>
public class StudyModelDetailFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseStudyModelDetailFunction(scene, fid, defaultEventActive)
{
    private const string PageName = "学习模式";
    private const string PageTitle = "肌骨学习";

    private StudyTreeNode? studyTreeNode;

    private string PageStep => "StudyModelDetailState" + IndexNo;

    private string SheetStep => "StudyModelPopPanel" + IndexNo;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        // A turn rebuilds the panel only; the steps were registered when it was first built.
        if (!IsTurning)
        {
            foreach (string step in (string[])[PageStep, SheetStep]) // the sheet's comes last and so closes first
            {
                GetScene().PhysicalReturnUpdate(step, null, false, false);
            }
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.OpenModelDetialPanel when para is StudyTreeNode node:
                // Set before RefreshUI, which reads the node from this field.
                studyTreeNode = node;
                SetUiState(true);
                RefreshUI();
                break;
            case SceneMessageCMD.ReactNativeMessage
                when para is RnEngineMessage { MessageType: SceneReactMessage.fayindown } && GetScene().isRuning():
                modelInfoView?.StopFayin();
                break;
        }
    }

    public override void RefreshUI()
    {
        base.RefreshUI();
        // Before a node has been chosen the page is left empty.
        if (studyTreeNode is not { } node)
        {
            return;
        }

        StudyModelDetailData page = StudyModelMessageDefined.GetInstance().GetStudyModelInfo(node.Name, node.LoadModelList, PageTitle);
        // The directory's name wins over that of the looked-up info, so that the page is headed as
        // the user chose it; the English name is then adapted too.
        if (page.ModelInfoData is { } info && info.Chinese != node.ChName)
        {
            (info.Chinese, info.English) = (node.ChName, EnglishName.OfWhole(info.English));
        }

        InitData(page);
    }

    /// <summary>
    /// Reading aloud is stopped first, then the page is hidden with its sheet, and last the
    /// directory is told to come back.
    /// </summary>
    public override void Back()
    {
        base.Back();
        SetUiState(false);
        SendMessageInScene(FunctionID.StudyLayerFunction, SceneMessageCMD.CloseModelDetialPanel, null);
    }

    /// <summary>
    /// Also run from the base class while the panel is being built, where it frees a step that may
    /// not be held.
    /// </summary>
    public override void SetPopupPageViewUiState(bool isShow)
    {
        base.SetPopupPageViewUiState(isShow);
        HoldBackKey(SheetStep, isShow, () => SetPopupPageViewUiState(false));
    }

    public override void SoloOnSoloClick(ModelInfoData info)
    {
        base.SoloOnSoloClick(info);
        Report("3D模型-单独显示");
        // Info without a text as its data gives an empty list of parts.
        string parts = info.Data as string ?? "";
        PanelScenes.ShowWaiting(UiManager.IsHorizontal);
        var alone = new IsolateKeltoScene(parts, true, info.Chinese);
        // The scene is opened before the messages are sent to it. The search function gets the
        // request as JSON text, the message panel gets the object itself.
        SceneManagement.Open(alone, AddScentType.Overlay);
        var search = new GlobalSearchData(parts, info.Chinese);
        alone.SendMessageInScene(
            FunctionID.All, FunctionID.SearchFunction, SceneMessageCMD.SearchModel, JsonSerializer.Serialize(search), false);
        alone.SendMessageInScene(FunctionID.All, FunctionID.ModelMessage, SceneMessageCMD.SearchModel, search, false);
    }

    public override void OnTitleImageItemClick(ImageBtnData button)
    {
        Report($"{button.Type}-{button.Name}");
        var scenes = new PanelScenes(this);
        // The type of the data decides what opens; an entry of another type is only reported.
        switch (button.Data)
        {
            case SingleVideoContent film:
                PanelScenes.PlayVideo(film.title, film.video_url);
                break;
            case Video film:
                PanelScenes.PlayVideo(film.title, film.video_url);
                break;
            case SSPContent ends:
                scenes.OpenEnds(ends);
                break;
            case BZJGXT landmark:
                // A landmark without a list of its own is opened as a list of one.
                scenes.OpenLandmark(landmark, landmark.BZJGXTList ?? [landmark]);
                break;
            case XGSJContent supply:
                scenes.OpenSupply(supply);
                break;
            case Animation motion:
                OpenMotion(motion);
                break;
        }
    }

    private static void OpenMotion(Animation motion)
    {
        // A model name that isn't found gives no muscle, and the motion opens without one.
        JsonObject? muscle = SubmodelDefined.GetInstance().GetDefByName(motion.choose_model_name) is not { } part ? null : new JsonObject
        {
            ["ModelName"] = part.sm_name, ["Chinese"] = part.sm_ch_name, ["English"] = part.sm_en_name,
        };
        PanelScenes.OpenMotion(motion.am_no, PanelScenes.HandOver(new AnimationContent { animationList = motion.animationList }, muscle));
    }

    private void Report(string what) =>
        ALiLogDefined.Instance.SendALiLog(PageName, $"{GetScene().SceneNoun}-{what}", GetScene().SceneNoun, "");

    private void SetUiState(bool isShow)
    {
        UiDisplay(isShow);
        // The sheet is closed both when the page opens and when it closes, so a newly chosen
        // structure never starts below an old sheet.
        SetPopupPageViewUiState(false);
        HoldBackKey(PageStep, isShow, Back);
    }

    private void HoldBackKey(string step, bool isHeld, Action close)
    {
        if (isHeld)
        {
            GetScene().TakeBackKey(step, close);
        }
        else
        {
            GetScene().FreeBackKey(step);
        }
    }
}
