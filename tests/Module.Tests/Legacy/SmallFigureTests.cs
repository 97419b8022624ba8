/*
 * Checks that the small figure lights the regions belonging to the selected parts and that a saved
 * view records them. The constructor gives each part a region named after it and builds a figure
 * with three such regions and two materials. Taps then change the selection through the stage, and
 * Lit reads from the materials which regions are on.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>The figure in the corner lights up the regions of what is selected.</summary>
public sealed class SmallFigureTests : IDisposable
{
    private readonly OlderStage stage = new(("A", default, -1), ("B", default, -1), ("C", default, -1));
    private readonly CameraSynchronization figure;

    public SmallFigureTests()
    {
        DBUtils._DBInstance.ExecuteSqls([new SqlStatement("update kevr_submodel set partion_name = 'Region' || sm_name")]);
        // The names were changed directly in the database after the stage was built, so the
        // definitions have to be told to take up the table again.
        DefinedManager.TablesChanged(["kevr_submodel"]);
        figure = new SceneObject("Figure").Add<CameraSynchronization>();
        figure.littleMapTexture = [new Material("Standard"), new Material("Standard")];
        figure.littleMap = [.. "ABC".Select(name => new SceneObject("Region" + name).Add<MeshRenderer>())];
    }

    /// <summary>
    /// The second material marks a lit region; the last letter of the region's name is the part's
    /// name.
    /// </summary>
    private string Lit => string.Concat(figure.littleMap.Where(region => region.Material == figure.littleMapTexture[1]).Select(region => region.Object.Name[^1]));

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Of_several_parts_one_that_is_let_go_takes_its_region_along()
    {
        OlderStage.Canvas.OpenMultiChoose(true);
        stage.Tap("A");
        stage.Tap("B");
        Assert.Equal("AB", Lit);
        stage.Tap("A");
        Assert.Equal("B", Lit);
    }

    [Fact]
    public void Regions_of_a_saved_view_are_in_the_next_one_too()
    {
        // Lit directly with no part selected, so the saved region has to come from the figure
        // itself and not from the selection.
        figure.SetLittleMapState(true, ["RegionC"]);
        Assert.Equal(("C", "RegionC"), (Lit, string.Concat(ShotManager.instance!.SaveShot().littleModels!)));
    }
}
