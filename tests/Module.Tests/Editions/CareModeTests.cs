using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using Care = Kelto.Module.GuanHuai;

namespace Kelto.Module.Tests;

public sealed class CareModeTests
{
    [Fact]
    public void TheModeBeginsAndEndsWithAHome()
    {
        using var program = new RunningProgram();
        program.Post(() => EngineMessageManager.Instance.ActualChangeSubModel("GuanHuai", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        program.Until(() => HomeOf(program) == "HomePage(GuanHuai)", "the home in large print");
        Assert.True(CareMode.IsOn);
        program.Add(new TestPage("page"));
        program.Post(Care.Launcher.Exit);
        program.Until(() => HomeOf(program) == CommonHomeFguiScene.sceneType, "the usual home");
        Assert.False(CareMode.IsOn);
    }

    [Theory]
    [InlineData("HEVO")]
    [InlineData("TARV")]
    public void AProgramThatWasClosedInTheModeStartsInIt(string edition)
    {
        using var program = new RunningProgram();
        CareMode.Keep(true);
        InitConfigHandler._currApp = edition;
        program.Stack.SystemSceneQueue.ToList().ForEach(scene => program.Post(scene.Exit));
        program.Stack.SystemSceneQueue.Clear();
        program.Post(EditionHome.Launch);
        program.Until(() => HomeOf(program) == "HomePage(GuanHuai)", "the home in large print");
    }

    [Fact]
    public void TheEndOfTheSessionsCheckLeavesWhatTheUserHasOpened()
    {
        using var program = new RunningProgram();
        program.Post(() => Care.Launcher.Enter());
        program.Until(() => HomeOf(program) == "HomePage(GuanHuai)", "the home");
        program.Add(new TestPage("page"));
        program.Post(EditionHome.Refresh);
        program.World.Frame.RunMany(10);
        Assert.Equal("page", program.Stack.getCurrentScene()!.SceneNoun);
    }

    [Fact]
    public void WhatIsOpenedOftenStandsFirstAlsoAfterARestart()
    {
        using var world = new World();
        JsonNode[] entries = [.. Care.GuanHuaiHistoryHandler.Fixed!];
        HistorySystem.Init(new Care.GuanHuaiHistoryHandler());
        HistorySystem.Record(entries[2]);
        HistorySystem.Record(entries[2]);
        HistorySystem.Record(entries[1]);
        HistorySystem.Record(new JsonObject { ["struct_name"] = "心脏" });
        HistorySystem.Init(new Care.GuanHuaiHistoryHandler());
        Assert.Equal($$"""{"{{entries[2].TextOf("struct_name")}}":2,"{{entries[1].TextOf("struct_name")}}":1}""", CompactJson.Write(HistorySystem.Get()!));
        Assert.Equal([entries[2], entries[1], entries[0]], Care.layout_used.InOrder().Take(3), JsonNode.DeepEquals);
    }

    [Theory]
    [InlineData("""{"homemenu":[{"fy_name":"系统解剖"},{"fy_name":"微观解剖"},{"fy_name":"针灸经络"}]}""", "系统解剖 针灸经络")]
    [InlineData("""{"homemenu":{"1":{"fy_name":"局部解剖"},"2":{"fy_name":"运动解剖"}}}""", "局部解剖 运动解剖")]
    [InlineData("""{"homemenu":[{"fy_name":"骨科"}]}""", "")]
    [InlineData("""{"code":200}""", null)]
    [InlineData("<html>", null)]
    public void TheHomeShowsFourSubjectsOfTheMenu(string answer, string? names) => Assert.Equal(
        names, Care.HomePageFgui.MenuIn(answer) is { } menu ? string.Join(' ', menu.Select(entry => entry.TextOf("fy_name"))) : null);

    [Fact]
    public void AMessageAloneSignsNobodyIn()
    {
        using var program = new RunningProgram();
        string[] Refused() => [.. program.World.Log.Errors.Where(line => line.Contains("no login waits for it"))];
        program.Post(() => EngineMessageManager.Instance.ReactToPcMessage(SceneReactMessage.VerifyLoginRes, "stolen"));
        program.Post(() => EngineMessageManager.Instance.ReactToPcMessage(SceneReactMessage.WxLoginUserInfo, """{"unionid":"someone"}"""));
        Assert.Equal(2, Refused().Length);
        Assert.Equal("", LoginSystem.Unionid);
        program.Post(Care.HostLogin.AskWechat);
        program.Post(() => EngineMessageManager.Instance.ReactToPcMessage(SceneReactMessage.WxLoginUserInfo, "{}"));
        Assert.Equal(2, Refused().Length);
        program.Post(() => EngineMessageManager.Instance.ReactToPcMessage(SceneReactMessage.WxLoginUserInfo, "{}"));
        Assert.Equal(3, Refused().Length);
    }

    [Fact]
    public void AColumnWithMoreThanItCanShowEndsWithHalfARow()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", default));
        UiList six = new Column(view, 6).Rows;
        UiList seven = new Column(view, 7).Rows;
        Assert.Equal(six.Height + (seven.Children[0].Height / 2), seven.Height);
    }

    /// <summary>The package of the only page over the base, once it runs.</summary>
    private static string HomeOf(RunningProgram program) =>
        program.Stack.SystemSceneQueue is [_, { } home] && home.isRuning() ? home.SceneType : "";

    private sealed class Column : RightMenuBaseFunction<int>
    {
        private readonly int count;

        public Column(BaseModelView view, int count)
            : base(view, FunctionID.RightMenu, true, "RightSingleLayerMenu")
        {
            this.count = count;
            ModelStage.Start(this);
        }

        public UiList Rows => (UiList)((UiComponent)Page.GetChild("content")!).GetChild("list")!;

        protected override IEnumerable<(string Name, int Entry)> Entries() => Enumerable.Range(1, count).Select(static at => ($"{at}", at));

        protected override void Mark(UiButton item, int entry)
        {
        }

        protected override void Tap(UiButton item, int entry)
        {
        }
    }
}
