using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// What the user has made here and nobody has saved. The ways out ask this: back key and back button, the window's cross, and
/// a content that takes the scene's place. What was typed into the fields of a page counts by itself.
/// </summary>
public partial class BaseKeltoScene
{
    private readonly List<PageWork> works = [];

    /// <summary>A pop-up that asks whether to leave.</summary>
    private BaseKeltoScene? popup;

    /// <summary>Something would be lost if the scene went now.</summary>
    internal bool HoldsWork => works.Exists(static work => work.IsUnsaved()) || Fields.Any(static input => input.IsUnsaved);

    /// <summary>Work for which the page has a question of its own.</summary>
    internal PageWork? AskingWork => works.FindLast(static work => work.Ask is not null && work.IsUnsaved());

    /// <summary>The user sees a question whether to leave.</summary>
    internal bool IsAsking => SceneManagement.instance.getCurrentScene() is { } front
        && (front.Question.IsOpen || front == popup || (front == this && works.Exists(static work => work.IsAsking())));

    internal LeaveQuestion Question => field ??= new LeaveQuestion(this);

    /// <summary>Those of closed dialogs don't count.</summary>
    private IEnumerable<UiInput> Fields => UiManager.UniversalUIComponentList
        .Select(static page => page.agent).OfType<UIGcomponentAgent>().Where(static page => page.Active).SelectMany(static page => FieldsIn(page.TargetPanel));

    /// <summary>Shows the user's work, a text best: it is unsaved as soon as it looks otherwise than now.</summary>
    internal void Holds(Func<object?> look)
    {
        object? saved = look();
        works.Add(new PageWork(() => !Equals(look(), saved)) { TakeAsSaved = () => saved = look() });
    }

    /// <summary>For work that tells by itself whether it is saved.</summary>
    /// <param name="isUnsaved">It would be lost now.</param>
    /// <param name="ask">The page's own question on the way out, which may offer to save; else the usual one is asked.</param>
    /// <param name="isAsking">That question stands. A pop-up tells by itself.</param>
    internal void HoldsWhile(Func<bool> isUnsaved, Action? ask = null, Func<bool>? isAsking = null) =>
        works.Add(new PageWork(isUnsaved) { Ask = ask, IsAsking = isAsking ?? (static () => false) });

    /// <summary>All that is here now is saved.</summary>
    internal void TakeAsSaved()
    {
        works.ForEach(static work => work.TakeAsSaved());
        Fields.ToList().ForEach(static input => input.TakeAsSaved());
    }

    /// <summary>The user's way out. Where something would be lost the usual question comes first, unless the page has asked its own.</summary>
    internal void LeaveBy(Action leave)
    {
        if (HoldsWork && !works.Exists(static work => work.Ask is not null))
        {
            Question.AskForWork(this, leave);
        }
        else
        {
            leave();
        }
    }

    /// <summary>Asks the page's own question. While a form is on its way it can't be taken back, so the usual one says that.</summary>
    internal void AskToLeave(Action ask)
    {
        if (FormWait.IsSending(this))
        {
            Question.AskForWork(this, () => SceneManagement.instance.RemoveThen(this, null));
            return;
        }

        ask();
        popup = SceneManagement.instance.getCurrentScene() is { StartupType: AddScentType.Popup } above && above != this ? above : null;
    }

    private static IEnumerable<UiInput> FieldsIn(UiComponent part) => part.Children.Where(static child => child.IsSeen).SelectMany(
        static child => child is UiInput input ? [input] : child is UiComponent below ? FieldsIn(below) : []);
}
