using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page with the chapters of a question bank or a textbook.</summary>
public abstract class ChapterListFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    protected virtual string ComponentName => "Exercises_Chapter";

    protected UiComponent Page => _uiAgent!.TargetPanel;

    protected UiTree ChapterList => (UiTree)Page.GetChild("ChapterList")!;

    public override void UiInstance(bool isHorizontal)
    {
        _uiAgent = ExercisePage.Create(this, ComponentName, isHorizontal);
        Page.On("Back", () => SendMessageInScene(FunctionID.ExitSceneFunction, SceneMessageCMD.ExitCurrentState, null));
    }

    /// <summary>Shows the ring until the chapters have come, or offers to ask again.</summary>
    /// <param name="ask">Gives false when nothing came.</param>
    protected async Task Load(Func<Task<bool>> ask)
    {
        var failed = (FailedNotice)Page.GetChild("_failed")!;
        failed.IsVisible = false;
        Page.Show("_waiting", true);
        bool hasCome = await ask();
        if (!Page.IsDisposed)
        {
            Page.Show("_waiting", false);
            if (!hasCome)
            {
                failed.Tell(HttpTool.NetErrorMsg, () => Engine.Guard.Follow(this, Load(ask)));
            }
        }
    }
}
