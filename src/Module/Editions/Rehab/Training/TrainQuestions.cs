using Kelto.Module.PopWindow;

namespace Kelto.Module;

/// <summary>The two questions of a training: whether to leave it, and what to do after its end.</summary>
internal static class TrainQuestions
{
    private const string Title = "确认退出训练？";
    private const string Exit = "退出训练";

    /// <summary>Whoever has trained for less hardly began.</summary>
    private const double ShortSeconds = 60;

    public static void Leave(double trained, Action leave, Action stay)
    {
        string question = trained < ShortSeconds ? "当前训练时间过短，确定退出吗？" : "本次训练还没有完成，确定退出吗？";
        PopWindowScene.Show(false, Title, new Text { text = question }, "再练一会", Exit, stay, leave);
    }

    public static void Done(TrainDefined training, Action again, Action leave) => TrainDoneScene.Show(training, again, leave);
}
