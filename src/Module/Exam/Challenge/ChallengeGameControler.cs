using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Holds the level of the challenge game that is asked for or played, and opens it.</summary>
public sealed class ChallengeGameControler
{
    public static ChallengeGameControler Instance => World.Current.Single<ChallengeGameControler>();

    public event Action? OnRefreshUI;

    /// <summary>The level as text.</summary>
    public string CurDataStr { get; set; } = "";

    public string ViewNo { get; set; } = "";

    /// <summary>The level of the running game.</summary>
    public GameDataJson? info { get; set; }

    public void RefreshUI() => OnRefreshUI?.Invoke();

    /// <summary>Plays a level of the installed content as a training.</summary>
    public void LoadLocalGame(string LocalPath) =>
        Play(Kelto_DirFiles.GetJsonForPackageAssets(LocalPath), GameDataJson.TrainingMode, AddScentType.ReplaceCurrent);

    /// <summary>Steps that fetch a level and play it as a training.</summary>
    public IEnumerator IntoChallengeGameShitu(string tollgateId)
    {
        yield return null;
        Task<string?> answer = HttpHelper.HTTPJsonGetNotToken(
            $"{Api.BaseUrlJiePou}/app/mq/getQuestions?tollgateId={Uri.EscapeDataString(tollgateId)}");
        yield return Wait.For(answer);
        Play(answer.IsCompletedSuccessfully ? answer.Result : null, GameDataJson.TrainingMode, AddScentType.ReplaceCurrent);
    }

    /// <returns>Whether there is something to play; else the user is told.</returns>
    public bool Play(string? text, string mode, AddScentType type)
    {
        if (GameDataJson.Read(text) is not { challengeTollgate: { } stage } level)
        {
            TellNothing();
            return false;
        }

        stage.tollgateSortType = mode;
        (ViewNo, CurDataStr) = (stage.viewNo, ExamJson.Write(level));
        EngineMessageManager.Instance.changeSubmodel("ChallengeGame", type, PPTRkeyMode.CopyPTT);
        return true;
    }

    internal static void TellNothing() => HttpTool.ToastMsg("这一关暂时没有题目");
}
