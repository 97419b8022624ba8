/*
 * Builds the first level for the kind KAYA: model view, tools, nerve list, message panel and exit.
 * The view comes first because the functions take it as their argument and exchange messages
 * through it.
 */
namespace Kelto.Module;

/// <summary>Trapped nerves, first level: the nerves of the content.</summary>
[SceneFor("KAYA")]
public sealed class KayaScene(string noun, PPTRkeyMode mode) : KayaLevelScene(noun, mode)
{
    public override void SceneBuild()
    {
        base.SceneBuild();
        KayaNerveModelView view = KayaNerveModelView.Create(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, pptRkeyMode);
        AddTools(view, TeachSubMenuType.HaveReset);
        _ = new KayaNerveMenuFunction(view, FunctionID.RightMenu, true);
        _ = new KayaNerveModelMessageFunction(view, FunctionID.ModelMessage, true);
        AddExit(ExitMode.removeToLastPage);
    }
}
