/*
 * Checks the registry's books on parts: which are loaded, which belong to the view, which are
 * grouped or selected, and how many menus hold each one. The tests load and remove templates,
 * destroy parts, feed in lists and work the menus, and then look at the dictionaries and at what
 * is visible. Each test builds its own stage with the parts and states it needs, and disposes of
 * it at the end.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>The parts that older views work on, while templates come and go.</summary>
public sealed class RegistryTests
{
    [Fact]
    public void Of_two_parts_with_one_name_the_first_stays_when_the_other_goes()
    {
        using var stage = new OlderStage(("A", default, -1));
        Model first = stage["A"];
        // The second template brings another A as well as B. Removing it must take B out but leave
        // the entry A, which still belongs to the first template.
        SceneObject second = OlderStage.Load(("A", default), ("B", default));
        OlderStage.Registry.decrementInitModel(second);
        Assert.Same(first, stage["A"]);
        Assert.False(OlderStage.Registry.allModelData.ContainsKey("B"));
    }

    [Fact]
    public void A_destroyed_part_is_held_by_nothing()
    {
        using var stage = new OlderStage(("A", default, -1), ("B", default, -1), ("C", default, -1));
        ModelControll registry = OlderStage.Registry;
        registry.mulModelList.Add([stage["A"], stage["B"]]);
        stage.Tap("A");
        // C is hidden by this call, with A selected and grouped with B, and then both of those are
        // destroyed while the mode is still on.
        registry.HideOthers();
        stage["A"].Object.DestroyNow();
        stage["B"].Object.DestroyNow();
        Assert.Equal(["C"], registry.allModelData.Keys);
        Assert.Equal(["C"], registry.currentModelData.Keys);
        Assert.Empty(registry.selection_scene_model_name);
        Assert.Empty(registry.mulModelList);
        // Ends the mode although the part it was begun with is gone; C would stay hidden if the
        // switch needed a selection.
        registry.HideOthers();
        Assert.Equal("C", stage.Shown);
    }

    /// <summary>
    /// Broken text and a name given twice are refused, and the earlier list A, B stays. An empty
    /// object is readable, though, and really empties the view.
    /// </summary>
    [Theory]
    [InlineData("broken {", "AB")]
    [InlineData("""{"B":1,"B":0}""", "AB")]
    [InlineData("", "AB")]
    [InlineData("""{"B":1}""", "B")]
    [InlineData("{}", "")]
    public void A_list_that_cannot_be_read_leaves_the_parts_as_they_are(string list, string parts)
    {
        using var stage = new OlderStage(("A", default, -1), ("B", default, -1));
        OlderStage.Registry.GetCurrentModelData(list);
        Assert.Equal(parts, string.Concat(OlderStage.Registry.currentModelData.Keys));
    }

    [Fact]
    public void Menus_find_parts_under_each_of_several_prefixes()
    {
        using var stage = new OlderStage(("x_A", default, 0), ("y_B", default, 0));
        // The field is read as a list of prefixes split at commas, so the menu names A and B have
        // to find x_A and y_B, each under a different prefix.
        PublicData.instance.kevrNoun!.camParentRot = "x_,y_";
        OlderStage.Registry.ChangeModelShowStateByName(["A", "B"], true);
        Assert.Equal("x_Ay_B", stage.Shown);
        Assert.Equal("B", OlderStage.Registry.GetModelNameNoPrefix("y_B"));
    }

    [Fact]
    public void A_layer_that_is_left_before_its_parts_have_come_stays_hidden()
    {
        using var stage = new OlderStage(("A", default, -1));
        // The table says that L comes with the template Later, so the view can list L before any
        // such object is loaded.
        DBUtils._DBInstance.ExecuteSqls([new SqlStatement("insert into kevr_template values ('Later', 'L')")]);
        PublicData.instance.kevrNoun!.secondLoad = "Later";
        OlderStage.Registry.GetCurrentModelData("""{"A":-1,"L":0}""");
        var system = new RightMenuData { layerNO = 1, nowLayerNo = 1, nowLayerDataList = { 4 }, rmData = { [4] = "L" } };
        RightMenuControll menu = RightMenuControll.instance!;
        // L is not loaded yet, so showing it has to wait. Going back to layer 0 must undo that
        // wait, or L would appear once its template arrives.
        menu.ModelAdd(system);
        system.nowLayerNo = 0;
        menu.ModelReduce(system);

        var item = new LoadListItem { assetName = "Later" };
        // Load is evaluated first, so L is registered by the time the template is entered as
        // loaded; the waiting tasks run after that.
        LoadTemplate.instance.AddWorkItemtoLoadedDic(item, OlderStage.Load(("L", default)));
        LoadTemplate.instance.SystemCacheTasks.GetAndRunCacheTask();
        Assert.Equal("A", stage.Shown);
        // With L now loaded, the same step up the layers shows it directly.
        system.nowLayerNo = 1;
        menu.ModelAdd(system);
        Assert.Equal("AL", stage.Shown);
    }

    [Fact]
    public void A_part_is_hidden_when_the_last_menu_lets_it_go_but_not_while_it_is_selected()
    {
        using var stage = new OlderStage(("A", default, 0), ("B", default, 0));
        ModelControll registry = OlderStage.Registry;
        // Each call with true adds one hold for each name: A is held twice and B once.
        registry.ChangeModelShowStateByName(["A", "B"], true);
        registry.ChangeModelShowStateByName(["A"], true);
        stage.Tap("B");
        // A drops from two holds to one and stays. B drops to none but is selected, so it stays
        // visible and is kept in orphanList.
        registry.ChangeModelShowStateByName(["A", "B"], false);
        Assert.Equal("AB", stage.Shown);
        Assert.Equal([stage["B"]], registry.orphanList);
        // The last hold on A goes and nothing selects it, so it is hidden.
        registry.ChangeModelShowStateByName(["A"], false);
        Assert.Equal("B", stage.Shown);
    }
}
