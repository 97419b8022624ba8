using System.Numerics;

namespace Kelto.Ui;

/// <summary>
/// A system that can take touches: packaged components, or panels on scene objects. <see cref="TouchOrder"/>
/// asks the takers from front to back; the first that has something under the finger gets the touch alone,
/// until it is lifted. Points are pixels from the lower left of the window.
/// </summary>
public interface ITouchTaker
{
    /// <summary>The topmost thing under a point that takes touches; none lets the touch fall through.</summary>
    object? Under(Vector2 point);

    void Begin(PointerTouch touch);

    void Move(PointerTouch touch);

    /// <summary>The finger is lifted, or the touch was taken away (<see cref="PointerTouch.IsCancelled"/>): then no click follows.</summary>
    void End(PointerTouch touch);

    /// <summary>The mouse is over this taker at a point, or none once it has gone elsewhere.</summary>
    void Hover(Vector2? point);

    /// <summary>Turns of the wheel over something that this taker has under the point.</summary>
    void Wheel(Vector2 point, float turns);
}
