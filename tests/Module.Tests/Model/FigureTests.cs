/*
 * Checks that the small figure finds the region for a selected part through the partion_name
 * stored with that part. The test enters two parts and two regions, runs the figure and passes it
 * one selection after another. The same figure is used throughout, so each step also shows that
 * the region lit before goes out.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class FigureTests
{
    [Fact]
    public void The_region_of_the_selection_lights_up_whatever_the_content_calls_its_parts()
    {
        using var stage = new ModelStage();
        DBUtils._DBInstance.ExecuteSqls(
        [
            new SqlStatement("insert into kevr_submodel(sm_name, partion_name) values ('A', 'Arm'), ('B', 'Leg')"),
            new SqlStatement("insert into kevr_noun(nounNo, submodelList, is_delete) values ('XIAOREN', '{\"Arm\":-1,\"Leg\":-1}', 'n')"),
        ]);
        var figure = new XiaoRenModelView(stage.Scene, "XIAOREN", FunctionID.ModelView_XiaoRenView, 0, 0, -4.5f, 0, 0, 0, 0);
        stage.Run(figure, ("Arm", default), ("Leg", default));
        // A leads to Arm directly, Yoga_B is found as B once its prefix is dropped, and a name
        // that is not in the table lights nothing.
        foreach ((string selected, string region) in new[] { ("A", "Arm"), ("Yoga_B", "Leg"), ("stranger", "") })
        {
            figure.RefreshXiaoRenSelectState(new List<string> { selected });
            Assert.Equal(region, string.Join(',', figure.CurrentModelData.Where(part => part.Value.isSeleted).Select(part => part.Key)));
        }
    }
}
