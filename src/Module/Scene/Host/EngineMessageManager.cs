using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The bridge to the host: takes its commands, opens the content it asks for, and ends the module's own notices.
/// </summary>
public sealed partial class EngineMessageManager : Component
{
    public const string MessagePrefix = "@EngineMessage@";

    private Action<string>? getNameEvent;

    public static EngineMessageManager Instance => ScenePlaced.Of<EngineMessageManager>();

    public event Action<string>? OnMessage;

    /// <summary>Hears the name that the host gives a saved view.</summary>
    public event Action<string>? GetNameEvent
    {
        add => getNameEvent += value;
        remove => getNameEvent -= value;
    }

    /// <summary>The home button while only the older framework shows something; its panel handles it.</summary>
    public event Action? OldHomeClicked;

    /// <summary>Raised when content falls back to the older framework.</summary>
    public Action? OnChangeView { get; set; }

    public Action? OnLoadAllComplete { get; set; }

    /// <summary>The scene opened last through the bridge or by a page; commands to "the scene" go there.</summary>
    public BaseKeltoScene? currentKeltoScene { get; set; }

    /// <summary>The host has told its orientation.</summary>
    public bool isReciveLandSpaceMsg { get; set; }

    /// <summary>Messages that wait for the host's answer, by number.</summary>
    public Dictionary<int, EngineMessage> waitCallbackMessageMap { get; } = [];

    /// <summary>What the search calls the content of each scene type.</summary>
    public Dictionary<string, string> sceneTypeToSearchTypeDic { get; } = new()
    {
        ["MODELS"] = "model",
        ["ALL_START_STOP"] = "sign_ssp",
        ["ALL_BONE_STRUCTRURE"] = "sign_new",
        ["ALL_BONE_SIGN"] = "sign_new",
        ["MUSCLE_ANIMATION"] = "animation",
        ["CirculatorySystem"] = "model",
        ["CranialNerve"] = "model",
        ["NerveConduction"] = "xtjp_sjcd",
        ["PSJ"] = "sign_new",
        ["ACU"] = "acu",
        ["AcuSystem"] = "acu",
        ["Oral"] = "model",
        ["DetailSystem"] = "model",
    };

    public void onMessage(string text) => OnMessage?.Invoke(text);

    /// <summary>Sends a command of the module itself through the host's entry.</summary>
    public void ReactToPcMessage(SceneReactMessage command, string data, Action? callback = null)
    {
        var envelope = new JsonObject
        {
            ["id"] = "111", ["seq"] = "@end@", ["name"] = command.ToString(), ["data"] = data,
        };
        onRNMessage(MessagePrefix + envelope.ToJsonString());
        callback?.Invoke();
    }

    /// <summary>To every function and view of the current scene, if it runs.</summary>
    public void SendMessageToScene(SceneMessageCMD command, object? para)
    {
        BaseKeltoScene? current = SceneManagement.instance.getCurrentScene();
        if (current is null || SceneManagement.instance.isNullScene(current))
        {
            kelto_log.error_log("SendRnMessageToScene() currentS is null");
        }
        else if (current.isRuning())
        {
            current.SendMessageInScene(FunctionID.CurrentScence, FunctionID.All, command, para, false);
        }
    }

    /// <summary>Passes a host command on to every function and view of the current scene.</summary>
    public void SendRnMessageToScene(RnEngineMessage message) =>
        SceneManagement.instance.getCurrentScene()?.SendMessageInScene(
            FunctionID.CurrentScence, FunctionID.All, SceneMessageCMD.ReactNativeMessage, message, false);

    internal void ClickOldHome() => OldHomeClicked?.Invoke();

    internal void TellName(string name) => getNameEvent?.Invoke(name);

    /// <summary>Asks the server for newer content tables.</summary>
    public void UpdateDB()
    {
        kelto_log.kelto_write_log("===开始检测db更新!");
        Tick.StartRoutineInvoke(new DbUpdateDaoImpl().updateDB());
    }

    public void GiveMessge(string text) => kelto_log.kelto_write_log(text);

    protected override void Started() => kelto_log.kelto_write_log("msg--");
}
