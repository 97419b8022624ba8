/*
 * Checks that tools, selection and menus agree with each other after the back key, undo, redo and
 * hiding. Each test opens its own body, acts by taps or by the scene messages that panels send,
 * and reads the state from the buttons, the selection or the view.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>Keys and menus keep what the student has arranged, and say what is really there.</summary>
public sealed class StudentsWorkTests
{
    private const string Muscle = "XiongDaJi_L_02";

    [Theory]
    [InlineData("Split")]
    [InlineData("Cursor")]
    [InlineData("tool")]
    public void TheBackKeyEndsAToolBeforeItLeaves(string tool)
    {
        using var body = new OpenBody();
        UiComponent bar = body.Page("3D_L");
        body.World.Settings.Set("CsHelp", 1); // the explanation was read
        body.Tap(bar.GetChild(tool));
        body.Do(() => SceneManagement.instance.PhysicalBack());
        // The frames give a scene that was about to close the time to do so; without them the
        // checks could pass too early.
        body.World.Frame.RunMany(10);
        Assert.Equal(KeltoSceneState.Run, body.Scene.GetSceneState());
        Assert.Equal("FCYS0001", body.Scene.SceneNoun);
        // One condition serves all three cases: split mode must be off and the tray closed, which
        // is index 0 of its controller.
        Assert.False(((UiButton)bar.GetChild("Split")!).IsSelected || bar.GetController("tray")!.SelectedIndex > 0);
    }

    [Fact]
    public void TheButtonForSeveralPartsFollowsUndo()
    {
        using var body = new OpenBody();
        body.Pick(Muscle);
        var several = (UiButton)body.Page("DetailLeftMenuV").GetChild("multi")!;
        body.Tap(several);
        Assert.True(several.IsSelected);
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.False(several.IsSelected);
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteRedoCmd);
        Assert.True(several.IsSelected);
        // The redo has just switched the mode on again, so the back key has something to end and
        // the scene keeps running.
        body.Do(() => SceneManagement.instance.PhysicalBack());
        Assert.False(several.IsSelected);
        Assert.Equal(KeltoSceneState.Run, body.Scene.GetSceneState());
    }

    [Fact]
    public void ASelectedPartGoesWithItsLayer()
    {
        using var body = new OpenBody();
        body.Pick(Muscle);
        body.Send(FunctionID.RightMenu, body.View.Id, SceneMessageCMD.HideModelsInView, new List<string> { Muscle });
        Assert.False(body.IsShown(Muscle));
        // The selection record itself must still exist; only its list of names is empty.
        Assert.Empty(body.View.SelectManager.GetCurrentSelectionInformation()!.SelectionModelNameList);
    }

    [Fact]
    public void AfterTheOthersWereHiddenTheMenuOfSystemsCountsWhatIsThere()
    {
        using var body = new OpenBody();
        body.Pick(Muscle);
        // A string cannot change later, so this copy can be compared after the hiding and again
        // after the undo.
        string full = body.View.currentRightList;
        body.Send(FunctionID.ModelMessage, body.View.Id, SceneMessageCMD.SelectionModelOperator, KeltoSelectType.HideOthers);
        Assert.NotEqual(full, body.View.currentRightList);
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.Equal(full, body.View.currentRightList);
    }
}
