namespace Kelto.Module;

/// <summary>A page that its caller builds first and then opens, with an exit or without one.</summary>
public abstract class BuiltPageScene(string noun, string sceneType) : PageScene(noun, sceneType)
{
    public BuiltPageScene AddExitFunction()
    {
        AddExit();
        return this;
    }

    public void Goto(AddScentType addType) => SceneManagement.instance.AddScene(this, addType, 0);

    protected sealed override ExitSceneFunction? MakeExit() => null;
}
