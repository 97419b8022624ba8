using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// What the user has made here and nobody has saved. The ways out ask this: back key and back button, the window's cross, and
/// a content that takes the scene's place. What was typed into the fields of a page or panel counts by itself.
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
    private IEnumerable<UiInput> Fields => UiManager.UniversalUIComponentList.Where(static shown => shown.Active).SelectMany(
        static shown => shown.agent is { } page ? FieldsIn(page.TargetPanel) : FieldsIn(shown.proxy?.sceneObject));

    /// <summary>Shows the user's work, a text best: it is unsaved as soon as it looks otherwise than now.</summary>
    internal PageWork Holds(Func<object?> look)
    {
        object? saved = look();
        var work = new PageWork(() => !Equals(look(), saved)) { TakeAsSaved = () => saved = look() };
        works.Add(work);
        return work;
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

    /// <summary>The page's own way out. Where something would be lost the usual question comes first, unless the page has asked its own.</summary>
    internal void LeaveBy(Action leave)
    {
        if (HoldsWork && AskingWork is null)
        {
            Question.AskForWork(this, leave);
        }
        else
        {
            leave();
        }
    }

    /// <summary>For whoever takes the page away without knowing it, such as a host: its own question comes first, else the usual one.</summary>
    internal void TakeAwayBy(Action leave)
    {
        if (AskingWork is not { Ask: { } own })
        {
            LeaveBy(leave);
        }
        else if (!IsAsking)
        {
            AskToLeave(own);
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

    private static IEnumerable<UiInput> FieldsIn(SceneObject? panel) =>
        panel.Alive()?.AllBelow<CanvasInput>().Select(static input => input.Field).OfType<UiInput>() ?? [];

    private static IEnumerable<UiInput> FieldsIn(UiComponent part) => part.Children.Where(static child => child.IsSeen).SelectMany(
        static child => child is UiInput input ? [input] : child is UiComponent below ? FieldsIn(below) : []);
}
