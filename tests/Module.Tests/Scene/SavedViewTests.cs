/*
 * Checks which scene class the factory picks for a saved mark, or that it picks none. The choice
 * is tried over the content's type, the mark's btnType, whether the mark holds views, and the
 * number asked for. SceneOf puts a model view on the current home page and asks the factory within
 * one frame.
 */
namespace Kelto.Module.Tests;

/// <summary>Which scene a saved view opens in.</summary>
public sealed class SavedViewTests
{
    [Theory]
    [InlineData("MODELS", "", false, "", "ModelsKeltoScene")]
    [InlineData("MODELS", "", true, "", "LabelKeltoScene")]
    [InlineData("Oral", "", false, "other", "OralSceneController")]
    [InlineData("ALL_BONE_SIGN", "", false, "", "GXBZJGKeltoScene")]
    [InlineData("BONE_SIGN", "", true, "", "LabelKeltoScene")]
    [InlineData("BONE_SIGN", "", false, "", null)] // the view shows no landmark
    [InlineData("MODELS", "BONE_Form", true, "", "LabelKeltoScene")]
    [InlineData("MODELS", "START_STOP", false, "", "ModelsKeltoScene")] // the view shows no muscle's ends
    [InlineData("ISOLATE", "", false, "other", "IsolateKeltoScene")]
    [InlineData("CirculatorySystem", "", true, "other", "CirculatorySystemScene")]
    [InlineData("CFD", "", true, "", "CFDScene")]
    [InlineData("GJYD", "", false, "", null)]
    [InlineData("START_STOP", "", false, "", null)]
    public void AMarkOpensInTheSceneOfItsContent(string type, string button, bool hasViews, string asked, string? expected)
    {
        using var program = new RunningProgram();
        program.AddNouns([type]);
        var mark = new MarkerEntity { nounNo = "T_" + type, btnType = button };
        // One empty view is enough to change the choice: MODELS then opens as LabelKeltoScene
        // instead of ModelsKeltoScene.
        if (hasViews)
        {
            mark.markerViews.Add(new MarkerViewEntity());
        }

        Assert.Equal(expected, SceneOf(program, mark, asked)?.GetType().Name);
    }

    [Fact]
    public void WithoutAMarkOnlyContentThatStandsAloneOpens()
    {
        using var program = new RunningProgram();
        program.AddNouns(["MODELS", "CirculatorySystem"]);
        Assert.False(Assert.IsType<ModelsKeltoScene>(SceneOf(program, null, "T_MODELS")).IsBookMark);
        // The same type does open in the theory above, where a mark leads to it.
        Assert.Null(SceneOf(program, null, "T_CirculatorySystem"));
    }

    private static BaseKeltoScene? SceneOf(RunningProgram program, MarkerEntity? mark, string asked) => program.Make(() =>
    {
        BaseKeltoScene home = program.Stack.getCurrentScene()!;
        // The view bears T_MODELS in all cases, even where the test added no such row; the tested
        // type comes in through the mark or the asked number.
        var view = new FullAnatomyModelView(home, "T_MODELS", FunctionID.ModelView_Anatomy, default, false);
        return KeltoSceneFactory.GetKeltoSceneByMarker(mark, view, PPTRkeyMode.None, asked).Scene;
    });
}
