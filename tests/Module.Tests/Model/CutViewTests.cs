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
        DBUtils._DBInstance.ExecuteSqls(
        [
            new SqlStatement(
                "insert into kevr_noun(nounNo, sceneType, secondLoad, is_delete, submodelList) values ('CUT', 'MODELS', 'GG,JR', 'n', ?)",
                "{\"A\":-1,\"TunDaJi_L_01\":-1,\"TunDaJi_L_02\":-1}"),
        ]);
        var view = new FullAnatomyModelView(stage.Scene, "CUT", FunctionID.ModelView_Anatomy, ModelStage.At, true);
        stage.Run(view, [("A", default), (pieces[0], default), (pieces[1], default), (Whole, Vector3.UnitX)]);
        Assert.Equal(["A", .. pieces], view.GetDisplayModelList().Order());
        Assert.Equal("A," + string.Join(',', pieces), view.ReplaceSpecialModelList("A," + Whole));

        view.ReplaceModelForEnterCuting();
        Assert.Equal(["A", Whole], view.GetDisplayModelList().Order());

        SceneObject wrapper = ModelStage.MakeTemplate(null, (Whole + "_C", default));
        view.CutModelManager.Add(new CutModel(view, Whole + "_C", wrapper));
        view.ReplaceModelForExitCuting();
        Assert.Equal(wrapper.Children[0], view.GetModelByName(Whole)!.Object);
        Assert.DoesNotContain(pieces[0], view.CurrentModelData.Keys);

        view.Reset();
        Assert.Equal(["A", .. pieces], view.GetDisplayModelList().Order());
        Assert.Equal(["A", .. pieces], view.CurrentModelData.Keys.Order());
    }
}
