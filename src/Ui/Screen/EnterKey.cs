using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui;

/// <summary>
/// The enter key in a field of one line leads through the form: on to the next empty field, and after the last one it does
/// what the form's one main button does, which says "enter-key" in its layout. A field that hears the key by itself keeps it.
/// </summary>
internal static class EnterKey
{
    public static void GoOn(UiInput from)
    {
        UiObject page = UiDispatch.Way(from).FindLast(static above => above is not UiRoot)!;
        UiObject[] parts = [.. Parts(page)];
        GoOn(
            from, parts.OfType<UiInput>().Where(static field => field is { IsEditable: true, Text: "" } && BackKey.IsFree(field)),
            field => Array.IndexOf(parts, field) > Array.IndexOf(parts, from), static field => field.RequestFocus(),
            parts.Where(static part => part.TakesEnterKey && BackKey.IsFree(part)), UiDispatch.Click);
    }

    public static void GoOn(CanvasInput from)
    {
        SceneObject panel = from.Object.GetAbove<CanvasSurface>()!.Root.Object;
        CanvasInput[] fields = [.. panel.AllBelow<CanvasInput>()];
        GoOn(
            from, fields.Where(static field => field is { CanAnswer: true, Text: "" } && BackKey.IsFree(field.Object)),
            field => Array.IndexOf(fields, field) > Array.IndexOf(fields, from), static field => field.Select(),
            panel.AllBelow<CanvasButton>().Where(static button => button is { CanAnswer: true, TakesEnterKey: true } && BackKey.IsFree(button.Object)),
            static button => button.Submitted());
    }

    /// <summary>An earlier field only counts while the button can't be pressed: an empty one may be meant to be so.</summary>
    private static void GoOn<TField, TButton>(
        TField from, IEnumerable<TField> empty, Predicate<TField> isLater, Action<TField> enter, IEnumerable<TButton> buttons, Action<TButton> press)
        where TField : class
    {
        TField[] others = [.. empty.Where(field => field != from)];
        if (Array.Find(others, isLater) is { } next)
        {
            enter(next);
        }
        else if (buttons.ToArray() is [var only])
        {
            press(only);
        }
        else if (others is [var first, ..])
        {
            enter(first);
        }
    }

    private static IEnumerable<UiObject> Parts(UiObject at) => at.IsSeen
        ? (at as UiComponent)?.Children.SelectMany(Parts).Prepend(at) ?? [at]
        : [];
}
