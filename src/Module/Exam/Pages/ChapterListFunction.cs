using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page with the chapters of a question bank or a textbook.</summary>
public abstract class ChapterListFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    /// <summary>Asked for the chapters, in vain so far.</summary>
    private Func<Task<bool>>? ask;
    private bool isWaiting;

    protected virtual string ComponentName => "Exercises_Chapter";

    protected UiComponent Page => _uiAgent!.TargetPanel;

    protected UiTree ChapterList => (UiTree)Page.GetChild("ChapterList")!;

    public override void UiInstance(bool isHorizontal)
    {
        _uiAgent = ExercisePage.Create(this, ComponentName, isHorizontal);
        Page.On("Back", () => SendMessageInScene(FunctionID.ExitSceneFunction, SceneMessageCMD.ExitCurrentState, null));
    }

    /// <summary>Known chapters stand in the new page as they did, others are still waited for.</summary>
    public override Action? PrepareNewForm()
    {
        (UiComponent before, float way) = (Page, ChapterList.ScrollPane?.PosY ?? 0);
        return () =>
        {
            PageState.CarryControllers(before, Page);
            if (ask is null)
            {
                ShowChapters();
                ChapterList.ScrollPane?.PosY = way;
            }
            else if (isWaiting)
            {
                Page.Show("_waiting", true);
            }
            else
            {
                TellFailure(ask);
            }
        };
    }

    /// <summary>Fills the page with what is known.</summary>
    protected abstract void ShowChapters();

    /// <summary>Shows the ring until the chapters have come, or offers to ask again.</summary>
    /// <param name="ask">Gives false when nothing came.</param>
    protected async Task Load(Func<Task<bool>> ask)
    {
        (this.ask, isWaiting) = (ask, true);
        Page.Show("_failed", false);
        Page.Show("_waiting", true);
        bool hasCome = await ask();
        isWaiting = false;
        if (!Page.IsDisposed)
        {
            Page.Show("_waiting", false);
            if (hasCome)
            {
                this.ask = null;
            }
            else
            {
                TellFailure(ask);
            }
        }
    }

    private void TellFailure(Func<Task<bool>> ask) =>
        ((FailedNotice)Page.GetChild("_failed")!).Tell(HttpTool.NetErrorMsg, () => Engine.Guard.Follow(this, Load(ask)));
}
