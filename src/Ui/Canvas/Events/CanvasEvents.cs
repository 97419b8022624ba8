using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>The one switch for touches on panels, the object that has the focus, and the question what lies under a finger.</summary>
public sealed class CanvasEvents
{
    private readonly World world = World.Current;
    private bool isOn = true;
    private SceneObject? selected;

    public CanvasEvents()
    {
        world.Frame.InputReady += AnswerKeys;
        Pointers.Current.Began += LeaveFocus;
    }

    /// <summary>None while it is switched off: then every point counts as covered.</summary>
    public static CanvasEvents? Current => Installed is { isOn: true } events ? events : null;

    /// <summary>It itself, switched on or off.</summary>
    public static CanvasEvents Installed => World.Current.Single<CanvasEvents>();

    public bool IsOn
    {
        get => isOn;
        set => isOn = value;
    }

    /// <summary>The object that keys go to.</summary>
    public SceneObject? Selected
    {
        get => selected.Alive();
        set
        {
            if (selected.Alive() == value)
            {
                return;
            }

            SceneObject? before = selected.Alive();
            selected = value;
            Tell<ICanvasFocus>(before, static part => part.Deselected());
            Tell<ICanvasFocus>(value, static part => part.Selected());
        }
    }

    /// <summary>Whether a finger, or the mouse (-1), is over something on a panel that takes touches.</summary>
    public bool IsOver(int finger)
    {
        Vector2? point = finger < 0 ? world.Input.Pointer : null;
        foreach (Touch touch in world.Input.Touches)
        {
            point = touch.Id == finger ? touch.Position : point;
        }

        return point is { } at && TouchOrder.Current.IsOverPanel(at);
    }

    internal static void Tell<T>(SceneObject? thing, Action<T> call)
        where T : class
    {
        foreach (Component component in thing.Alive()?.Components.ToArray() ?? [])
        {
            if (component is T part && component.IsWorking)
            {
                Guard.Run(component, () => call(part));
            }
        }
    }

    /// <summary>A press beside the panels takes the keys away from them.</summary>
    private void LeaveFocus(Pointer pointer)
    {
        if (pointer.Taker is not CanvasTouchSurface)
        {
            Selected = null;
        }
    }

    private void AnswerKeys()
    {
        KeyOwner.Check();
        if (!isOn || Selected is null)
        {
            return;
        }

        if (world.Input.WasKeyPressed(Key.Return) || world.Input.WasKeyPressed(Key.KeypadEnter))
        {
            Tell<ICanvasAnswer>(Selected, static part => part.Submitted());
        }
        else if (world.Input.WasKeyPressed(Key.Escape))
        {
            Tell<ICanvasAnswer>(Selected, static part => part.Cancelled());
        }
        else if (Selected.Get<CanvasControl>() is { } control)
        {
            Neighbour(control).Alive()?.Select();
        }
    }

    private CanvasControl? Neighbour(CanvasControl control) =>
        world.Input.WasKeyPressed(Key.UpArrow) ? control.UpLink
        : world.Input.WasKeyPressed(Key.DownArrow) ? control.DownLink
        : world.Input.WasKeyPressed(Key.LeftArrow) ? control.LeftLink
        : world.Input.WasKeyPressed(Key.RightArrow) ? control.RightLink
        : null;
}
