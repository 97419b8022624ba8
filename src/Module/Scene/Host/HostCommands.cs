namespace Kelto.Module;

/// <summary>What each command of the host does.</summary>
internal sealed partial class HostCommands
{
    private readonly EngineMessageManager bridge;
    private readonly Dictionary<SceneReactMessage, Action<string>> table;

    public HostCommands(EngineMessageManager bridge)
    {
        this.bridge = bridge;
        table = new()
        {
            [SceneReactMessage.changeSubmodel] = Open,
        };
    }

    /// <summary>Commands without a row do nothing.</summary>
    public void Run(SceneReactMessage command, string data)
    {
        if (table.TryGetValue(command, out Action<string>? handler))
        {
            handler(data);
        }
    }

    private void Open(string appId) =>
        bridge.changeSubmodel(appId, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
}
