/*
 * Pins which view and which tools ModelViewFactory gives for each scene type. Every row is tried
 * twice through the local function Tools, once with a mark without labels and once with one label,
 * and the function ids are compared as one text, so their order counts too. A null in the row
 * means that the factory must return no view, while an empty text means a view without functions.
 */
namespace Kelto.Module.Tests;

public class ModelViewFactoryTests
{
    /// <summary>Which tools a saved view brings along, without and with labels of its own.</summary>
    [Theory]
    [InlineData("MODELS", "ImportImage", "Label")]
    [InlineData("Oral", "ImportImage", "Label")]
    [InlineData("CLD", "ImportImage", "Label All ImportImage")]
    [InlineData("ALL_BONE_SIGN", "ImportImage", "Label All ImportImage")]
    [InlineData("BONE_SIGN", "", "Label All")]
    [InlineData("ALL_START_STOP", "ImportImage", "ImportImage")]
    [InlineData("PSJ", "ImportImage", "ImportImage")]
    [InlineData("ISOLATE", "", "")]
    [InlineData("CFD", "", "")]
    [InlineData("ACU", "", "")]
    [InlineData("MUSCLE_ANIMATION", "", "")]
    [InlineData("models", null, null)] // the letter case counts
    [InlineData("TEXTBOOK_MODELS", null, null)]
    [InlineData("GJYD", null, null)]
    public void A_saved_view_comes_with_its_tools(string sceneType, string? plain, string? labelled)
    {
        using var stage = new ModelStage();
        stage.SaveRow();
        Assert.Equal(plain, Tools([]));
        Assert.Equal(labelled, Tools([new MarkerViewEntity()]));

        string? Tools(List<MarkerViewEntity> labels)
        {
            // The scene type goes in twice, as the mark's btnType and as the factory's argument,
            // while the stage's own row keeps MODELS.
            var mark = new MarkerEntity
            {
                nounNo = "TEST", KevrNoun = stage.Scene.tempNoun, markerViews = labels, btnType = sceneType, note = "200,100,100",
            };
            BaseModelView? view = ModelViewFactory.GetModelViewByType(stage.Scene, mark, sceneType);
            FunctionID expected = sceneType switch { "CFD" => FunctionID.CFD, "PSJ" => FunctionID.PSJ, _ => FunctionID.ModelView_Anatomy };
            // Where no view comes back, the expected id is compared with itself, so this check
            // passes and the null returned below decides.
            Assert.Equal(expected, view?.Id ?? expected);
            return view is null ? null : string.Join(' ', view.Functions.Select(function => function.Id));
        }
    }
}
