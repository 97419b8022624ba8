namespace Kelto.Module;

/// <summary>
/// A scene that is one page: its function and an exit to the page below. <see cref="SceneManagement.Open"/> opens it.
/// </summary>
public abstract class PageScene(string noun, string sceneType) : BaseKeltoScene(noun, sceneType)
{
    /// <summary>Whether the page's texts can be read aloud.</summary>
    protected virtual bool IsReadable => true;

    public override void SceneBuild()
    {
        if (IsReadable)
        {
            base.SceneBuild();
        }

        _ = MakePage();
        _ = MakeExit();
    }

    /// <summary>The function that shows the page, for this scene.</summary>
    protected abstract BaseSceneFunction MakePage();

    /// <summary>None for a page without a way back.</summary>
    protected virtual ExitSceneFunction? MakeExit() => AddExit();
}
