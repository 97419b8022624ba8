/*
 * Keeps a number between two ends and shows it on a component, a filled bar and a grip. A press or
 * drag goes through Follow, which turns the touched point into a share of the track and assigns
 * Value. Value and SetSilently both end in Set, which rounds, limits, stores and shows the number,
 * then tells the listeners unless silenced. Changing an end sends the stored number through Value
 * again, so it may move and be told.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>A value between two ends, set by dragging a grip along a track.</summary>
public class CanvasSlider : CanvasControl, ICanvasDrag
{
    private float value;
    private float min;
    private float max = 1;

    /// <summary>The filled part of the track; its anchors follow the value.</summary>
    public CanvasRect? Fill { get; set; }

    public CanvasRect? Grip { get; set; }

    public bool IsUpright { get; set; }

    public bool IsWhole { get; set; }

    [field: NotCopied]
    public Listeners<float> OnChanged { get; } = new();

    public float Min
    {
        get => min;
        set
        {
            min = value;
            Value = this.value;
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Value = this.value;
        }
    }

    public float Value
    {
        get => value;
        set => Set(value, tell: true);
    }

    /// <summary>
    /// Zero when the ends meet or are reversed, which also avoids dividing by zero.
    /// </summary>
    public float Share => max > min ? (value - min) / (max - min) : 0;

    /// <summary>The value as it is kept, also where only whole numbers are shown.</summary>
    protected float StoredValue => value;

    public void SetSilently(float newValue) => Set(newValue, tell: false);

    public virtual void DragBegan(CanvasPointer pointer)
    {
    }

    public void Dragged(CanvasPointer pointer)
    {
        if (CanAnswer)
        {
            Follow(pointer);
        }
    }

    public virtual void DragEnded(CanvasPointer pointer)
    {
    }

    protected override void PressBegan(CanvasPointer pointer) => Follow(pointer);

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        Show();
    }

    private void Follow(CanvasPointer pointer)
    {
        CanvasRect track = Object.GetOrAdd<CanvasRect>();
        if (track.TryGetLocalPoint(pointer.Position, pointer.Viewer, out Vector2 at))
        {
            LocalBox box = track.Box;
            // On a track that starts at -50 and is 200 wide, a touch at 0 gives 0.25. Between 0
            // and 10 that is 2.5, which IsWhole rounds to 2, as halves go to the even number.
            float share = IsUpright ? (at.Y - box.Y) / box.Height : (at.X - box.X) / box.Width;
            Value = min + (Math.Clamp(share, 0, 1) * (max - min));
        }
    }

    private void Set(float newValue, bool tell)
    {
        // Math.Clamp throws when its limits are reversed, as can happen while Min and Max are set
        // one after the other, so they are sorted here.
        newValue = Math.Clamp(IsWhole ? MathF.Round(newValue) : newValue, Math.Min(min, max), Math.Max(min, max));
        if (newValue == value)
        {
            return;
        }

        // Stored and shown before the call, so a listener reads the new state.
        value = newValue;
        Show();
        if (tell)
        {
            OnChanged.Call(value);
        }
    }

    private void Show()
    {
        Vector2 at = IsUpright ? new Vector2(1, Share) : new Vector2(Share, 1);
        switch (Object.Get<CanvasPart>()?.Shown)
        {
            case UiSlider slider:
                (slider.Min, slider.Max, slider.Value) = (min, max, value);
                break;
            case UiProgressBar bar:
                (bar.Max, bar.Value) = (1, Share);
                break;
        }

        if (Fill.Alive() is { } fill)
        {
            fill.AnchorMin = Vector2.Zero;
            fill.AnchorMax = at;
        }

        if (Grip.Alive() is { } grip)
        {
            // Both anchors meet in one point, so the grip travels with the share and isn't
            // stretched by it.
            grip.AnchorMin = grip.AnchorMax = IsUpright ? new Vector2(0.5f, Share) : new Vector2(Share, 0.5f);
        }
    }
}
