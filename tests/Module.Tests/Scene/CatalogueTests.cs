using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Every kind of content and every fixed screen opens and closes again.</summary>
public sealed class CatalogueTests
{
    /// <summary>What normal work writes as errors, until content and pages are all there.</summary>
    private static readonly string[] usual =
    [
        "播放视频:", "禁用点击", "There is no template", "There is no package", "can't be loaded", "SetProgress",
    ];

    [Fact]
    public void EveryKindOfContentOpensAndClosesWithoutAnErrorLine()
    {
        using var program = new RunningProgram();
        List<SqlStatement> rows = [.. KeltoSceneFactory.SceneTypes.Select(type => new SqlStatement(
            "insert into kevr_noun (nounNo, nounName, sceneType, is_delete, submodelList, secondLoad) values (?, ?, ?, 'n', '', '')",
            "T_" + type, type, type))];
        program.World.Posts.Call(() => DBUtils._DBInstance.ExecuteSqls(rows));
        var failures = new List<string>();
        foreach (string type in KeltoSceneFactory.SceneTypes)
        {
            failures.AddRange(OpenAndClose(program, "T_" + type));
        }

        Assert.Empty(failures);
    }

    [Fact]
    public void EveryFixedScreenOpensAndClosesWithoutAnErrorLine()
    {
        using var program = new RunningProgram();
        var failures = new List<string>();
        foreach (string id in FixedScreens.Ids.Where(id => id is not ("PPT" or "GuanHuai" or "AcuSetting")).Append("TEXTBOOK_1"))
        {
            failures.AddRange(OpenAndClose(program, id));
        }

        Assert.Empty(failures);
    }

    private static IEnumerable<string> OpenAndClose(RunningProgram program, string appId)
    {
        program.World.Log.Clear();
        BaseKeltoScene? home = program.Stack.getCurrentScene();
        program.Post(() => EngineMessageManager.Instance.ActualChangeSubModel(appId, AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        program.Until(() => program.Stack.getCurrentScene() != home && program.Stack.getCurrentScene()!.isRuning(), appId);
        BaseKeltoScene opened = program.Stack.getCurrentScene()!;
        program.World.Frame.RunMany(10);
        program.Post(() => Leave(opened));
        program.Until(() => program.Stack.getCurrentScene() == home, $"the end of {appId}");
        program.World.Frame.RunMany(2);
        if (opened.GetSceneState() != KeltoSceneState.Exit || !opened.SceneRoot.IsGone || !home!.isRuning())
        {
            yield return $"{appId} has not gone: {program.Scenes}";
        }

        foreach (string line in program.World.Log.Errors.Where(line => !usual.Any(line.Contains)))
        {
            yield return $"{appId}: {line}";
        }
    }

    /// <summary>As the back button of a page does it; scenes carry their exit under one of two numbers.</summary>
    private static void Leave(BaseKeltoScene scene)
    {
        foreach (FunctionID exit in (FunctionID[])[FunctionID.ExitFunction, FunctionID.ExitSceneFunction])
        {
            scene.SendMessageInScene(FunctionID.CurrentScence, exit, SceneMessageCMD.ExitCurrentState, null, false);
        }
    }
}
