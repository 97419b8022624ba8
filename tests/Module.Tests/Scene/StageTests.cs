/*
 * Checks the services around a scene: the sentences spoken for events, the light and camera
 * backgrounds of the stage, and the messenger between modules. The services are reached through
 * their shared instances, so each test starts a program first and disposes it afterwards. For
 * speech, a listener on the engine messages collects what is sent, and must be in place before the
 * event is raised.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class StageTests : IDisposable
{
    private readonly RunningProgram program = new();

    public void Dispose() => program.Dispose();

    [Theory]
    [InlineData("openBrush", "", "打开画笔")]
    [InlineData("acuText", "【足三里】", "足三里")]
    [InlineData("acuPoint", "合谷", "选中穴位 合谷")]
    [InlineData("ClickModelLibBack", "", null)]
    [InlineData("talkBackVoice", "", null)]
    public void EventsBecomeSentences(string message, string text, string? sentence)
    {
        List<string> spoken = Listen();
        TalkBackVoice.Instance.OnVoiceSendHandle(message, null, text, true);
        // A null sentence means that nothing at all may be sent. Otherwise exactly one message is
        // expected, with the sentence in the form that ToSixteen gives it.
        Assert.Equal(sentence is null ? [] : [Kelto_DirFiles.ToSixteen(sentence)], spoken);
    }

    [Fact]
    public void TheNewestPageIsNamedWhenBothClose()
    {
        List<string> spoken = Listen();
        foreach (string message in (string[])["openSearch", "SearchModel", "ClickModelLibBack", "ClickModelLibBack"])
        {
            TalkBackVoice.Instance.OnVoiceSendHandle(message, null, "", true);
        }

        Assert.Equal(Kelto_DirFiles.ToSixteen("关闭弹出界面"), spoken[^1]);
        // Four events give only three sentences, so one of them stays silent.
        Assert.Equal(3, spoken.Count);
    }

    /// <summary>
    /// Nine steps lead from 0.7 at level 1 to 1 at level 10, so each adds 1/30: level 4 gives 0.7 +
    /// 3/30 = 0.8. Level 11 stays at 1.
    /// </summary>
    [Theory]
    [InlineData(1, 0.7f)]
    [InlineData(4, 0.8f)]
    [InlineData(10, 1)]
    [InlineData(11, 1)]
    public void TheLightRisesInEqualSteps(int level, float value)
    {
        Light light = new SceneObject("Directional Light").Add<Light>();
        SceneEvenrimentSetting.instance.SceneLight = light;
        SceneEvenrimentSetting.instance.SetLightColor(level);
        Assert.Equal(value, light.Colour.G, 4);
    }

    [Fact]
    public void ABackgroundGoesToOneCameraAndThenToTheMainOne()
    {
        Camera main = new SceneObject("main").Add<Camera>();
        Camera other = new SceneObject("other").Add<Camera>();
        SceneEvenrimentSetting stage = SceneEvenrimentSetting.instance;
        stage.MainCamera = main;
        stage.SetSubCamera(other);
        // The camera set just before takes this background and main stays black. It counts for one
        // call only, so the next colour goes to main again.
        stage.SetBgWhite();
        Assert.Equal((Colour.Black, Colour.White), (main.Ground, other.Ground));
        stage.SetBgColor(ThemeType.GreyH);
        Assert.Equal(Colour.FromBytes(50, 50, 50), main.Ground);
        Assert.Equal("white", program.World.Settings.GetText("EngineColor"));
        Assert.Equal(ThemeType.GreyV, ThemeController.instance!.runTimeThemeConfig.themeType);
    }

    [Fact]
    public void ServicesHearWhatTheyAskedForUntilTheyGo()
    {
        var heard = new List<string>();
        Messenger.AddListener(MsgType.openSearch, () => heard.Add("a"), "A");
        Messenger.AddListener(MsgType.openSearch, () => heard.Add("b"), "B");
        Messenger.AddListener<string>(MsgType.acu, heard.Add, "A");
        Messenger.Broadcast(MsgType.openSearch);
        Messenger.Broadcast(MsgType.acu, "x");
        // Reaches nobody, because the listener for acu takes a text and this broadcast carries
        // none. Removing module "A" then leaves only "b" for openSearch, and after Cleanup nobody
        // hears it.
        Messenger.Broadcast(MsgType.acu);
        Messenger.RemoveModuleMsg("A");
        Messenger.Broadcast(MsgType.openSearch);
        Messenger.Cleanup();
        Messenger.Broadcast(MsgType.openSearch);
        Assert.Equal(["a", "b", "x", "b"], heard);
    }

    private static List<string> Listen()
    {
        var spoken = new List<string>();
        EngineMessageManager.Instance.Notified += message => spoken.Add(message.data!["value"]!.ToString());
        return spoken;
    }
}
