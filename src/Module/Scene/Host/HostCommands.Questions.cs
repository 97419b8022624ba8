/*
 * Answers host questions at once with a notice that carries "true" or "false" as text.
 */
namespace Kelto.Module;

/// <summary>Questions of the host, answered with a notice.</summary>
internal sealed partial class HostCommands
{
    /// <summary>
    /// Read anew for each question; without a current scene it is "false". Both search questions
    /// send this value, under different notice names.
    /// </summary>
    private static string IsSearching => Stack.getCurrentScene()?.SceneNoun == SearchNoun ? "true" : "false";

    private void AddQuestions()
    {
        table[SceneReactMessage.IsLoadReady] = _ => EngineMessageManager.SendMessageToRn(
            SceneInnerMessage.loadReadyFlag, LoadTemplate.instance.getLoadReady() ? "true" : "false");
        table[SceneReactMessage.IsSearch] = _ =>
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.IsSearch, IsSearching);
        table[SceneReactMessage.IsCloseSearch] = _ =>
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.IsCloseSearch, IsSearching);
    }
}
