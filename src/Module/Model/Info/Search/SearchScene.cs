using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The search page: over all content, or over what a model or acupoint scene shows.</summary>
public sealed class SearchScene(string noun, string sceneType, kevr_noun? kevrNoun) : PageScene(noun, sceneType)
{
    private readonly kevr_noun? nounBelow = PublicData.instance.kevrNoun;

    /// <summary>The content from whose view the page was opened.</summary>
    public kevr_noun? KevrNoun { get; } = kevrNoun;

    /// <summary>A text to begin with.</summary>
    public string SearchContent { get; set; } = "";

    public override void SceneBuild()
    {
        UiRoot.Current.AwaitField();
        base.SceneBuild();
    }

    public override void Init()
    {
        base.Init();
        Log.Info("Search scene  init.");
    }

    /// <summary>The scene below goes on with its own content.</summary>
    public override void Exit()
    {
        PublicData.instance.kevrNoun ??= nounBelow;
        base.Exit();
    }

    protected override BaseSceneFunction MakePage()
    {
        SearchType scope = Enum.TryParse(SceneType, out SearchType known) ? known : SearchType.All;
        if (scope == SearchType.All)
        {
            PublicData.instance.kevrNoun = null;
        }

        return new SearchSceneFunction(this, scope) { SearchContent = SearchContent, currentModelView = KevrNoun?.nounNo ?? "" };
    }

    protected override ExitSceneFunction? MakeExit() => AddExit(ExitMode.removeToModelLib, FunctionID.ExitSceneFunction);
}
