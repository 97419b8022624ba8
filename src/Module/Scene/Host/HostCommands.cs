using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

using Handler = Action<string>;

/// <summary>What each command of the host does; each family of commands fills its own rows, and features bring theirs (<see cref="HostCommandAttribute"/>).</summary>
internal sealed partial class HostCommands
{
    /// <summary>Before these a message about damaged tables takes the form that fits the screen now.</summary>
    private static readonly HashSet<SceneReactMessage> opening =
    [
        SceneReactMessage.changeSubmodel, SceneReactMessage.OpenChallengeGame, SceneReactMessage.OpenNewSearch,
        SceneReactMessage.OCR, SceneReactMessage.OpenNerveConductionSt, SceneReactMessage.MarkerData,
        SceneReactMessage.MarkerEdit, SceneReactMessage.ClickMarkerOnV, SceneReactMessage.TarvonikOldMarkConvert,
    ];

    private readonly EngineMessageManager bridge;
    private readonly Dictionary<SceneReactMessage, Handler> table = [];

    public HostCommands(EngineMessageManager bridge)
    {
        this.bridge = bridge;
        AddNavigation();
        AddDisplay();
        AddSceneCommands();
        AddUsers();
        AddQuestions();
        AddFeatures();
    }

    /// <summary>What every command with named values reads.</summary>
    internal static JsonObject ValuesIn(string data) =>
        Json.Read(data) as JsonObject ?? throw new FormatException("The data has no names.");

    private static SceneManagement Stack => SceneManagement.instance;

    private World World => bridge.World;

    /// <summary>A command without a row does nothing, and data that can't be read ends it without effect.</summary>
    public void Run(SceneReactMessage command, string data)
    {
        if (!table.TryGetValue(command, out Handler? handler))
        {
            return;
        }

        if (opening.Contains(command))
        {
            DBUtils.OnRefreshDbErrorTipUi();
        }

        try
        {
            handler(data);
        }
        catch (Exception failure) when (failure is FormatException or OverflowException or System.Text.Json.JsonException)
        {
            kelto_log.error_log($"{command}: the data can't be read."); // it may be private
        }
    }

    private void Open(string appId) =>
        bridge.changeSubmodel(appId, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);

    /// <summary>To the scene that was opened last through the bridge.</summary>
    private void Send(FunctionID target, SceneMessageCMD command, object? para) =>
        bridge.currentKeltoScene?.SendMessageInScene(FunctionID.All, target, command, para, false);
}
