/*
 * Checks a single Model and how a view treats its parts. The first tests drive a part through
 * resetState and ApplyModel and read the result from its material, collider and state number. The
 * later ones look at the selection list shared through ModelControll, at parts grouped in the
 * database and at a second copy of a template. A ModelStage must exist before a part is made,
 * since the parts use its world and services.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class PartTests
{
    /// <summary>
    /// Gives the only part of a template without a view, so nothing but the test changes its state.
    /// </summary>
    private static Model MakePart() =>
        ModelStage.MakeTemplate(null, ("A", default)).Get<TemplateData>()!.models[0]!;

    private static string LookOf(Model part) => part.Object.Get<MeshRenderer>()!.Material!.Name;

    /// <summary>
    /// Codes 2, 3 and 4 can't be picked even when displayed, whatever their look. Code 0 is hidden
    /// yet becomes pickable once it is displayed, and code -3 is the highlighted one.
    /// </summary>
    [Theory]
    [InlineData(0, false, "N", true)]
    [InlineData(1, true, "T", true)]
    [InlineData(2, true, "T", false)]
    [InlineData(3, true, "N", false)]
    [InlineData(4, false, "N", false)]
    [InlineData(-1, true, "N", true)]
    [InlineData(-2, true, "N", true)]
    [InlineData(-3, true, "H", true)]
    public void A_state_gives_look_and_touch(int code, bool isShown, string look, bool isPickable)
    {
        using var stage = new ModelStage();
        Model part = MakePart();
        // Highlighting first proves that resetState replaces an earlier look: code 0 must end with
        // N and not H.
        part.ApplyModel(ModelOperaType.Highlight);
        part.resetState(code);
        Assert.Equal((isShown, look, code), (part.isActive, LookOf(part), part.current_state_index));
        // The collider is checked only after Display, so that a part which is merely hidden can be
        // told from one that can't be picked.
        part.ApplyModel(ModelOperaType.Display);
        Assert.Equal(isPickable, part.Object.Get<MeshCollider>()!.IsOn);
    }

    [Fact]
    public void Highlight_and_fade_lie_over_the_dye()
    {
        using var stage = new ModelStage();
        Model part = MakePart();
        part.ydhighlightMat = new Material("Standard") { Name = "D" };
        part.ApplyModel(ModelOperaType.Highlight);
        part.ApplyModel(ModelOperaType.DyeYd);
        part.ApplyModel(ModelOperaType.Transparent);
        // Highlight, dye and fade together have the state -4. Taking them off one by one then
        // uncovers the layer below: T for the fade, D for the dye and N for the normal look.
        Assert.Equal(-4, part.current_state_index);
        part.ApplyModel(ModelOperaType.CancelHighlight);
        Assert.Equal("T", LookOf(part));
        part.ApplyModel(ModelOperaType.CancelTansparent);
        Assert.Equal("D", LookOf(part));
        part.ApplyModel(ModelOperaType.CancelDye);
        Assert.Equal("N", LookOf(part));
    }

    [Fact]
    public void The_cursor_gives_the_look_back()
    {
        using var stage = new ModelStage();
        Model part = MakePart();
        // The part starts highlighted, so the test would fail if leaving the cursor always brought
        // back the normal look.
        part.resetState(-3);
        part.ApplyModel(ModelOperaType.OverCursor);
        part.ApplyModel(ModelOperaType.CancelOverCursor);
        Assert.Equal("H", LookOf(part));
    }

    [Fact]
    public void A_part_that_goes_leaves_the_older_selection()
    {
        using var stage = new ModelStage();
        Model part = MakePart();
        part.resetState(-3);
        List<Model> selection = ModelControll.instance!.selection_scene_model_name;
        Assert.Equal([part], selection);
        // The list in ModelControll outlives the part, so the part has to take itself out when it
        // is destroyed.
        part.Object.DestroyNow();
        Assert.Empty(selection);
    }

    [Fact]
    public void So_do_the_parts_of_a_view_that_was_never_shown()
    {
        using var stage = new ModelStage();
        var view = new AnatomyModelView(stage.Scene, FunctionID.ModelView_Anatomy, ModelStage.At);
        // With the view's root off, its parts never become active in the scene, yet a highlighted
        // one still enters the selection list and must leave it on Exit.
        view.ModelOperatorHandle!.newSceneObject.IsOn = false;
        // Set before Run, whose TryAdd leaves it in place, so the part is highlighted as soon as
        // its template is shown.
        view._CurrentModelData["A"] = PartState.Highlighted;
        stage.Run(view, ("A", default));
        List<Model> selection = ModelControll.instance!.selection_scene_model_name;
        Assert.Single(selection);
        view.Exit();
        Assert.Empty(selection);
    }

    [Fact]
    public void Pieces_of_a_group_show_and_hide_together()
    {
        using var stage = new ModelStage();
        // Both tables are needed to tie A and B to the parent P: one row per piece, and one for
        // the parent with its pieces as a comma list. They are written before the view is made.
        DBUtils._DBInstance.ExecuteSqls(
        [
            new SqlStatement("insert into kevr_submodel(sm_name, parent) values ('A', 'P'), ('B', 'P')"),
            new SqlStatement("insert into kevr_submode_parent values ('P', '', 'A,B')"),
        ]);
        AnatomyModelView view = stage.RunView(("A", default), ("B", default), ("C", default));
        view.SetModelVisible("A", false);
        Assert.Equal(["C"], view.GetDisplayModelList());
        // Names the rest of A's group without A itself. C belongs to no group and is left out.
        Assert.Equal(["B"], view.GetOtherSoloModels(["A"]));
        Assert.True(view.isOneSingleModel(["A", "B"]));
        Assert.False(view.isOneSingleModel(["A", "C"]));
    }

    [Fact]
    public void A_second_copy_of_a_part_is_hidden()
    {
        using var stage = new ModelStage();
        AnatomyModelView view = stage.RunView(("A", default));
        // A is already in the view and "stranger" was never registered, so both parts of this
        // template must be switched off, while the first A stays active.
        SceneObject second = ModelStage.MakeTemplate(null, ("A", default), ("stranger", default));
        view.ShowModelbyAsset(second);
        Assert.All(second.Children, part => Assert.False(part.IsOn));
        Assert.True(view.GetModelByName("A")!.isActive);
    }
}
