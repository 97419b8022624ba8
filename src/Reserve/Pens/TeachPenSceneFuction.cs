namespace Kelto.Module;

/// <summary>
/// Lets a finger draw over a whole scene: a light that fades, or lines on the screen. Neither is a step that can be undone.
/// In the program <see cref="TeachPenFuction"/> draws over a view.
/// </summary>
public sealed class TeachPenSceneFuction : BaseSceneFunction
{
    private readonly PenSet pens;

    public TeachPenSceneFuction(BaseKeltoScene scene, FunctionID fid, bool active)
        : base(scene, fid, active) =>
        pens = new PenSet(this, null, hand => new MouseTrack(hand, $"{IndexNo}"), static _ => { }) { IsOpen = active };

    public override void Exit()
    {
        base.Exit();
        pens.Clear();
    }

    public override void Open()
    {
        base.Open();
        pens.Return();
    }

    public override void Close()
    {
        base.Close();
        pens.GoAway();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        pens.Receive(cmd, para);
    }
}
