/*
 * Checks that a model view can be put back from a mark, which carries either the KevrNoun that a
 * live view gave through SaveShotNoun or an older text in markData. Each test builds a ModelStage,
 * has Restore make a view from the mark, and compares part states and pose. The tests with
 * markData call SaveRow first, so that the content's row with the number TEST is in the database.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class MarkTests
{
    private static readonly (string, Vector3)[] parts = [("A", default), ("B", Vector3.UnitX), ("C", Vector3.UnitY)];

    [Fact]
    public void A_saved_view_comes_back_as_it_was()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(parts);
        view.GetModelByName("A")!.BecomeHide();
        view.GetModelByName("B")!.BecomeTranslucent();
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        node.Turn(Vector3.UnitY, 40);
        node.LocalScale *= 2;
        var mark = new MarkerEntity { nounNo = "TEST", KevrNoun = view.SaveShotNoun() };

        AnatomyModelView again = Restore(stage, mark);
        Place restored = again.ModelOperatorHandle!.newSceneObject.Place;
        Assert.Equal(["B", "C"], again.GetDisplayModelList());
        Assert.True(again.GetModelIsTransprent("B"));
        // The scale starts at 1 and is doubled, so 2 must come back. The dot product of two unit
        // quaternions nears 1 when they turn alike; the limit leaves room for rounding.
        Assert.Equal((2, true), (restored.LocalScale.X, Quaternion.Dot(restored.Rotation, node.Rotation) > 0.9999f));
    }

    [Theory]
    [InlineData("{broken")]
    [InlineData("{}")] // without a pose the model would have no size
    public void An_old_mark_that_cant_be_read_shows_the_content_as_its_row_has_it(string data)
    {
        using var stage = new ModelStage(submodelList: """{"A":-1,"B":-1,"C":-1}""");
        stage.SaveRow();
        AnatomyModelView view = Restore(stage, new MarkerEntity { nounNo = "TEST", markData = data });
        Assert.Equal(3, view.GetDisplayModelList().Count);
        Assert.Equal(1, view.ModelOperatorHandle!.newSceneObject.Place.LocalScale.X);
    }

    [Fact]
    public void An_old_mark_keeps_states_and_pose()
    {
        using var stage = new ModelStage(submodelList: """{"A":-1,"B":-1,"C":-1}""");
        stage.SaveRow();
        // Backslashes stand where JSON has its quotes. T of A is 0,0,0,0 and hides it, T of B is
        // 1,0,0,1 and shows it faded, and C has no entry, so the -1 of its row keeps it shown.
        const string data = """
            {\touch_Params\:{\axis_pos\:{\x\:0,\y\:0.5,\z\:-4.5},\axis_rot\:{\x\:0,\y\:0,\z\:0},\axis_scale\:{\x\:3,\y\:3,\z\:3}},
            \mdatas\:[{\N\:\A\,\T\:\0,0,0,0\},{\N\:\B\,\T\:\1,0,0,1\}]}
            """;
        AnatomyModelView view = Restore(stage, new MarkerEntity { nounNo = "TEST", markData = data });
        Assert.Equal(["B", "C"], view.GetDisplayModelList());
        Assert.True(view.GetModelIsTransprent("B"));
        Assert.Equal(3, view.ModelOperatorHandle!.newSceneObject.Place.LocalScale.X);
    }

    /// <summary>
    /// The view takes its states from the mark in the constructor; Run then only adds names that
    /// are still missing.
    /// </summary>
    private static AnatomyModelView Restore(ModelStage stage, MarkerEntity mark)
    {
        var view = new AnatomyModelView(stage.Scene, mark, FunctionID.ModelView_Anatomy, ModelStage.At, PPTRkeyMode.None);
        stage.Run(view, parts);
        return view;
    }
}
