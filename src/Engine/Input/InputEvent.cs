using System.Numerics;

namespace Kelto.Engine;

public enum InputKind
{
    PointerMoved,
    ButtonPressed,
    ButtonReleased,
    Wheel,
    KeyPressed,
    KeyReleased,
    Text,
    Composition,
    TouchBegan,
    TouchMoved,
    TouchEnded,
    TouchCancelled,

    /// <summary>Another window hears of the mouse from now on, also of the release of held buttons.</summary>
    FocusLost,
}

/// <summary>One report of a device. Points are pixels from the lower left.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>The finger's id or the button's number.</summary>
    public int Number { get; init; }

    public Vector2 Point { get; init; }

    public Key Key { get; init; }

    public string Text { get; init; } = "";

    /// <summary>The button, finger or key that this event switches; none for moves and text.</summary>
    internal (InputKind, int)? ChangedThing => Kind switch
    {
        InputKind.ButtonPressed or InputKind.ButtonReleased => (InputKind.ButtonPressed, Number),
        InputKind.KeyPressed or InputKind.KeyReleased => (InputKind.KeyPressed, (int)Key),
        InputKind.TouchBegan or InputKind.TouchEnded or InputKind.TouchCancelled => (InputKind.TouchBegan, Number),
        _ => null,
    };
}
