/*
 * Checks the tree of layers beside the model: hiding, choosing and folding its branches, and
 * closing its panel. A test opens the tree through Open, which sends the message and waits for the
 * rows, then finds a node by name and calls the panel as a touch would. The outcome is read from
 * the nodes, which hold state, choice and folding, and from the parts shown in the view. Undo goes
 * through the record function, so these tests also depend on what the panel records.
 */
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class LayerTreeTests
{
    private const string Chest = "XiongDaJi_L_02";

    [Fact]
    public void ABranchIsHiddenAsOneStepAndItsGroupsFollow()
    {
        using var body = new OpenBody();
        LayerFunction layers = Open(body);
        LayerInfo chest = Find(layers, Chest);
        Assert.Equal((MenuItemShow.show, true, false), (chest.state, chest.isExist, Find(layers, "MaiGuanXiTong").isExist));

        LayerInfo group = chest.parent!;
        body.Do(() => Panel(body).OnChangeNextState(group));
        Assert.False(body.IsShown(Chest));
        // The group is now hidden while others beside it still show, so the node above can be
        // neither shown nor hidden and becomes mix.
        Assert.Equal(MenuItemShow.mix, group.parent!.state);
        // One entry for the whole branch is what lets the single undo below bring the part back.
        Assert.Single(body.Function<RecordFunction>().recordManager[0].TwoWayEventStack);
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.True(body.IsShown(Chest));
    }

    [Fact]
    public void ChoosingABranchClosesThePanelAndSelectsItsParts()
    {
        using var body = new OpenBody();
        LayerFunction layers = Open(body);
        body.Do(() => Panel(body).SelectEvent(Find(layers, Chest).parent!));
        Assert.True(body.View.GetModelByName(Chest)!.isSeleted);
        Assert.False(Panel(body).Object.IsOn);
        Assert.True(body.Scene.UiManager.UIPageRoot!.IsVisible);
    }

    [Fact]
    public void AChosenBranchIsMarkedWhenTheTreeOpensAgain()
    {
        using var body = new OpenBody();
        LayerFunction layers = Open(body);
        LayerInfo muscles = Find(layers, "JiRouXiTong");
        body.Do(() => Panel(body).SelectEvent(muscles));
        body.Rest();
        Open(body);
        body.Until(() => Panel(body).Object.IsOn, "the panel");
        var rows = (UiList)Panel(body).Object.Find("LayerGroup/ScrollView")!.Get<CanvasPart>()!.Shown;
        body.Rest();
        body.Do(() => rows.SetSize(1080, 800)); // without a window the panel has no room for rows
        // The titles of the selected rows are joined, so a second marked row would lengthen the
        // string and fail the test as surely as a missing one.
        Assert.Equal(
            (true, "肌肉系统"),
            (muscles.isSelected, string.Join(" ", rows.Children.OfType<UiButton>().Where(row => row.IsSelected).Select(row => row.GetChild("title")!.Text))));

        // Hiding a chosen branch also ends its choice. The undo after it is checked for the part's
        // return, not for the choice.
        body.Do(() => Panel(body).OnChangeNextState(muscles));
        Assert.Equal((false, false), (body.IsShown(Chest), muscles.isSelected));
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.True(body.IsShown(Chest));
    }

    [Fact]
    public void TheBackKeyClosesThePanelBeforeItLeavesTheScene()
    {
        using var body = new OpenBody();
        BaseKeltoScene scene = body.Scene;
        Open(body);
        body.Do(() => SceneManagement.instance.PhysicalBack());
        body.Rest();
        // The scene must still be the same object after the first press; the second press is the
        // one that leads away from it.
        Assert.Equal((false, scene), (Panel(body).Object.IsOn, body.Scene));
        body.Do(() => SceneManagement.instance.PhysicalBack());
        body.Until(() => body.Scene != scene, "the way back");
    }

    [Fact]
    public void FoldingABranchTakesAllBelowItOffTheList()
    {
        using var body = new OpenBody();
        LayerFunction layers = Open(body);
        LayerInfo muscles = Find(layers, "JiRouXiTong");
        // Counted while the branch is still folded, as the number that folding must lead back to.
        int rows = layers.modelList.Count;
        body.Do(() => Panel(body).Expand(muscles, true));
        body.Do(() => Panel(body).Expand(muscles.children[0], true));
        // Two levels are open now: the rows from before, the children of the branch, and the
        // children of its first child. Folding the top must remove both levels and also fold the
        // child, or it would come back open next time.
        Assert.Equal(rows + muscles.children.Length + muscles.children[0].children.Length, layers.modelList.Count);
        Assert.Equal(2, muscles.children[0].parentNum);
        body.Do(() => Panel(body).Expand(muscles, false));
        Assert.Equal((rows, false), (layers.modelList.Count, muscles.children[0].isExpend));
    }

    /// <summary>
    /// The rows may come some frames after the message, so this waits for more than one. Find
    /// relies on that wait, because it takes the tree's root as present.
    /// </summary>
    private static LayerFunction Open(OpenBody body)
    {
        body.Send(FunctionID.RightMenu, FunctionID.Layer, SceneMessageCMD.OpenLayer);
        LayerFunction layers = body.Function<LayerFunction>();
        body.Until(() => layers.modelList.Count > 1, "the tree");
        return layers;
    }

    /// <summary>
    /// Searches from the root downwards, a node before its children, and throws if the name isn't
    /// there.
    /// </summary>
    private static LayerInfo Find(LayerFunction layers, string name) => Below(layers.allMenuDatas!).First(node => node.name == name);

    private static IEnumerable<LayerInfo> Below(LayerInfo node) => node.children.SelectMany(Below).Prepend(node);

    /// <summary>
    /// Includes objects that are switched off, because tests still ask for the panel after it has
    /// closed, to see that IsOn is false.
    /// </summary>
    private static LayerPanel Panel(OpenBody body) => body.World.Objects.FindComponent<LayerPanel>(alsoOff: true)!;
}
