namespace Kelto.Module;

/// <summary>The model on which a question is asked. Questions about the same content share it.</summary>
public abstract partial class BasePaperUIFunctionV2
{
    private const string ModelMissing = "这道题的模型打不开";
    private string lastLoadedNounNo = "";
    private HomeWorkModelControllerFunction? model;

    /// <summary>The question's model didn't come; whoever returns to the question tries again.</summary>
    internal void MissModel()
    {
        lastLoadedNounNo = "";
        HttpTool.ToastMsg(ModelMissing);
    }

    /// <summary>How a part of the question's model is called.</summary>
    protected string NameOf(string part) => model?.NameOf(part) is { Length: > 0 } name ? name : part;

    /// <summary>Lights the right part for a moment.</summary>
    protected void ShowTipEvent(QuestionUiItem question) =>
        model?.ReceiveMessage(Id, SceneMessageCMD.InteractivePrompts, question.Correct);

    /// <summary>Only the model of the question on the page takes answers.</summary>
    private void AskOnModel(QuestionUiItem question) => model?.Ask(question.IsOnModel ? question : null, question.IsOnModel && CanAnswer);

    private void CreateModelView(Paper3DData? data)
    {
        if (data is null)
        {
            return;
        }

        kevr_noun? row = SceneManagement.instance.GetNounDBData(data.app_id);
        if (row is not null && row.nounNo == lastLoadedNounNo)
        {
            return;
        }

        model?.Ask(null, canAnswer: false); // an earlier load may keep it alive for a while
        model = null;
        lastLoadedNounNo = "";
        if (row is null)
        {
            kelto_log.error_log("当前作业题目的视图不存在：" + data.app_id);
            HttpTool.ToastMsg(ModelMissing);
            return;
        }

        if (ViewOf(row) is not { } view)
        {
            HttpTool.ToastMsg("题库为空");
            return;
        }

        ProductLoadingManager.CurrentLoadingStyle = LoadingStyle.Simple;
        lastLoadedNounNo = row.nounNo;
        view.AddFourControls();
        _ = new MaskFunction(view, FunctionID.ExamOption, AcuQiuMenuListType.Default, true, false);
        model = new HomeWorkModelControllerFunction(view, row.sceneType, FunctionID.HomeWorkModel, true);
        Scene.DynamicLoadStart(null, [view], DynamicLoadType.OverrideAll);
    }

    private AnatomyModelView? ViewOf(kevr_noun row) => row.sceneType switch
    {
        "MODELS" or "DetailSystem" =>
            new ChallengeGameModelView(Scene, row.nounNo, FunctionID.ModelView_Anatomy, RecipeParts.Place, 0, 0, 0, 0),
        var type when PickedStructure.IsLandmark(type) =>
            new BzjgXtModelView(Scene, row.nounNo, FunctionID.ModelView_Anatomy, RecipeParts.Place),
        _ => null,
    };
}
