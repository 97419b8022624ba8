/*
 * Checks the exchange between the pieces of a muscle or bone and its whole, which takes their
 * place while the user cuts. The first test uses a small view with one whole and two pieces and
 * follows it through entering, cutting, leaving and resetting. The second opens the real body in a
 * running program and checks the same exchange for all of its wholes, including one whose pieces
 * were hidden before.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class CutViewTests
{
    private const string Whole = "TunDaJi_L";
    private static readonly string[] pieces = ["TunDaJi_L_01", "TunDaJi_L_02"];

    [Fact]
    public void A_whole_muscle_stands_for_its_pieces_while_cutting_and_a_reset_brings_them_back()
    {
        using var stage = new ModelStage();
        // The noun lists the pieces but not the whole, although the whole is loaded below; the row
        // has to exist before the view for CUT is made.
        DBUtils._DBInstance.ExecuteSqls(
        [
            new SqlStatement(
                "insert into kevr_noun(nounNo, sceneType, secondLoad, is_delete, submodelList) values ('CUT', 'MODELS', 'GG,JR', 'n', ?)",
                "{\"A\":-1,\"TunDaJi_L_01\":-1,\"TunDaJi_L_02\":-1}"),
        ]);
        var view = new FullAnatomyModelView(stage.Scene, "CUT", FunctionID.ModelView_Anatomy, ModelStage.At, true);
        stage.Run(view, [("A", default), (pieces[0], default), (pieces[1], default), (Whole, Vector3.UnitX)]);
        Assert.Equal(["A", .. pieces], view.GetDisplayModelList().Order());
        // A list from elsewhere that names the whole is translated into its pieces, so outside
        // cutting the view is never asked for the whole.
        Assert.Equal("A," + string.Join(',', pieces), view.ReplaceSpecialModelList("A," + Whole));

        view.ReplaceModelForEnterCuting();
        Assert.Equal(["A", Whole], view.GetDisplayModelList().Order());

        // Stands in for a finished cut: the wrapper's child is the cut object, named after the
        // whole with _C added.
        SceneObject wrapper = ModelStage.MakeTemplate(null, (Whole + "_C", default));
        view.CutModelManager.Add(new CutModel(view, Whole + "_C", wrapper));
        // Because the whole has been cut, leaving does not bring the pieces back: the entry of the
        // whole now points to the cut object. Without a cut the pieces would return, as the next
        // test shows.
        view.ReplaceModelForExitCuting();
        Assert.Equal(wrapper.Children[0], view.GetModelByName(Whole)!.Object);
        Assert.DoesNotContain(pieces[0], view.CurrentModelData.Keys);

        view.Reset();
        Assert.Equal(["A", .. pieces], view.GetDisplayModelList().Order());
        Assert.Equal(["A", .. pieces], view.CurrentModelData.Keys.Order());
    }

    [Fact]
    public void The_body_brings_its_whole_bones_and_muscles_which_show_only_while_cutting()
    {
        const string HiddenWhole = "SanJiaoJi_L";
        using var program = new RunningProgram();
        program.Post(() => EngineMessageManager.Instance.ActualChangeSubModel("JCMXST001M", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        program.Until(() => program.Stack.getCurrentScene() is { SceneNoun: "JCMXST001M" } scene && scene.isRuning(), "the body");
        var view = (FullAnatomyModelView)program.Stack.getCurrentScene()!.modelViewList[0];
        // The scene may be running before its later parts are in, so the wholes are awaited
        // separately.
        program.Until(() => view.SpecialCurrentModelData.Count > 0, "all parts");
        string[] wholes = [.. view.CutSpecailModelList];
        string[] parts = [.. wholes.SelectMany(view.GetSpecialModelChildren)];
        Assert.Equal(14, wholes.Length);
        Assert.Equal(wholes.Order(), view.SpecialCurrentModelData.Keys.Order());
        Assert.All(view.SpecialCurrentModelData.Values, whole => Assert.False(whole.isActive));
        // Outside cutting the wholes are kept apart from the view's own parts, so nothing that
        // goes through CurrentModelData can show them.
        Assert.Empty(wholes.Intersect(view.CurrentModelData.Keys));
        Assert.All(wholes, whole => Assert.NotEmpty(ModelMessageDefined.GetInstance().getMenuList(whole)));

        // All pieces of one whole are hidden first, to see that the whole takes over their state.
        program.Post(() => view.GetSpecialModelChildren(HiddenWhole).ForEach(piece => view.SetModelVisible(piece, false)));
        string[] before = Shown(view);
        program.Post(view.ReplaceModelForEnterCuting);
        // Expected are the parts visible before, without any pieces, plus all wholes but the one
        // whose pieces were hidden. That one is still in the data, only not shown.
        Assert.Equal(before.Except(parts).Concat(wholes).Except([HiddenWhole]).Order(), Shown(view));
        Assert.Empty(parts.Intersect(view.CurrentModelData.Keys));
        Assert.Contains(HiddenWhole, view.CurrentModelData.Keys);

        program.Post(view.ReplaceModelForExitCuting);
        Assert.Equal(before, Shown(view));
        Assert.Empty(wholes.Intersect(view.CurrentModelData.Keys));
    }

    private static string[] Shown(FullAnatomyModelView view) =>
        [.. view.CurrentModelData.Where(part => part.Value.isActive).Select(part => part.Key).Order()];
}
