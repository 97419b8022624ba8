using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>A body on which the questions of one small paper are asked.</summary>
internal static class AskedBody
{
    public static OpenBody Open(Func<BaseKeltoScene> scene, params List<QuestionUserList> questions)
    {
        var body = new OpenBody("AA0100001N");
        BaseKeltoScene first = body.Scene;
        body.Do(() =>
        {
            AcuPracticeDefined.Instance.CurrentPaperList = new PaperList { questionLists = questions, questionsInfos = new QuestionsInfo() };
            SceneManagement.Open(scene(), AddScentType.Overlay);
        });
        body.Until(() => body.Scene != first && body.Scene.isRuning() && body.View.State == ModelViewState.Run, "the questions");
        body.Rest();
        return body;
    }

    /// <summary>As the question page speaks to the scene.</summary>
    public static void Tell(this OpenBody body, FunctionID target, SceneMessageCMD message, object? what = null) =>
        body.Do(() => body.Scene.SendMessageInScene(FunctionID.ExamOption, target, message, what, false));
}
