/*
 * Covers the menu in which a tile stands for a body system and its steps take layers away or bring
 * them back. Most tests tap the real tiles and compare the number of displayed parts, the fill of
 * the tile and the undo stack; the last one runs LayerSteps alone on a small definition. In the
 * pop-up "n7" of a tile, "n11" takes a layer away and "n10" adds what is missing.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class SystemMenuTests
{
    [Fact]
    public void MusclesVanishFromOutsideAndComeBackStepByStep()
    {
        using var body = new OpenBody();
        UiComponent muscles = Tile(body, "肌肉");
        int all = Shown(body);
        body.Tap(muscles);
        // The fill of BG2 stands for the share of the system that is on show, so it must drop with
        // each layer taken away.
        float full = ((UiImage)muscles.GetChild("BG2")!).FillAmount;
        Assert.True(body.IsShown("XiongDaJi_L_02"));
        body.Tap(Step(muscles, "n11"));
        Assert.False(body.IsShown("XiongDaJi_L_02"), "the large chest muscle lies outside");
        Assert.True(body.IsShown("XiongXiaoJi_L"), "the small one below it");
        Assert.True(((UiImage)muscles.GetChild("BG2")!).FillAmount < full);

        int peeled = Shown(body);
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.Equal(all, Shown(body));
        // Undo brings the parts back and also closes the steps of the tile.
        Assert.False(muscles.GetChild("n7")!.IsVisible);
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteRedoCmd);
        Assert.Equal(peeled, Shown(body));
    }

    [Fact]
    public void AStepBeyondTheLastLayerIsNoStep()
    {
        using var body = new OpenBody();
        UiComponent skin = Tile(body, "皮肤");
        body.Tap(skin);
        // The length of the undo stack shows whether a tap was recorded; a step that changes
        // nothing must not leave an entry that undo would then spend itself on.
        int before = body.Function<RecordFunction>().recordManager[0].TwoWayEventStack.Count;
        body.Tap(Step(skin, "n11"));
        Assert.Equal(before, body.Function<RecordFunction>().recordManager[0].TwoWayEventStack.Count);
        body.Tap(body.Page("3D_L").GetChild("Rotate"));
        Assert.False(skin.GetChild("n7")!.IsVisible, "a touch elsewhere closes the steps");
    }

    [Fact]
    public void MusclesThatAnotherToolHidCountAsMissingAndComeBack()
    {
        using var body = new OpenBody();
        UiComponent muscles = Tile(body, "肌肉");
        var level = (UiImage)muscles.GetChild("BG2")!;
        body.Tap(muscles);
        float full = level.FillAmount;
        int all = Shown(body);
        // One muscle stays visible, so the system is nearly empty but not gone.
        List<string> hidden = body.View.GetDisplayModelList().FindAll(part => IsMuscle(part) && part != "XiongDaJi_L_02");
        body.Do(() =>
        {
            body.View.SetModelsVisible(hidden, false);
            // The parts are hidden past the menu, so the layers have to be counted anew before the
            // tile can show it.
            body.View.CountLayers();
        });
        Assert.InRange(level.FillAmount, 0, full / 4);

        UiObject plus = Step(muscles, "n10");
        Assert.False(plus.IsGrayed);
        body.Tap(plus);
        Assert.Equal(all, Shown(body));
        Assert.Equal(full, level.FillAmount, 0.001f);
        Assert.True(plus.IsGrayed);
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        // Undo takes back the tap on plus alone: the parts hidden before it are hidden again, and
        // the one left out is still there.
        Assert.Equal(all - hidden.Count, Shown(body));
        Assert.True(body.IsShown("XiongDaJi_L_02"));
    }

    [Fact]
    public void ASystemThatCouldNotBeLoadedCannotBeShown()
    {
        using var body = new OpenBody();
        body.Do(() =>
        {
            // Taking the parts out of the model data plays a failed load. FindAll returns a list
            // of its own, so removing parts does not disturb the loop.
            body.View.GetDisplayModelList().FindAll(IsMuscle).ForEach(part => body.View.CurrentModelData.Remove(part));
            body.View.GoOnWithGaps();
        });
        Assert.False(Tile(body, "肌肉").IsEnabled);
        Assert.True(Tile(body, "骨骼").IsEnabled);
    }

    [Fact]
    public void LayersAreFoundByTheirNumber()
    {
        // The definitions stand in reverse order and layer 3 has none, so the order must come from
        // LayerStrList and a gap must give an empty step.
        var source = new KeltoRightMenuDefinition
        {
            TotalLayer = 3,
            LayerStrList = ["1", "3", "5"],
            KeltoRightMenuDataDefinitions =
            [
                new() { LayerNo = 5, ModelNameList = ["skin"] }, new() { LayerNo = 1, ModelNameList = ["bone"] },
            ],
        };
        var steps = new LayerSteps(source, isMissing: _ => false);
        Assert.Equal(["bone"], steps.Add()!);
        Assert.Equal([], steps.Add()!);
        Assert.Equal(["skin"], steps.Add()!);
        // Null means that no layer is left to add, unlike the empty list for a layer without
        // parts.
        Assert.Null(steps.Add());
        steps.Follow(3);
        // Follow takes a layer number, NowLayerNo gives its position: 3 is the second of 1, 3 and
        // 5.
        Assert.Equal(2, steps.NowLayerNo);
        steps.Follow(null);
        // After null no layer counts as shown, so there is nothing to take away.
        Assert.Null(steps.Minus());
    }

    /// <summary>
    /// A part is a muscle if it belongs to the same menu entry as the large chest muscle.
    /// </summary>
    private static bool IsMuscle(string part) => MenuOf(part) == MenuOf("XiongDaJi_L_02");

    private static int? MenuOf(string part) => SubmodelDefined.GetInstance().GetDefByName(part)?.rm_id;

    private static UiComponent Tile(OpenBody body, string name) =>
        ((UiList)((UiComponent)body.Page("3DRightMenu_V").GetChild("content")!).GetChild("n0")!)
            .Children.OfType<UiComponent>().First(tile => tile.Text == name);

    private static UiObject Step(UiComponent tile, string sign) => ((UiComponent)tile.GetChild("n7")!).GetChild(sign)!;

    private static int Shown(OpenBody body) => body.View.GetDisplayModelList().Count;
}
