/*
 * Delivers messages to the view and its functions by Id, or passes them on to the scene.
 * SendMessageInModelView decides for each receiver: one that runs, or a forced message, gets it at
 * once, and otherwise it is held. EnterState calls RecoverCacheMessage when the view first reaches
 * Run, which empties the view's own list.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The bus of the view. What is meant for the view or its functions stays inside; a receiver that does not run yet
/// gets its messages, in their order, when it does.
/// </summary>
public partial class BaseModelView
{
    public List<CacheMessageData> CacheDataList { get; } = [];

    public virtual void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
    }

    public void SendMessageInModelView(
        FunctionID source, FunctionID target, SceneMessageCMD cmd, object? para, bool isForce = false)
    {
        if (cmd != SceneMessageCMD.AnimationProgress)
        {
            kelto_log.kelto_write_log($"SendMessage from:{source}  to:{target}   cmd:{cmd}   para:{para}");
        }

        if (target == FunctionID.OutOfModelView)
        {
            // The scene gets the view's Id as the source, not the function that sent the message.
            SendMessageInScene(FunctionID.All, cmd, para);
            return;
        }

        MessageCheck.Look(source, target, cmd, para);
        if (IsMeant(Id))
        {
            if (isForce || State == ModelViewState.Run)
            {
                ReceiveMessage(source, cmd, para);
            }
            else
            {
                CacheMessage(source, cmd, para);
            }
        }

        // The copy lets a handler add functions during the loop; those miss this message.
        // HasExited is read at each one's turn, so a function ended by an earlier handler is
        // skipped.
        foreach (BaseModelFunction function in Functions.ToArray())
        {
            if (!IsMeant(function.Id) || function.HasExited)
            {
                continue;
            }

            if (isForce || function.State == FunctionState.Run)
            {
                function.ReceiveMessage(source, cmd, para);
            }
            else
            {
                function.CacheMessage(source, cmd, para);
            }
        }

        // Compares ids, not objects: with All_Exclude_Myself, a receiver that shares the sender's
        // Id is left out too.
        bool IsMeant(FunctionID receiver) => target switch
        {
            FunctionID.All => true,
            FunctionID.All_Exclude_Myself => receiver != source,
            _ => receiver == target,
        };
    }

    public void SendMessageInScene(FunctionID target, SceneMessageCMD cmd, object? para) =>
        Scene.SendMessageInScene(Id, target, cmd, para, false);

    public void CacheMessage(FunctionID source, SceneMessageCMD cmd, object? para) =>
        CacheDataList.Add(new CacheMessageData(source, cmd, para));

    public void RecoverCacheMessage()
    {
        // By index: a handler may add to the list.
        for (int i = 0; i < CacheDataList.Count; i++)
        {
            CacheMessageData held = CacheDataList[i];
            Guard.Run(this, () => ReceiveMessage(held.source, held.cmd, held.para));
        }

        // Cleared only after the loop, so messages added during the replay are handled in the same
        // pass.
        CacheDataList.Clear();
    }
}
