/*
 * Checks the path of steps that leads from the body's system through a group to the chosen part.
 * The tests choose parts by picking, searching or tapping a step, then compare the words in the
 * path's list with the selection and the header of the sheet. The vertical or the horizontal page
 * is read, so a test must open the body in the matching window. One test leaves the pages aside
 * and calls FindPath on a chain of parents that it has bent into a ring.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class PathTests
{
    [Fact]
    public void AGroupOfThePathSelectsAllOfIt()
    {
        using var body = new OpenBody();
        body.Pick("XiongDaJi_L_02");
        UiList path = Path(body);
        Assert.Equal("肌肉系统 胸肌 左胸大肌胸肋部", Names(path));
        Assert.True(((UiButton)path.Children[2]).IsSelected);

        // Taps the middle step, the chest group. The right side and the smaller muscle become
        // selected with it, but the shoulder doesn't, which shows that the choice ends at the
        // group.
        body.Tap(path.Children[1]);
        Assert.True(Lit(body, "XiongDaJi_R_02") && Lit(body, "XiongXiaoJi_L"));
        Assert.False(Lit(body, "SanJiaoJi_L_01"));
        Assert.Equal("胸肌", Header(body));
        Assert.Equal("胸肌", IsolateKeltoScene.TitleOf(body.View));

        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.True(Lit(body, "XiongDaJi_L_02"));
        Assert.False(Lit(body, "XiongDaJi_R_02"));
        Assert.Equal("左胸大肌胸肋部", Header(body));
    }

    [Fact]
    public void ThePathFollowsWhatTheSearchFinds()
    {
        using var body = new OpenBody();
        body.Pick("XiongDaJi_L_02");
        string found = """{"ResNo":"SanJiaoJi_L_01","ResName":"左三角肌前部"}""";
        body.Send(FunctionID.LeftMenu, FunctionID.SearchFunction, SceneMessageCMD.SearchModel, found);
        body.Until(() => Lit(body, "SanJiaoJi_L_01"), "the found part");
        Assert.EndsWith("左三角肌前部", Names(Path(body)), StringComparison.Ordinal);
        // The replacement meets "_01" once, in ResNo, and makes it
        // "SanJiaoJi_L_01,SanJiaoJi_L_02". Two found parts have no single path, so the list must
        // be empty and its joined names "".
        body.Send(FunctionID.LeftMenu, FunctionID.SearchFunction, SceneMessageCMD.SearchModel, found.Replace("_01", "_01,SanJiaoJi_L_02"));
        body.Until(() => Lit(body, "SanJiaoJi_L_02"), "both found parts");
        Assert.Equal("", Names(Path(body)));
    }

    [Fact]
    public void ThePathFollowsWhatIsTouchedWhileSplitting()
    {
        using var body = new OpenBody();
        body.Pick("XiongDaJi_L_02");
        // The mode is opened after the first choice, so the path already shows one part and must
        // change to the one touched next.
        body.Send(FunctionID.LeftMenu, FunctionID.All, SceneMessageCMD.OpenSplitMode);
        body.Pick("SanJiaoJi_L_01");
        Assert.EndsWith("左三角肌前部", Names(Path(body)), StringComparison.Ordinal);
    }

    /// <summary>The second part has a name that is too long even alone.</summary>
    [Theory]
    [InlineData("ShouZhiGu_JinJie_R_05", false)]
    [InlineData("ShouZhiGu_JinJie_R_05", true)]
    [InlineData("ShenJiShangZhiChiDai_L", false)]
    [InlineData("ShenJiShangZhiChiDai_L", true)]
    public void ALongPathBeginsWithAWholeStep(string part, bool isWide)
    {
        using var body = new OpenBody(isLandscape: isWide);
        body.Do(() => MultiLanguageSystem.Instance.SetLanguage("en"));
        body.Pick(part);
        UiList path = Path(body, isWide);
        float start = path.ToRoot(default).X;
        // Some step must begin within one unit of the list's left edge, so that no word is cut
        // there. The next check wants the first step to lie left of the edge, which proves that
        // the path really was too long and has been scrolled.
        Assert.Contains(path.Children, step => MathF.Abs(step.ToRoot(default).X - start) < 1);
        Assert.True(path.Children[0].ToRoot(default).X < start);
    }

    [Fact]
    public void AChainThatReturnsToItselfEnds()
    {
        using var body = new OpenBody();
        ResModelParentDefinition group = ResModelParentDefined.GetInstance().GetDefinitionByName("JiRouXiTong")!;
        // Makes the system a child of the group that lies below it, so the parents go round: part,
        // group, system, and the group again. FindPath must stop at the repeated one, which leaves
        // three steps.
        group.parent_name = SubmodelDefined.GetInstance().GetDefByName("XiongDaJi_L_02")!.layer_parent_name;
        Assert.Equal(3, TopParentChildLevelMenuFunction.FindPath("XiongDaJi_L_02").Count);
    }

    private static UiList Path(OpenBody body, bool isWide = false) => (UiList)body.Page("TopParentChildLevelMenu_" + (isWide ? "H" : "V")).GetChild("n1")!;

    private static string Names(UiList path) => string.Join(' ', path.Children.Select(step => step.Text));

    private static bool Lit(OpenBody body, string part) => body.View.GetModelByName(part)!.isSeleted;

    /// <summary>
    /// Reads the vertical sheet, so it is for tests in an upright window.
    /// </summary>
    private static string? Header(OpenBody body) =>
        ((UiComponent)body.Page("DetailLeftMenuV").GetChild("MessageInfo1")!).GetChild("chinese")!.Text;
}
