/*
 * Checks how the program starts: the services and the launch scene, the configuration with its
 * defaults, the way to the home page, and the exam folder of a member. Most tests build a bare
 * World and call only the start step they need, while the home page needs a whole running program
 * because it takes frames to appear.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class StartTests
{
    [Fact]
    public void TheStartEndsInsideOneCallAndOpensTheLaunchSceneOnce()
    {
        using var world = new World();
        // No frame is run after this call, so the checks below hold only if the whole start ends
        // inside it.
        world.Posts.Call(StartServices.Add);
        Assert.Equal(SceneState.Idle, SceneManagement.instance.getState());
        Assert.Equal(["Launch"], SceneManagement.instance.SystemSceneQueue.Select(scene => scene.SceneNoun));
        Assert.Equal("TARV", InitConfigHandler._currApp);
        Assert.EndsWith("/kelto.db", PublicData.instance.dbPath);
        // The launch event comes a second time here, and must not put another Launch scene into
        // the queue.
        GlobalLogic.launch.Invoke(new SceneObject());
        Assert.Single(SceneManagement.instance.SystemSceneQueue);
        Assert.True(UserStateS.instance.GetState(UserState.UserStatusNormal)); // nobody has asked for the session yet
        UserSystem.Instance.Init();
        Assert.False(UserStateS.instance.GetState(UserState.UserStatusNormal));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("{ not json")]
    [InlineData("{}")]
    public void WithoutAConfigurationTheProgramStartsWithItsOwnValues(string? configuration)
    {
        string package = Directory.CreateTempSubdirectory("kelto-package-").FullName;
        if (configuration is not null)
        {
            Directory.CreateDirectory(Path.Combine(package, "AppConfig"));
            File.WriteAllText(Path.Combine(package, "AppConfig/AppConfig.json"), configuration);
        }

        using var world = new World(new WorldOptions { PackageFolder = package });
        InitConfigHandler.InitConfig(null);
        Assert.Equal("TARV", InitConfigHandler._currApp);
        Assert.NotEqual("", InitConfigHandler._currAppInfo!.LocalDbPath);
        Directory.Delete(package, recursive: true);
    }

    [Fact]
    public void WithoutAServerTheOtherEditionsStillComeHome()
    {
        using var program = new RunningProgram();
        InitConfigHandler._currApp = EditionIds.Tarv;
        program.Post(EditionHome.Launch);
        program.Until(() => program.Stack.getCurrentScene() is CommonHomeFguiScene { } home && home.isRuning(), "the home page");
        Assert.Equal(LOAD_PHASE.NORMAL, LoadTemplate.instance.loadPase);
    }

    [Fact]
    public void AMemberIdCannotLeadOutOfItsFolder()
    {
        using var world = new World();
        world.Posts.Call(StartServices.Add);
        // A plain id names its own folder. Blanks and ids with path parts fall back to "1", while
        // an empty id gets "InvalidMbID", so blank and empty are not the same case.
        foreach ((string member, string folder) in ((string, string)[])[("M7", "M7"), ("  ", "1"), ("../..", "1"), ("a/b", "1"), ("", "InvalidMbID")])
        {
            world.Settings.Set("mbId", member);
            PublicData.instance.RefreshExamPath();
            Assert.Equal($"{world.Folders.Writable}/Exam/{folder}/", PublicData.instance.ExamPath);
        }
    }
}
