/*
 * Checks what a model view takes from its content row or from a saved mark: the states of its
 * parts, its name and type, and the functions it is given. Each test sets up its own ModelStage
 * and builds views on that stage's scene, by constructor or through ModelViewFactory. The last
 * test covers the text form of the state list, pairs of name and number joined by commas.
 */
namespace Kelto.Module.Tests;

public class ViewContentTests
{
    [Fact]
    public void What_a_view_changes_in_its_row_stays_with_it()
    {
        using var stage = new ModelStage(submodelList: """{"A":-1}""");
        var more = new AnatomyModelView(
            stage.Scene, "TEST", FunctionID.ModelView_Anatomy, ModelStage.At, additionalHideModelList: ["B"]);
        var some = new AnatomyModelView(
            stage.Scene, ModelStage.At, more, true, ["C"], "PART", FunctionID.ModelView_Anatomy);
        // Built last from the same row, this view would show B or C if either earlier view had
        // written its changes back.
        var plain = new AnatomyModelView(stage.Scene, "TEST", FunctionID.ModelView_Anatomy, ModelStage.At);
        Assert.Equal(new Dictionary<string, int> { ["A"] = -1, ["B"] = 0 }, more._CurrentModelData);
        Assert.Equal(new Dictionary<string, int> { ["C"] = -1 }, some._CurrentModelData);
        Assert.Equal(new Dictionary<string, int> { ["A"] = -1 }, plain._CurrentModelData);
        Assert.Equal(("PART", "MODELS"), (some.GetKevrNoun()!.sceneType, stage.Scene.tempNoun!.sceneType));
    }

    [Fact]
    public void Content_opened_by_another_number_keeps_that_numbers_name_in_scene_and_view()
    {
        using var stage = new ModelStage();
        stage.SaveRow();
        // Same number as the saved row, but another name and type; scene and view must go by this
        // one.
        var opened = new kevr_noun { nounNo = "TEST", nounName = "The other name", sceneType = "CFD", submodelList = "{}" };
        BaseKeltoScene scene = SceneManagement.instance.MakeScene(opened, () => new BaseKeltoScene("TEST"))!;
        var view = new AnatomyModelView(scene, "TEST", FunctionID.ModelView_Anatomy, ModelStage.At);
        Assert.Equal(("The other name", "CFD"), (view.GetNounName(), scene.SceneType));
        // A scene made from the number alone still has the type MODELS, so the opened content
        // hasn't replaced it.
        Assert.Equal("MODELS", new BaseKeltoScene("TEST").SceneType);
    }

    [Theory]
    [InlineData("MODELS", false, FunctionID.ImportImage)]
    [InlineData("MODELS", true, FunctionID.Label)]
    [InlineData("CLD", true, FunctionID.Label, FunctionID.All, FunctionID.ImportImage)]
    [InlineData("BONE_SIGN", false)]
    [InlineData("PSJ", true, FunctionID.ImportImage)]
    public void A_saved_mark_gets_what_lies_on_its_model(string sceneType, bool hasLabels, params FunctionID[] expected)
    {
        using var stage = new ModelStage();
        BaseModelView? view = ModelViewFactory.GetModelViewByType(stage.Scene, Mark(stage, hasLabels, sceneType), sceneType);
        // Order counts too: a CLD mark with labels gives Label, All, ImportImage. With no expected
        // ids, as for BONE_SIGN, a view must still come back, only without functions.
        Assert.Equal(expected, view!.Functions.Select(function => function.Id));
    }

    /// <summary>
    /// Case matters: "models" gives no view, though "MODELS" does.
    /// </summary>
    [Theory]
    [InlineData("TEXTBOOK_MODELS")]
    [InlineData("models")]
    public void Contents_that_cant_be_saved_give_no_view(string sceneType)
    {
        using var stage = new ModelStage();
        Assert.Null(ModelViewFactory.GetModelViewByType(stage.Scene, Mark(stage, false), sceneType));
    }

    [Fact]
    public void A_list_of_states_keeps_its_other_parts()
    {
        using var stage = new ModelStage();
        var view = new AnatomyModelView(stage.Scene, "TEST", FunctionID.ModelView_Anatomy, ModelStage.At);
        // The result holds neither the blank entry nor D, which has no state, nor E:1, which
        // follows D.
        Assert.Equal("B:1,C:-1", view.RemoveModelNameStateList("A:0,B:1, ,C:-1,D,E:1", "A"));
        // Hide writes 0 for each part, whatever number stood there.
        Assert.Equal("A:0,B:0", view.ChangeModelNameStateList("A:1,B:2", ModelOperatorValue.Hide));
    }

    private static MarkerEntity Mark(ModelStage stage, bool hasLabels, string type = "") => new()
    {
        nounNo = "TEST", btnType = type, note = "200,100,100", KevrNoun = stage.Scene.tempNoun, markerViews = hasLabels ? [new MarkerViewEntity()] : [],
    };
}
