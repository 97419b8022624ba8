/*
 * Each question is rendered as if it had been answered correctly: the right answer is written into
 * UserSelects, the error is cleared and IsShowAs is set before ShowAnswer is called.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The right answers are shown at once, to learn them by heart.</summary>
public sealed class MemorizationModeFunction(HomeWorkScene scene, FunctionID fid, bool defaultEventActive)
    : SelfCheckFunction(scene, fid, defaultEventActive)
{
    protected override string ViewName => "MemorizationMode";

    protected override bool CanAnswer => false;

    protected override void RenderListItem(QuestionUiItem question, UiComponent item)
    {
        (question.IsError, question.IsShowAs) = (false, true);
        if (question.IsOnModel)
        {
            question.UserSelects = [question.Correct];
            ShowAnswer(question, item);
            item.Show("Prompts", true, mayLack: true);
            item.On("Prompts", () => ShowTipEvent(question), mayLack: true);
            return;
        }

        // An option is taken when its first letter occurs in Correct: with Correct "AC", the
        // options "A.x" and "C.z" are taken and "B.y" is left.
        question.UserSelects = [.. question.OptionList.Where(option => question.Correct.Contains(HomeworkMarking.Letter(option)))];
        ShowAnswer(question, item);
        ((UiComponent)Scrolling(item, "answer")!).Write("n57", "");
    }
}
