/*
 * Checks the figure of an exercise in two respects: that its joints stay within the width of the
 * window in each pose, and that a barefoot exercise shows no shoes. Both tests open the scene in
 * an OpenBody and wait until the exercise plays. They then look at the active parts in
 * CurrentModelData, the first through the joints projected to the screen, the second through the
 * names of the parts.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class MovementRoomTests
{
    /// <summary>The stretched arm and leg need more room than the pose in which the scene opens.</summary>
    [Fact]
    public void NoPoseOfAnExerciseLeavesTheWindow()
    {
        using var body = new OpenBody();
        // A narrow, tall window, in which the width is what runs short. It is set before the scene
        // opens, so that the scene finds this size.
        body.World.Screen.Resize(1080, 2340);
        body.Do(() => SceneManagement.Open(new BuildingUpBodySceneController("KF0039", PPTRkeyMode.CopyPTT), AddScentType.Overlay));
        body.Until(() => body.View is BuildingUpBodyModelView { IsPlaying: true }, "the exercise plays");
        body.World.Frame.RunMany(60);
        // Parts can share joints, so doubles are dropped; a part without a skinned renderer adds
        // none.
        Place[] joints = [.. body.View.CurrentModelData.Values.Where(part => part.isActive)
            .SelectMany(part => part.Object.Get<SkinnedRenderer>()?.Bones ?? []).Select(joint => joint.Place).Distinct()];
        List<Vector3> reached = [];
        // Each pose appends one point per joint, so the first joints.Length entries belong to the
        // first pose.
        body.View.ForEachPose(() => reached.AddRange(joints.Select(joint => Camera.Main!.ToScreen(joint.Position))));
        Assert.InRange(reached.Min(point => point.X), 0, body.World.Screen.Width);
        Assert.InRange(reached.Max(point => point.X), 0, body.World.Screen.Width);
        // Some later pose must reach more than 50 further right than the first one. Without this
        // the two checks above would also pass for a figure that stands still.
        Assert.True(reached.Max(point => point.X) - reached.Take(joints.Length).Max(point => point.X) > 50);
    }

    [Fact]
    public void ABarefootExerciseDoesWithoutShoes()
    {
        using var body = new OpenBody();
        // The row is changed before the scene opens, so that the exercise is loaded with this
        // value.
        DBUtils._DBInstance.ExecuteSqls([new SqlStatement("update kelto_anim_info set yundongguanjie = 'tuoxie' where am_no = 'YDDH0001'")]);
        body.Do(() => SceneManagement.Open(new BuildingUpBodySceneController("YDDH0001", PPTRkeyMode.CopyPTT), AddScentType.Overlay));
        body.Until(() => body.View is BuildingUpBodyModelView { IsPlaying: true }, "the exercise plays");
        var figure = (BuildingUpBodyModelView)body.View;
        foreach (Action dress in (Action[])[figure.SwitchToMan, figure.SwitchToWoman])
        {
            body.Do(dress);
            Assert.DoesNotContain(figure.CurrentModelData, part => part.Value.isActive && part.Key.Contains("shoe", StringComparison.OrdinalIgnoreCase));
            // Guards the check above, which would also pass if no part were active.
            Assert.Contains(figure.CurrentModelData, part => part.Value.isActive && part.Key.Contains("head", StringComparison.OrdinalIgnoreCase));
        }
    }
}
