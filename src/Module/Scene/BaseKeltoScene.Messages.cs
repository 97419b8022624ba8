namespace Kelto.Module;

/// <summary>
/// Messages between the functions and views of the scene. They arrive inside the sender's call; only a broadcast
/// into a view that does not run yet is held back there.
/// </summary>
public partial class BaseKeltoScene
{
    public void SendMessageInScene(FunctionID source, FunctionID target, SceneMessageCMD cmd, object? para, bool isForce)
    {
        MessageCheck.Look(source, target, cmd, para);
        if (target is FunctionID.All or FunctionID.All_Exclude_Myself)
        {
            Broadcast(source, cmd, para, isForce);
            return;
        }

        foreach (BaseModelView view in modelViewList.ToArray())
        {
            if (view.Id == target)
            {
                view.ReceiveMessage(source, cmd, para);
                continue;
            }

            foreach (BaseModelFunction function in view.Functions.Where(function => function.Id == target && !function.HasExited).ToArray())
            {
                function.ReceiveMessage(source, cmd, para);
            }
        }

        foreach (BaseSceneFunction function in Functions.Where(function => function.Id == target).ToArray())
        {
            function.ReceiveMessage(source, cmd, para);
        }
    }

    private void Broadcast(FunctionID source, SceneMessageCMD cmd, object? para, bool isForce)
    {
        foreach (BaseModelView view in modelViewList.Where(view => view.Id != source).ToArray())
        {
            view.SendMessageInModelView(FunctionID.OutOfModelView, FunctionID.All, cmd, para, isForce);
        }

        foreach (BaseSceneFunction function in Functions.Where(function => function.Id != source).ToArray())
        {
            function.ReceiveMessage(source, cmd, para);
        }
    }
}
