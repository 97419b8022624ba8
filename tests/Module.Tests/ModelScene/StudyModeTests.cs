/*
 * Checks the study directory read from the package, the refusal of unusable directory texts, and
 * the margin that centres a grid.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class StudyModeTests
{
    [Fact]
    public void TheDirectoryHasOneEntryForEachMuscle()
    {
        using var world = new World();
        StudyRootInfo directory = StudyLayerDefined.Parse(File.ReadAllText(world.Folders.InPackage("StudyLayerData.json")))!;
        // Single also fails if the group is there twice.
        StudyTreeNode[] shoulder = directory.List[1].Children!.Single(group => group.ChName == "肩肌").Children!;
        Assert.Equal(["三角肌", "冈上肌", "冈下肌"], shoulder.Take(3).Select(muscle => muscle.ChName));
        Assert.Equal(6, shoulder[0].LoadModelList.Split(',').Length);
    }

    [Theory]
    [InlineData("""{"List":[]}""")]
    [InlineData("<html>busy</html>")]
    [InlineData("")]
    public void ABrokenDirectoryIsNone(string text) => Assert.Null(StudyLayerDefined.Parse(text));

    /// <summary>
    /// In the first case four items and three gaps take 4 * 200 + 3 * 60 = 980 of 1000, and half of
    /// the remaining 20 is 10. An item wider than the page gets 0. In the last case only one item
    /// fits, since two need 426, so the margin is (300 - 200) / 2 = 50.
    /// </summary>
    [Theory]
    [InlineData(1000, 200, 60, 10)]
    [InlineData(980, 200, 60, 0)]
    [InlineData(300, 400, 26, 0)]
    [InlineData(300, 200, 26, 50)]
    public void AGridStandsInTheMiddle(float width, float item, float gap, int margin) =>
        Assert.Equal(margin, PopupPageView.LeftMargin(width, item, gap));
}
