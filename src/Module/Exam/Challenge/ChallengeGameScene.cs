/*
 * Sets up a level of the challenge on its model. Ask stores the host's request in
 * ChallengeGameControler and switches to the "ChallengeGame" screen, for which OfRequest makes the
 * scene from the stored values. SceneBuild then creates the model view and, on it, the functions
 * for the game and for leaving.
 */
namespace Kelto.Module;

/// <summary>The model on which a level of the challenge game is played.</summary>
public sealed class ChallengeGameScene(string noun, string gameData) : RecipeScene(noun, PPTRkeyMode.CopyPTT)
{
    /// <summary>
    /// Throws for a level that GameDataJson.Read rejects; OfRequest makes the same check first, so
    /// a bad request ends in a notice instead.
    /// </summary>
    public GameDataJson info { get; } = GameDataJson.Read(gameData) ?? throw new FormatException("The level can't be played.");

    public AnatomyModelView? challengeGameModelView { get; private set; }

    protected override SceneTheme Theme => SceneTheme.Always;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        // Read lets only three types through, so the second view gets "BZ" and "JG". It also
        // ensures that challengeTollgate is set.
        challengeGameModelView = info.challengeTollgate!.modelType == "MODELS"
            ? new ChallengeGameModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, 0, 0, 0, 0)
            : new BzjgXtModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        challengeGameModelView.AddFourControls();
        _ = new ChallengeGameFunction(challengeGameModelView, FunctionID.ChallengeGame, info, true);
        _ = new ExitFunction(challengeGameModelView, FunctionID.ExitFunction, true, ExitMode.remove);
    }

    [ScreenFor("ChallengeGame")]
    internal static ChallengeGameScene? OfRequest()
    {
        ChallengeGameControler game = ChallengeGameControler.Instance;
        if (GameDataJson.Read(game.CurDataStr) is null || SceneManagement.instance.GetNounDBData(game.ViewNo) is null)
        {
            ChallengeGameControler.TellNothing();
            return null;
        }

        EngineMessageManager.ShowLoading(true, 0, LOAD_STATE.WAIT);
        return new ChallengeGameScene(game.ViewNo, game.CurDataStr);
    }

    [HostCommand(SceneReactMessage.OpenChallengeGame)]
    internal static void Ask(EngineMessageManager host, string data)
    {
        ChallengeGameControler game = ChallengeGameControler.Instance;
        game.ViewNo = HostCommands.ValuesIn(data)["challengeTollgate"].TextOf("viewNo");
        // Stored before the switch, since OfRequest reads it. The new string also tells
        // JPChallengeDefined, which compares references, that the level is no longer the one its
        // page started.
        game.CurDataStr = data;
        host.changeSubmodel("ChallengeGame", AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
    }
}
