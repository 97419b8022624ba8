using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>Something to operate: it can be switched off, has the focus, and shows when it is pressed.</summary>
public abstract class CanvasControl : Component, ICanvasPress, ICanvasHover, ICanvasFocus
{
    private const float PressSeconds = 0.1f;

    private bool isInteractive = true;
    [NotCopied]
    private bool isPressed;

    public bool IsInteractive
    {
        get => isInteractive;
        set
        {
            isInteractive = value;
            ShowState();
        }
    }

    /// <summary>Interactive itself and in everything that it lies in.</summary>
    public bool CanAnswer
    {
        get
        {
            for (SceneObject? at = Object; at is not null; at = at.Parent)
            {
                if (at.Get<CanvasFade>() is { IsWorking: true, IsInteractive: false })
                {
                    return false;
                }
            }

            return isInteractive && IsWorking;
        }
    }

    public bool HasFocus => CanvasEvents.Installed.Selected == Object;

    /// <summary>What shows the state; the first visible thing on the object when none is set.</summary>
    public CanvasGraphic? Face { get; set; }

    /// <summary>The colours that the face takes; white leaves it as it is.</summary>
    public Colour UsualTint { get; set; } = Colour.White;

    public Colour PressedTint { get; set; } = new(0.86f, 0.9f, 0.93f);

    public Colour OffTint { get; set; } = new(1, 1, 1, 0.35f);

    /// <summary>Where the arrow keys lead from here; none leaves the focus where it is.</summary>
    public CanvasControl? UpLink { get; set; }

    public CanvasControl? DownLink { get; set; }

    public CanvasControl? LeftLink { get; set; }

    public CanvasControl? RightLink { get; set; }

    public void Select() => CanvasEvents.Installed.Selected = Object;

    /// <summary>The nearest control in a direction of the panel; none when there is none.</summary>
    public CanvasControl? FindNext(Vector3 direction)
    {
        Vector3 way = Place.DirectionToWorld(Vector3.Normalize(direction));
        Vector3 from = Centre(this);
        CanvasControl? best = null;
        float bestScore = 0;
        foreach (CanvasControl other in World.Objects.AllComponents<CanvasControl>())
        {
            Vector3 to = Centre(other) - from;
            float ahead = Vector3.Dot(way, to);
            float score = ahead / to.LengthSquared(); // nearer counts, and straight ahead counts
            if (other != this && other.CanAnswer && ahead > 0 && score > bestScore)
            {
                (best, bestScore) = (other, score);
            }
        }

        return best;
    }

    void ICanvasPress.Pressed(CanvasPointer pointer)
    {
        isPressed = CanAnswer;
        ShowState();
        if (isPressed)
        {
            PressBegan(pointer);
        }
    }

    void ICanvasPress.Released(CanvasPointer pointer)
    {
        if (isPressed)
        {
            isPressed = false;
            ShowState();
            PressEnded(pointer);
        }
    }

    void ICanvasHover.Entered(CanvasPointer pointer) => HoverChanged(true);

    void ICanvasHover.Left(CanvasPointer pointer) => HoverChanged(false);

    void ICanvasFocus.Selected() => FocusChanged(true);

    void ICanvasFocus.Deselected() => FocusChanged(false);

    protected virtual void PressBegan(CanvasPointer pointer)
    {
    }

    protected virtual void PressEnded(CanvasPointer pointer)
    {
    }

    protected virtual void HoverChanged(bool isOver)
    {
    }

    protected virtual void FocusChanged(bool hasFocus)
    {
    }

    protected override void SwitchedOn() => ShowState();

    /// <summary>A panel that comes again asks something else: the last answer must not have the keys.</summary>
    protected override void SwitchedOff()
    {
        isPressed = false;
        if (HasFocus)
        {
            CanvasEvents.Installed.Selected = null;
        }
    }

    protected virtual void ShowState()
    {
        CanvasGraphic? face = Face ?? Object?.Get<CanvasGraphic>();
        if (face is null or CanvasPart)
        {
            (face as CanvasPart)?.Shown.IsGrayed = !isInteractive; // a component shows its states itself
            return;
        }

        Colour wanted = !isInteractive ? OffTint : isPressed ? PressedTint : UsualTint;
        Colour from = face.Tint;
        if (wanted != from)
        {
            Tween.Start(face, PressSeconds, share => face.Tint = Colour.Between(from, wanted, share));
        }
    }

    private static Vector3 Centre(CanvasControl control)
    {
        Vector3[] corners = control.Object.GetOrAdd<CanvasRect>().Corners;
        return (corners[0] + corners[2]) / 2;
    }
}
