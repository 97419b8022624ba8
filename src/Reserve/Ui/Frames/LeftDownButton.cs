/*
 * Resizes a frame while its lower left handle is dragged. Each drag step clamps the pointer to the
 * parent panel, works out the fixed opposite corner, refuses sizes too near the panel's own, and
 * then moves corner, handle and content rows together.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The lower left handle of a picture's frame: moves that corner, the opposite one stays.</summary>
public sealed class LeftDownButton : FrameHandle
{
    private const float RoomBeside = 100;
    private const float RowMargin = 40;
    private const float RowHeight = 20;

    /// <summary>Its children are rows that keep as wide as the frame leaves room for.</summary>
    public SceneObject? content { get; set; }

    public override void DragBegan(CanvasPointer pointer) => kelto_log.kelto_write_log("开始拖拽左下角锚点");

    public override void Dragged(CanvasPointer pointer)
    {
        if (Inside(pointer) is not { } at || rootRectTransform.ParentRect is not { } panel)
        {
            return;
        }

        LocalBox room = panel.Box;
        Vector2 corner = Vector2.Clamp(at, room.Min, room.Max);
        CanvasRect frame = rootRectTransform;
        // In panel coordinates: with Min -500, size 1000, anchor 0.5 and offset 200 this gives
        // 200.
        Vector2 opposite = room.Min + (panel.Size * frame.AnchorMax) + frame.OffsetMax;
        // In a panel 1000 wide a frame of 900 or more is refused, and the whole step is skipped.
        if (MathF.Abs(corner.X - opposite.X) >= room.Width - RoomBeside
            || MathF.Abs(corner.Y - opposite.Y) >= room.Height - RoomBeside)
        {
            return;
        }

        // Turns the corner back into an offset from the anchor, the reverse of the sum for the
        // opposite corner.
        frame.OffsetMin = corner - room.Min - (panel.Size * frame.AnchorMin);
        Place.Position = panel.Place.ToWorld(new Vector3(corner, 0));
        foreach (CanvasRect row in content.Alive()?.Children.Select(child => child.Get<CanvasRect>()).OfType<CanvasRect>() ?? [])
        {
            // With a room of 1000 and a frame delta of 500 each row becomes 460 wide.
            row.SizeDelta = new Vector2(room.Width - MathF.Abs(frame.SizeDelta.X) - RowMargin, RowHeight);
        }
    }

    public override void DragEnded(CanvasPointer pointer) => kelto_log.kelto_write_log("结束拖拽左下角锚点");
}
