/*
 * Turns a choice in the list into the message given by the derived class and sends the entry's row
 * to the view's other functions. Reset returns the list to its default entry, unless there is no
 * list.
 */
namespace Kelto.Module;

/// <summary>The list of a level, whose entries are told to view and panel.</summary>
public abstract class KayaListFunction(BaseModelView view, FunctionID fid, bool active, MultiStyleList? entries, SceneMessageCMD chosen)
    : TopicListFunction(view, fid, active, entries)
{
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.Reset && Entries is not null)
        {
            Reset(Entries, Entries.defaultName, Entries.defaultName);
        }
    }

    protected override void Choose(MultiStyleListSecondaryData entry) =>
        ModelView.SendMessageInModelView(Id, FunctionID.All_Exclude_Myself, chosen, entry.data);
}
