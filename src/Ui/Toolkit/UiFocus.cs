using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>Keys and typed text go to the object that has the focus.</summary>
public sealed partial class UiRoot
{
    /// <summary>A page that takes longer isn't what the user types for any more.</summary>
    private const double Patience = 5;

    private readonly List<TypedKey> typedAhead = [];
    private UiObject? focused;
    private double? awaitedUntil;

    public UiObject? Focused
    {
        get => focused;
        set
        {
            if (focused == value)
            {
                return;
            }

            UiObject? before = focused;
            focused = value;
            if (world.Input.IsTyping && before is not null)
            {
                world.Input.DropComposition(); // it was meant for the field before
            }

            world.Input.IsTyping = value is UiInput { IsEditable: true };
            world.Input.IsTypingHidden = value is UiInput { IsPassword: true };
            before?.FocusChanged(false);
            before?.FireKnown("focusOut");
            value?.FocusChanged(true);
            value?.FireKnown("focusIn");
        }
    }

    /// <summary>A page to type in was asked for. What a quick user types before its field stands is kept for that.</summary>
    public void AwaitField()
    {
        Focused = null;
        typedAhead.Clear();
        awaitedUntil = world.Clock.RealTime + Patience;
        world.Input.IsTyping = true;
    }

    /// <summary>A press elsewhere takes the focus away and closes pop-ups. The buttons inside a field belong to it.</summary>
    private void TouchBegan(Pointer pointer)
    {
        if (focused is null && popups.Count == 0)
        {
            return;
        }

        List<UiObject> way = pointer.Taker == Touches && Touches.Find(pointer.Position) is { } target ? UiDispatch.Way(target) : [];
        if (focused is { } owner && !way.Contains(owner) && !(owner.Parent is UiLabel field && way.Contains(field)))
        {
            Focused = null;
        }

        ClosePopupsOutside(way);
    }

    private void SendKeys()
    {
        KeyOwner.Check();
        if (focused is not { } owner)
        {
            TypeAhead();
            return;
        }

        InputState input = world.Input;
        if (owner is UiInput field)
        {
            input.IsTypingHidden = field.IsPassword; // the eye beside it switches it
            field.Compose(input.Composition);
        }

        TypedKey[] typed = [.. typedAhead, .. input.Typed];
        typedAhead.Clear();
        awaitedUntil = null;
        foreach (TypedKey key in typed)
        {
            if (focused is not null)
            {
                Send(focused, key); // the key before may have moved the focus
            }
            else if (awaitedUntil is not null)
            {
                typedAhead.Add(key);
            }
        }
    }

    private void TypeAhead()
    {
        if (awaitedUntil is { } end && world.Clock.RealTime < end)
        {
            typedAhead.AddRange(world.Input.Typed);
        }
        else if (awaitedUntil is not null)
        {
            awaitedUntil = null;
            typedAhead.Clear();
            world.Input.IsTyping = false;
        }
    }

    private void Send(UiObject owner, TypedKey key)
    {
        if (key.Key == Key.Escape && owner is UiInput { TakesEscape: true } && world.Input.WasKeyPressed(Key.Escape))
        {
            world.Input.Take(Key.Escape); // ends typing, as closing a keyboard does; the page stays
            Focused = null;
            return;
        }

        var context = new UiEventContext("keyDown", owner) { Data = key };
        UiDispatch.Send(owner, context);
        if (context.IsStopped || owner is not UiInput input)
        {
            return;
        }

        if (key.Key == Key.Tab)
        {
            FocusNext(input, key.IsShift ? -1 : 1);
        }
        else
        {
            input.TakeKey(key);
        }
    }

    /// <summary>The tab key goes round the fields of the page.</summary>
    private static void FocusNext(UiInput from, int way)
    {
        UiObject page = UiDispatch.Way(from).FindLast(static above => above is not UiRoot)!;
        UiInput[] fields = [.. Fields(page).Where(field => field == from || (field.IsTabStop && field.IsEditable && field.IsShown))];
        fields[(Array.IndexOf(fields, from) + way + fields.Length) % fields.Length].RequestFocus();
    }

    private static IEnumerable<UiInput> Fields(UiObject at) =>
        at is UiInput field ? [field] : at is UiComponent inner ? inner.Children.SelectMany(Fields) : [];
}
