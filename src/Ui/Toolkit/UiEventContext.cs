using System.Numerics;

namespace Kelto.Ui.Toolkit;

/// <summary>What a handler learns of an event.</summary>
public sealed class UiEventContext(string type, UiObject initiator)
{
    public string Type { get; } = type;

    /// <summary>The object whose handlers run now.</summary>
    public UiObject Sender { get; internal set; } = initiator;

    /// <summary>The innermost object that was hit.</summary>
    public UiObject Initiator { get; } = initiator;

    public object? Data { get; init; }

    /// <summary>The touch in root coordinates, y down.</summary>
    public Vector2 Position { get; init; }

    public int ClickCount { get; init; } = 1;

    public bool IsStopped { get; private set; }

    /// <summary>No object further on the way hears of it.</summary>
    public void StopPropagation() => IsStopped = true;
}
