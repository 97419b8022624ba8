using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>A key press or typed text on its way to the focused object.</summary>
public readonly record struct UiKey(Key Key, string Text);

/// <summary>Keys and typed text go to the object that has the focus.</summary>
public sealed partial class UiRoot
{
    private UiObject? focused;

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
            before?.FocusChanged(false);
            before?.FireKnown("focusOut");
            value?.FocusChanged(true);
            value?.FireKnown("focusIn");
        }
    }

    /// <summary>A press elsewhere takes the focus away and closes pop-ups.</summary>
    private void TouchBegan(Pointer pointer)
    {
        if (focused is null && popups.Count == 0)
        {
            return;
        }

        List<UiObject> way = pointer.Taker == Touches && Touches.Find(pointer.Position) is { } target ? UiDispatch.Way(target) : [];
        if (focused is { } owner && !way.Contains(owner))
        {
            Focused = null;
        }

        ClosePopupsOutside(way);
    }

    private void SendKeys()
    {
        if (focused is not { } owner)
        {
            return;
        }

        InputState input = world.Input;
        foreach (Key key in input.KeysPressed.ToArray())
        {
            Send(owner, new UiKey(key, ""));
        }

        if (input.TypedText.Length > 0)
        {
            Send(owner, new UiKey(Key.None, input.TypedText));
        }
    }

    private static void Send(UiObject owner, UiKey key)
    {
        var context = new UiEventContext("keyDown", owner) { Data = key };
        UiDispatch.Send(owner, context);
        if (!context.IsStopped && owner is UiInput input)
        {
            input.TakeKey(key);
        }
    }
}
