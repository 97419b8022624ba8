/*
 * Checks that an older view can be stored and restored: as steps back, as a record in JSON, as a
 * bookmark and as a camera text. Each test arranges a view, has it captured, disturbs it and
 * restores it, then compares visible parts, selection and pose. The stage starts with A and B
 * shown, C hidden and D translucent, so a restore that mixes up these states is noticed. Two
 * further tests cover the number format and the centring by a stored place.
 */
using System.Numerics;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Older views are written down and come back.</summary>
public sealed class SavedOlderViewTests : IDisposable
{
    private readonly OlderStage stage = new(("A", default, -1), ("B", default, -1), ("C", default, 0), ("D", default, 1));

    public void Dispose() => stage.Dispose();

    [Fact]
    public void One_step_back_brings_parts_pose_and_selection_back()
    {
        stage.Tap("A");
        stage.Root.Place.Euler = new Vector3(10, 350, 0);
        // Hiding and fading each store the view before they act, which makes two steps. The pose
        // is set before the first of them and therefore belongs to both.
        OlderStage.Canvas.hide();
        OlderStage.Canvas.fadeOther();
        // Moving the root stores no step; it is there to be overwritten by the step back.
        stage.Root.Place.Position = Vector3.One;
        OlderStage.Canvas.BackLastStep();
        Assert.Equal("BD", stage.Shown);
        Assert.False(stage["B"].isTranslucent);
        // The second step lies before the hiding, so A returns together with its selection. The
        // angle 350 has to come back as 350 and not as -10.
        OlderStage.Canvas.BackLastStep();
        Assert.Equal(("ABD", "A", "A"), (stage.Shown, stage.Lit, OlderStage.Selected));
        Assert.True(stage["D"].isTranslucent);
        Assert.Equal(-4.5f, stage.Root.Place.Position.Z);
        Assert.Equal(350, stage.Root.Place.Euler.Y, 2);
        // Both steps are used up, and Back reports with false that none is left.
        Assert.False(RecordManager.instance!.Back());
    }

    [Fact]
    public void A_record_survives_as_text_and_broken_entries_leave_the_rest()
    {
        stage.Tap("B");
        string text = JsonSerializer.Serialize(ShotManager.instance!.SaveShot());
        Assert.StartsWith("""{"touch_Params":{"parent_rot":{"x":0.0,""", text);
        allMarkCompress record = JsonSerializer.Deserialize<allMarkCompress>(text)!;
        // The bad entries go to the front, so reading must get past an unknown name and a T with a
        // single value to reach the good entries behind them.
        record.mdatas.Insert(0, new modelState { N = "A", T = "0" });
        record.mdatas.Insert(0, new modelState { N = "unknown", T = "1,1,0,0" });
        // A new vector3 is zero in each direction. Applying such a scale would make the model
        // vanish, so the pose is refused while parts and selection are still restored.
        record.touch_Params.axis_scale = new vector3();
        stage.Tap("A");
        stage.Root.Place.Position = Vector3.One;
        ShotManager.instance.RevertShot(record);
        Assert.Equal(("ABD", "B"), (stage.Shown, OlderStage.Selected));
        Assert.Equal(Vector3.One, stage.Root.Place.Position); // a pose without a size is refused
    }

    [Fact]
    public void ABookmarkBringsTheViewBack()
    {
        stage.Tap("A");
        OlderStage.Canvas.hide();
        stage.Root.Place.Euler = new Vector3(0, 40, 0);
        // Goes through JSON and back, so only what survives as text can restore the view.
        MarkerEntity mark = JsonHelper.Read<MarkerEntity>(JsonHelper.Write(OlderMark.Take()))!;
        stage["A"].ApplyModel(ModelOperaType.Display);
        stage.Root.Place.Euler = default;
        ShotManager.instance!.RevertShot(allMarkCompress.Read(mark.markData)!);
        Assert.Equal(("TEST", "BD"), (mark.nounNo, stage.Shown));
        Assert.Equal(40, stage.Root.Place.Euler.Y, 2);
    }

    /// <summary>
    /// Whole numbers keep a ".0" and very small ones get an exponent. 0.1 stays short, while
    /// 0.123456789f is written with nine digits, because the nearest float is about 0.123456791.
    /// </summary>
    [Theory]
    [InlineData(0, "0.0")]
    [InlineData(-4.5f, "-4.5")]
    [InlineData(0.1f, "0.1")]
    [InlineData(16777216, "16777216.0")]
    [InlineData(0.123456789f, "0.123456791")]
    [InlineData(1e-5f, "1E-05")]
    public void Numbers_are_written_as_they_have_always_been(float number, string text) =>
        Assert.Equal(text, StoredNumber.TextOf(number));

    [Fact]
    public void A_left_part_comes_to_the_middle_though_its_stored_place_is_mirrored()
    {
        DBUtils._DBInstance.ExecuteSqls([new SqlStatement("update kevr_submodel set position = '(1.5, 0, -2)' where sm_name = 'A'")]);
        stage.Tap("A");
        CameraParamsOpera.instance!.SetRotateOnShiTu();
        // Centring moves the parent by the opposite of the part's place, so Z -2 becomes 2. The
        // stored X is already mirrored, so 1.5 keeps its sign.
        Assert.Equal(new Vector3(1.5f, 0, 2), stage.Root.Children[0].Place.LocalPosition);
    }

    /// <summary>
    /// In turn: blank text, vectors that lack Y and Z, a pose without camera_pos, and text that is
    /// not JSON.
    /// </summary>
    [Theory]
    [InlineData("   ")]
    [InlineData("""{"camera_pos":{"x":1},"parent_pos":{"x":1}}""")]
    [InlineData("""{"parent_pos":{"x":1,"y":1,"z":1}}""")]
    [InlineData("no camera")]
    public void A_camera_that_cannot_be_read_leaves_the_view(string text)
    {
        string before = CameraParamsOpera.instance!.GetCameraParam();
        CameraParamsOpera.instance.ChangeCamera(text);
        Assert.Equal(before, CameraParamsOpera.instance.GetCameraParam());
        // The view's own text must be accepted again and give exactly the same text, or repeated
        // saving would let the camera drift.
        CameraParamsOpera.instance.ChangeCamera(before);
        Assert.Equal(before, CameraParamsOpera.instance.GetCameraParam());
    }
}
