/*
 * Works the cut tool of an open body, mainly through its panel. Open picks a kind and waits for
 * the panel, Draw draws a line on the screen, Choose presses the button of a side and waits for
 * the cutting to end, and Leave closes the tool; Record takes steps back or repeats them.
 * CutModelDic holds what was cut by part name, and Top and Middle measure a part's box to show
 * where the cut went. Kind 0 cuts a single part, 1 what the line crosses, and 2 also hides the
 * other side.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

/// <summary>The body cut as a user does it: open the tool, draw a line, choose a side.</summary>
public sealed class CuttingTests : IDisposable
{
    private const string Thigh = "GuGu_L";
    private const string Buttock = "TunDaJi_L";
    private const string Head = "EGu";
    /// <summary>
    /// The muscle Buttock consists of these pieces. While the tool is open it is shown as a whole,
    /// unless one of them was hidden before.
    /// </summary>
    private static readonly string[] buttockPieces = ["TunDaJi_L_01", "TunDaJi_L_02"];

    private readonly OpenBody body = new();

    private FullAnatomyModelView View => (FullAnatomyModelView)body.View;

    private CutPanel Panel => (CutPanel)UIManager.GetModule(nameof(CutPanel))!.GetPanel()!;

    public void Dispose() => body.Dispose();

    /// <summary>Also when the window has changed before a side is chosen.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALineThroughSeveralPartsKeepsWhatLiesBelowAndCanBeTakenBack(bool isResized)
    {
        Vector3 middle = Middle(Thigh);
        float top = Top(Thigh);
        Open(1);
        Draw(Thigh);
        if (isResized)
        {
            // The line was drawn in pixels of the old size; the cut must still go through the
            // middle of the thigh.
            body.Do(() => body.World.Screen.Resize(1500, 900));
            body.Rest();
        }

        Choose("Btn1");
        Assert.Contains(Thigh, View.CutModelManager.CutModelDic.Keys);
        Assert.True(View.CutModelManager.CutModelDic.Count > 5, "muscles too");
        // The lower side is kept, so the top of what is left is the former middle.
        Assert.Equal(middle.Y, Top(Thigh), 0.02f);
        Assert.True(body.IsShown(Thigh));
        Assert.True(body.IsShown(Head));

        Record(SceneMessageCMD.ExecuteUndoCmd);
        Assert.Empty(View.CutModelManager.CutModelDic);
        Assert.Equal(top, Top(Thigh), 0.001f);
        Record(SceneMessageCMD.ExecuteRedoCmd);
        Assert.Equal(middle.Y, Top(Thigh), 0.02f);
        Assert.True(body.IsShown(Thigh));
    }

    [Fact]
    public void ACutMayComeFromAFunctionOfTheView()
    {
        Vector3 middle = Middle(Thigh);
        float head = Top(Head);
        var half = new Vector3(0.3f, 0, 0);
        Vector3 near = middle - (Vector3.UnitZ * 0.5f);
        body.Send(FunctionID.AcuSearchMenu, FunctionID.Cut, SceneMessageCMD.AutoCut, new CutData(near - half, near + half, Vector3.UnitZ));
        body.Until(() => View.CutModelManager.CutModelDic.ContainsKey(Thigh) && !Panel.IsCutting, "the cut");
        Assert.Equal(middle.Y, Top(Thigh), 0.02f);
        // The line is level with the thigh, so the head must keep its exact height.
        Assert.Equal(head, Top(Head));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void BesideASteepLineTheButtonsSayLeftAndRight(int way)
    {
        Open(0);
        Vector3 middle = Camera.Main!.ToScreen(Middle(Head));
        // From end to end the line measures 600 pixels in height and 8 in width. With way -1 it is
        // drawn from the other end, and the same button must still keep the left.
        Vector2 half = new Vector2(4, 300) * way;
        Draw(new Vector2(middle.X, middle.Y) - half, new Vector2(middle.X, middle.Y) + half);
        SceneObject left = Panel.Object.Find("CutBtn/Btn2")!;
        Assert.Equal("留左方", left.Get<CanvasPart>()!.Text);
        Choose(left.Name);
        // Kind 0 cuts one part, hence Single; what is kept of it must lie left of the line.
        Assert.True(Camera.Main.ToScreen(Middle(View.CutModelManager.CutModelDic.Keys.Single())).X < middle.X);
    }

    /// <summary>Rays along a long line are further apart than a disc of the spine is high.</summary>
    [Fact]
    public void ThinPartsBetweenTheRaysAreCutToo()
    {
        string[] discs = [.. View.GetDisplayModelList().Where(name => name.StartsWith("ZhuiJianPan_", StringComparison.Ordinal))];
        Open(1);
        float middle = Camera.Main!.ToScreen(Middle(discs[0])).X + 2;
        Draw(new Vector2(middle, 0), new Vector2(middle, body.World.Screen.Height));
        Choose("Btn1");
        // Assert.All passes on an empty list, so the count makes sure that the discs were found.
        Assert.Equal(23, discs.Length);
        Assert.All(discs, disc => Assert.Contains(disc, View.CutModelManager.CutModelDic.Keys));
    }

    [Fact]
    public void AProfileAlsoClearsTheOtherSideAndAResetBringsAllBack()
    {
        string[] before = [.. View.GetDisplayModelList().Order()];
        Open(2);
        Draw(Thigh);
        Choose("Btn1");
        // Kind 2 also hides parts that the line doesn't touch, such as the head far above the
        // thigh.
        Assert.Equal((false, true), (body.IsShown(Head), body.IsShown(Thigh)));

        body.Send(FunctionID.LeftMenu, FunctionID.All, SceneMessageCMD.Reset);
        body.World.Frame.RunMany(5);
        // Reset brings the parts back but leaves the tool open.
        Assert.True(View.IsCutting);
        Assert.Contains(Head, View.GetDisplayModelList());
        Leave();
        Assert.Equal(before, View.GetDisplayModelList().Order());
    }

    [Fact]
    public void AMuscleThatWasCutAsAWholeComesBackInItsPieces()
    {
        Open(0);
        Assert.Equal((true, false), (body.IsShown(Buttock), body.IsShown(buttockPieces[0])));
        body.Do(() =>
        {
            // With -Y as normal and the middle as d, the positive side is the lower half.
            var step = new CutStep(View, new Plane(-Vector3.UnitY, Middle(Buttock).Y), keepsPositive: true);
            Assert.True(step.Cut(Buttock));
            step.End();
        });
        Leave();
        Assert.Equal((true, false), (body.IsShown(Buttock), body.IsShown(buttockPieces[0])));
        Record(SceneMessageCMD.ExecuteUndoCmd);
        // Leaving keeps the cut muscle whole, as the cut was made on the whole. Once the cut is
        // taken back, its pieces have to return in its place.
        Assert.All(buttockPieces, piece => Assert.True(body.IsShown(piece)));
        Assert.False(body.IsShown(Buttock));
        Record(SceneMessageCMD.ExecuteRedoCmd);
        Assert.Equal((true, false), (body.IsShown(Buttock), body.IsShown(buttockPieces[0])));
    }

    [Fact]
    public void WhatWasHiddenStaysHiddenAndNothingStaysChosen()
    {
        body.Pick(buttockPieces[0]);
        body.Send(FunctionID.ModelMessage, View.Id, SceneMessageCMD.SelectionModelOperator, KeltoSelectType.Hide);
        body.Pick(Head);
        body.Send(FunctionID.ModelMessage, View.Id, SceneMessageCMD.SetMultiSelectionMode, true);
        body.Pick(Thigh);
        string[] before = [.. View.GetDisplayModelList().Order()];
        Open(0);
        // With one piece hidden the muscle stays in its pieces, as the whole would show the hidden
        // one again.
        Assert.Equal((false, true), (body.IsShown(buttockPieces[0]), body.IsShown(buttockPieces[1])));
        Assert.DoesNotContain(View.CurrentModelData.Values, static part => part.isSeleted);
        Leave();
        Assert.Equal(before, View.GetDisplayModelList().Order());
    }

    [Theory]
    [InlineData(Head)]
    [InlineData("TunDaJi_L_01")]
    public void WhatWasChosenBeforeIsLitAgainWithTheStepThatIsTakenBackAfterwards(string part)
    {
        body.Pick(part);
        body.Send(FunctionID.ModelMessage, View.Id, SceneMessageCMD.SelectionModelOperator, KeltoSelectType.TransparentOthers);
        Open(0);
        Leave();
        Record(SceneMessageCMD.ExecuteUndoCmd);
        // Opening the tool drops the choice, so the undo has to bring back two things: the chosen
        // part, and the others as they were before they turned translucent.
        Assert.Equal(part, Assert.Single(View.CurrentModelData.Values, static one => one.isSeleted).PartName);
        Assert.DoesNotContain(View.CurrentModelData.Values, static one => one.isTranslucent);
    }

    /// <summary>A step from before meets the pieces that it was made on.</summary>
    [Fact]
    public void WhatWasHiddenBeforeCanBeTakenBackWhileCutting()
    {
        body.Pick(buttockPieces[0]);
        body.Send(FunctionID.ModelMessage, View.Id, SceneMessageCMD.SelectionModelOperator, KeltoSelectType.Hide);
        Open(0);
        Record(SceneMessageCMD.ExecuteUndoCmd);
        // The step was made on a piece, but with both visible again the open tool shows the whole
        // muscle. The redo has to split it once more.
        Assert.True(body.IsShown(Buttock));
        Record(SceneMessageCMD.ExecuteRedoCmd);
        Assert.Equal((false, false, true), (body.IsShown(Buttock), body.IsShown(buttockPieces[0]), body.IsShown(buttockPieces[1])));
    }

    [Fact]
    public void WhoLeavesWhileItCutsCanTakeBackWhatWasCut()
    {
        string[] before = [.. View.GetDisplayModelList().Order()];
        Open(1);
        SceneObject panel = Panel.Object;
        Draw(Thigh);
        // Clicked directly and not through Choose, which would wait until the cutting is over.
        body.Do(() => panel.Find("CutBtn/Btn1")!.Get<CanvasButton>()!.OnClick.Call());
        Leave();
        body.World.Frame.RunMany(100);
        Assert.Equal((false, false), (panel.IsOn, View.IsCutting));
        Assert.Empty(panel.Get<CutPanel>()!.AllowCuttingModels); // it is kept for the next view and holds no closed one
        // How much was cut before leaving depends on timing. If it is nothing, an undo here would
        // have no cut to take back.
        if (View.CutModelManager.CutModelDic.Count > 0)
        {
            Record(SceneMessageCMD.ExecuteUndoCmd);
        }

        Assert.Equal(before, View.GetDisplayModelList().Order());
    }

    [Fact]
    public void AFaceFadesAndLightsUpWithItsPiece()
    {
        Open(0);
        Draw(Thigh);
        Choose("Btn2");
        Model piece = View.GetModelByName(View.CutModelManager.CutModelDic.Keys.Single())!;
        // The face of the cut is a child with its own renderer, so it has to follow the highlight
        // of its piece and afterwards get back its own material.
        MeshRenderer face = piece.Object.Children.Single().Get<MeshRenderer>()!;
        Material? tissue = face.Material;
        body.Do(() => piece.ApplyModel(ModelOperaType.Highlight));
        Assert.Equal(piece.highlightMat, face.Material);
        body.Do(() => piece.ApplyModel(ModelOperaType.CancelHighlight));
        Assert.Equal(tissue, face.Material);
    }

    private Vector3 Middle(string part) => View.GetModelByName(part)!.Object.Get<MeshRenderer>()!.WorldBox.Centre;

    private float Top(string part) => View.GetModelByName(part)!.Object.Get<MeshRenderer>()!.WorldBox.Max.Y;

    private void Open(int kind)
    {
        body.Send(FunctionID.LeftMenu, FunctionID.Cut, SceneMessageCMD.CutType, kind);
        body.Until(() => UIManager.GetModule(nameof(CutPanel))?.GetPanel() is not null, "the panel");
        body.World.Frame.RunMany(2);
    }

    /// <summary>A level line across the middle of a part, drawn from right to left.</summary>
    private void Draw(string part)
    {
        Vector3 at = Camera.Main!.ToScreen(Middle(part));
        var middle = new Vector2(at.X, at.Y);
        var half = new Vector2(60, 0);
        Draw(middle + half, middle - half);
    }

    private void Draw(Vector2 from, Vector2 to)
    {
        body.Do(() =>
        {
            Panel.StartMove(from);
            Panel.Moving(to);
            Panel.MoveEnd();
        });
        body.World.Frame.RunMany(20);
    }

    private void Choose(string side)
    {
        body.Do(() => Panel.Object.Find("CutBtn/" + side)!.Get<CanvasButton>()!.OnClick.Call());
        // The cutting may go on for some frames after the click, so the pieces are read when
        // IsCutting is false and not before.
        body.Until(() => !Panel.IsCutting, "the cut");
        Assert.NotEmpty(View.CutModelManager.CutModelDic);
    }

    private void Leave() => body.Do(() => Panel.Object.Find("Kinds/Back")!.Get<CanvasButton>()!.OnClick.Call());

    private void Record(SceneMessageCMD command) => body.Send(FunctionID.LeftMenu, FunctionID.Record, command);
}
