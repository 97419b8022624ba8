/*
 * Offers the muscles of the scene's content and tells the rest of the view which one is chosen.
 * The rows are looked up once, at construction, by the number of the content; without a number the
 * lookup gives no rows. A choice goes out as two messages: the muscle's row, from which
 * JGCSModelView shows the probes, and its name for the title.
 */
namespace Kelto.Module;

/// <summary>The muscles of an ultrasound content. One is always chosen.</summary>
public sealed class JGCSMenuListFunction(BaseModelView view, FunctionID functionId, bool defaultEventActive)
    : TopicListFunction(view, functionId, defaultEventActive, ListFor(view))
{
    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        // Built again while it runs, the list does not jump back to the first muscle.
        if (State != FunctionState.Run)
        {
            SelectFirstItemAndTrigger(List2);
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.Reset)
        {
            SelectFirstItemAndTrigger(List2);
        }
    }

    protected override void Choose(MultiStyleListSecondaryData entry)
    {
        ModelView.SendMessageInModelView(Id, FunctionID.All_Exclude_Myself, SceneMessageCMD.SelectJgcsMuscle, entry.data);
        ModelView.SendMessageInModelView(Id, FunctionID.TitleFunction, SceneMessageCMD.ChangeTitle, entry.ch_name);
    }

    private static MultiStyleList? ListFor(BaseModelView view) => JGCSV2Defined.GetInstance().GetMuscleListUiData(
        JgNounMuscleDefined.GetInstance().GetListMuscleByNoun(view.Scene.tempNoun?.nounNo));
}
