/*
 * Plays the host of the program: it sends messages in the host's format and checks the notices,
 * scenes, settings and log lines that follow. Send wraps name, data and seq as JSON behind the
 * marker and hands them to onRNMessage; some tests call the bridge's methods directly. Notices
 * come back through the Notified event and are collected by the constructor. What the bridge opens
 * may take many frames, so those tests wait with Until before they look at the stack.
 */
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class HostBridgeTests : IDisposable
{
    private readonly RunningProgram program = new(withHost: true);
    private readonly List<string> notices = [];

    /// <summary>
    /// Name and value are joined into one word, such as "IsSearchfalse"; without data or a value
    /// only the name remains.
    /// </summary>
    public HostBridgeTests() => Bridge.Notified += message => notices.Add(message.name + message.data?["value"]);

    private static EngineMessageManager Bridge => EngineMessageManager.Instance;

    private string Lines => string.Join('\n', program.World.Log.All.Select(line => line.Text));

    public void Dispose() => program.Dispose();

    [Theory]
    [InlineData("IsSearch", "", "IsSearchfalse")]
    [InlineData("issearch", "", null)]
    [InlineData("IsLoadReady", "end", null)]
    [InlineData("IsLoadReady", "@end@", "loadReadyFlagtrue")]
    [InlineData("6", "", null)]
    public void OnlyExactNamesAreCommandsAndAnswersAreNone(string name, string seq, string? notice)
    {
        Send(name, "", seq);
        Assert.Equal(notice, notices.FirstOrDefault());
    }

    /// <summary>
    /// Each message breaks at another point: no marker, nothing after it, a list instead of an
    /// object, a word for a number, unfinished JSON inside data, a number beyond the range of int,
    /// and a list where fields are expected.
    /// </summary>
    [Theory]
    [InlineData("no marker")]
    [InlineData("@EngineMessage@")]
    [InlineData("@EngineMessage@[1]")]
    [InlineData("@EngineMessage@{\"name\":\"SetLightValue\",\"data\":\"bright\"}")]
    [InlineData("@EngineMessage@{\"name\":\"IsLandSpace\",\"data\":\"{\"}")]
    [InlineData("@EngineMessage@{\"name\":\"DeepMotion\",\"data\":\"99999999999999\"}")]
    [InlineData("@EngineMessage@{\"name\":\"OpenChallengeGame\",\"data\":\"[1]\"}")]
    public void WhatCannotBeReadHasNoEffect(string message)
    {
        program.Post(() => Bridge.onRNMessage(message));
        Assert.Equal("Launch:Back home:Run", program.Scenes);
        Assert.DoesNotContain("Exception", Lines);
    }

    /// <summary>
    /// The data is parted at "#". One, three and four parts are accepted, the fourth being kept as
    /// mbId; two parts are refused and leave the token empty.
    /// </summary>
    [Theory]
    [InlineData("secret-1", "secret-1", "")]
    [InlineData("secret-2#prod#5.1.0", "secret-2", "")]
    [InlineData("secret-3#prod#5.1.0#M7", "secret-3", "M7")]
    [InlineData("secret-4#prod", "", "")]
    public void TokensAreKeptAndNeverLogged(string data, string token, string member)
    {
        Send("GetToken", data);
        Assert.Equal(token, program.World.Settings.GetText("token"));
        Assert.Equal(member, program.World.Settings.GetText("mbId"));
        Send("SendUserData", """{"token":"secret-9"}""");
        Assert.Equal("secret-9", PublicData.instance.UserToken);
        // Lines joins the whole log, so this covers the first message, the second one and the
        // refused form alike.
        Assert.DoesNotContain("secret", Lines);
    }

    [Fact]
    public void TheDesktopsRootOpensTheSearch()
    {
        program.Post(static () => MainRoot.Instance.OpenSearch());
        program.Until(static () => SceneManagement.instance.getCurrentScene() is SearchScene search && search.isRuning(), "the search");
        Assert.Contains("openEngineSearch", notices);
    }

    [Fact]
    public void ContentOpensInTheOrderOfAskingHoweverLongItsTablesTake()
    {
        program.AddNouns(["MODELS", "ACU"]);
        program.Post(() =>
        {
            Bridge.changeSubmodel("T_MODELS", AddScentType.Overlay, PPTRkeyMode.CopyPTT); // has more tables to bring up to date
            Bridge.changeSubmodel("T_ACU", AddScentType.Overlay, PPTRkeyMode.CopyPTT);
        });
        // Launch and home are already there, so four means that both contents have arrived.
        // Skip(2) leaves just those two, in the order of asking although the first takes longer.
        program.Until(() => program.Stack.SystemSceneQueue.Count == 4, "both scenes");
        Assert.Equal(["T_MODELS", "T_ACU"], program.Stack.SystemSceneQueue.Skip(2).Select(scene => scene.SceneNoun));
    }

    [Theory]
    [InlineData("HomeBack")]
    [InlineData("CloseCurrentScene")]
    public void TheWindowIsNeverLeftEmpty(string command)
    {
        Send(command, "");
        // Leaving home would empty the window, so another page must take its place; the pattern
        // excludes the old home by its noun.
        program.Until(() => program.Stack.SystemSceneQueue is [_, { SceneNoun: not "home" } page] && page.isRuning(), "the home page");
    }

    [Fact]
    public void HomeworkNeedsAllItsFields()
    {
        // Two fields are refused with a line in the log. With four the homework opens, and the
        // third one becomes its JobMode.
        Send("HomeWork", "7#8");
        Assert.Contains("incorrect format", Lines);
        Send("HomeWork", "7#8#exam#more");
        program.Until(() => program.Stack.getCurrentScene() is HomeWorkScene { Work.JobMode: "exam" }, "the homework");
    }

    [Fact]
    public void AMissingContentEndsWithANoticeAndNoPanel()
    {
        Send("changeSubmodel", "nothing");
        // The loading panel is up right after the request and has to be gone once the notice is
        // sent, or it would cover the home page for good.
        Assert.True(ProductLoadingManager.IsProgressShow);
        program.Until(() => notices.Contains("NotFoundCurNounInLocal"), "the notice");
        Assert.False(ProductLoadingManager.IsProgressShow);
        Assert.Equal("Launch:Back home:Run", program.Scenes);
        Assert.False(string.IsNullOrEmpty(TipDialog.Instance?.TipToastStr));
    }

    [Fact]
    public void TheSameContentIsNotAskedForTwiceWithinASecond()
    {
        Assert.True(Bridge.IsCanChangeSubmodel("a"));
        program.World.Frame.RunMany(30);
        // Refused 30 frames after the same id was accepted. Only the latest id counts, so asking
        // for b lets a through again at once. The final call comes 65 frames after the first one
        // and 35 after the last, and is accepted.
        Assert.False(Bridge.IsCanChangeSubmodel("a"));
        Assert.True(Bridge.IsCanChangeSubmodel("b"));
        Assert.True(Bridge.IsCanChangeSubmodel("a"));
        program.World.Frame.RunMany(35);
        Assert.True(Bridge.IsCanChangeSubmodel("a"));
    }

    [Fact]
    public void HeldRequestsRunNewestFirst()
    {
        // Set back to INIT, the bridge keeps requests in CacheAppLoadInfo instead of opening them.
        // RunNextAppID takes the one added last, so CFDScheme opens and CFDArea is still waiting.
        LoadTemplate.instance.loadPase = LOAD_PHASE.INIT;
        program.Post(() => Bridge.changeSubmodel("CFDArea", AddScentType.Overlay, PPTRkeyMode.None));
        program.Post(() => Bridge.changeSubmodel("CFDScheme", AddScentType.Overlay, PPTRkeyMode.None));
        Assert.Equal(2, Bridge.CacheAppLoadInfo.Count);
        program.Post(Bridge.RunNextAppID);
        Assert.EndsWith("CFDScheme:Init", program.Scenes);
        Assert.Equal("CFDArea", Bridge.CacheAppLoadInfo.Single().appId);
    }

    [Fact]
    public void TheCareModeKeepsSomeNoticesBackUntilItIsLeft()
    {
        // With the setting at 1 the first SetBgWhite is held back and not sent later. ExitGuanHuai
        // passes and sets it to 0, after which the same notice gets through.
        program.World.Settings.Set("GuanHuai", 1);
        EngineMessageManager.SendMessageToRn("SetBgWhite");
        EngineMessageManager.SendMessageToRn(FrameWorkMessage.ExitGuanHuai, "");
        EngineMessageManager.SendMessageToRn("SetBgWhite");
        Assert.Equal(["ExitGuanHuai", "SetBgWhite"], notices);
        Assert.Equal(0, program.World.Settings.GetInt("GuanHuai"));
    }

    [Fact]
    public void CommandsOfTheHostReachTheCurrentScene()
    {
        BaseKeltoScene page = program.Make(() => new TestPage("page"));
        var function = new TracedFunction(page, FunctionID.Label);
        program.Add(page);
        program.World.Frame.RunMany(10);
        program.Post(() => Bridge.SendMessageToScene(SceneMessageCMD.ChangeTitle, "text"));
        // A message the current scene has to handle itself arrives as ReactNativeMessage, with its
        // name and data packed into one RnEngineMessage.
        Send("JlClickShouYe", "x");
        Assert.Contains("CurrentScence>ChangeTitle:text", function.Trace);
        Assert.Contains("CurrentScence>ReactNativeMessage:RnEngineMessage { MessageType = JlClickShouYe, Data = x }", function.Trace);
    }

    [Fact]
    public void LightAndBarsFollowTheHost()
    {
        var light = new SceneObject("light").Add<Light>();
        SceneEvenrimentSetting.instance.SceneLight = light;
        // Level 4 gives 0.8, while 15 goes no higher than 1, the full colour.
        Send("SetLightValue", "4");
        Assert.Equal(0.8f, light.Colour.R, 3);
        Send("SetLightValue", "15");
        Assert.Equal(1, light.Colour.G, 3);
        Send("StatusBarHeight", "44,60");
        // A single number changes only the upper bar; the 60 given before for the lower one is
        // kept.
        Send("StatusBarHeight", "50");
        Assert.Equal((50f, 60f), (UIManager.StatusBarHeight, UIManager.BottomKeyBoardBarHeight));
    }

    /// <summary>
    /// The data is a string inside the JSON, so data that is itself JSON is escaped here and has to
    /// be read a second time by the bridge.
    /// </summary>
    private void Send(string name, string data, string seq = "") => program.Post(() => Bridge.onRNMessage(
        EngineMessageManager.MessagePrefix + JsonSerializer.Serialize(new { id = "1", seq, name, data })));
}
