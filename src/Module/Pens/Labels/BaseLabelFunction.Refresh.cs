/*
 * Keeps dots, lines and cards in step with the model, the camera and the window.
 * RefreshMarkPointUi runs late in each frame while registered by EventRegister, and works only
 * when its snapshot differs from the one in seen. For each label with a line it calls PlaceDot and
 * then UpdateMarkLabelLine, in that order, because the line ends where the dot stands. FitCards
 * does the same for cards after a change of size.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Dots and lines follow their points on the model whenever something has moved.</summary>
public abstract partial class BaseLabelFunction
{
    /// <summary>Where in a card a line begins: near the edge that faces the point.</summary>
    private const float NearEdge = 0.94f;
    /// <summary>
    /// The length that a line has at a horizontal scale of 1: a way of 250 gives a scale of 2.5.
    /// </summary>
    private const float LineUnit = 100;

    /// <summary>
    /// The state at the last refresh. It holds nothing about cards or the label list, so code that
    /// moves a card must call UpdateMarkLabelLine itself.
    /// </summary>
    private (int Points, int Eye, Vector3 Framing, Vector4 Port, int Parts) seen;

    /// <summary>Draws a label's line from its card to its dot.</summary>
    public void UpdateMarkLabelLine(MarkLabelItem label)
    {
        CanvasRect card = label.markLabelUi;
        Vector2 end = label.markPointUi.AnchoredPosition;
        // The centre comes out the same for either pivot: a card 200 wide at X 100 with pivot 0.5
        // has it at 100, and so has the same card at X 188 with pivot 0.94.
        float middle = card.AnchoredPosition.X + (card.Width * (0.5f - card.Pivot.X));
        SetPivot(card, new Vector2(middle < end.X ? NearEdge : 1 - NearEdge, 0.5f));
        // Taken after SetPivot, which shifts AnchoredPosition to the new pivot; taken earlier, the
        // line would start at the old one.
        Vector2 way = end - card.AnchoredPosition;
        CanvasRect line = label.markLine;
        line.Pivot = new Vector2(0, 0.5f);
        line.AnchoredPosition = card.AnchoredPosition;
        line.Place.LocalEuler = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        line.Place.LocalScale = new Vector3(way.Length() / LineUnit, label.State == LabelState.High ? 1.5f : 1, 1);
    }

    /// <summary>The card stays where it is.</summary>
    private static void SetPivot(CanvasRect rect, Vector2 pivot)
    {
        Vector2 move = (pivot - rect.Pivot) * rect.Size;
        rect.Pivot = pivot;
        rect.AnchoredPosition += move;
    }

    private void RefreshMarkPointUi()
    {
        if (_mainCamera is not { } camera || Panel is null || allMarkViews.Count == 0)
        {
            return;
        }

        var now = (MarkPointManager.Place.Version, camera.Place.Version, camera.Framing, camera.PixelRectangle, ModelView.CurrentModelData.Count);
        if (now == seen)
        {
            return;
        }

        // On the first pass seen.Port is still default, so no refit is started; later a changed
        // rectangle starts one.
        if (seen.Port != default && seen.Port != now.PixelRectangle)
        {
            Tick.StartRoutineInvoke(Routines.NextFrame(FitCards)); // the panel itself takes its new size first
        }

        seen = now;
        foreach (MarkLabelItem label in allMarkViews.SelectMany(view => view.LabelItemList).Where(label => label.State != LabelState.NoLine))
        {
            PlaceDot(label);
            UpdateMarkLabelLine(label);
        }
    }

    private void FitCards()
    {
        foreach (MarkLabelItem label in allMarkViews.SelectMany(static view => view.LabelItemList).Where(static label => !label.IsGone))
        {
            label.FitRoom();
            UpdateMarkLabelLine(label);
        }
    }

    private void PlaceDot(MarkLabelItem label)
    {
        Camera camera = _mainCamera!;
        Vector3 point = label.markPoint.Place.Position;
        CanvasRect ground = label.markPointUi.ParentRect!;
        // When the screen point can't be converted, the dot keeps its last place.
        if (ground.TryGetLocalPoint(camera.ToScreen(point).AsVector2(), ground.Object.GetAbove<CanvasSurface>()!.Viewer, out Vector2 at))
        {
            label.markPointUi.AnchoredPosition = at;
        }

        // The ray runs from the point to the camera and no farther, so things behind the camera
        // don't count. A nearest hit on a ball with PointTag doesn't cover the label.
        Vector3 way = camera.Place.Position - point;
        label.SetCovered(RaySpace.Nearest(
                new Ray(point, Vector3.Normalize(way)), out RayHit hit, way.Length(), ModelMoves.LayersSeenBy(camera))
            && hit.Object.Tag != LabelCtrl.PointTag);
    }
}
