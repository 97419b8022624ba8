/*
 * Carries the labels over when the panel changes its form. PrepareNewForm hands back an action
 * that first turns each label into a Held record, then lets the panel go on, and last has Restore
 * build the labels anew through ReadLabel, the path that saved marks take too. The records must be
 * complete before Panel.GoOn, since they are read from the old labels.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The window turns while labels stand on the model: the panel's other form gets all of them.</summary>
public abstract partial class BaseLabelFunction
{
    private sealed record Held(
        MarkerViewLabelEntity Record, SceneObject Point, SceneObject? Part, LabelType Type, LabelState State, bool? IsInLeftColumn);

    public override Action? PrepareNewForm()
    {
        // Null means that no action is offered: without a resting panel, during a drag, or while
        // the model is being turned.
        if (Panel is not { IsAtRest: true } || IsDragLabel || IsShiJiao)
        {
            return null;
        }

        return () =>
        {
            FitCards();
            // ReadLabel scales card places by the size in the mark, so the present screen stands
            // in as the saved window.
            var mark = new MarkerEntity { width = World.Current.Screen.Width, height = World.Current.Screen.Height };
            bool hadChanges = HasChanges;
            List<(MarkView View, List<Held> Labels)> held = allMarkViews.ConvertAll(view => (view, view.LabelItemList.ConvertAll(label => Hold(view, label))));
            ResetOldSelectColor();
            ClearCurrentMarkLabelItem();
            Panel?.GoOn(this);
            held.ForEach(one => Restore(mark, one.View, one.Labels));
            // Without earlier changes the rebuilt contents become the new basis; with them the old
            // basis stays.
            openedWith = hadChanges ? openedWith : Contents();
        };
    }

    private static Held Hold(MarkView view, MarkLabelItem label)
    {
        MarkerViewLabelEntity record = label.ToRecord(0);
        record.mvlId = label.mvlId;
        // Three outcomes: true for the left column, false for the right, null for a card in
        // neither.
        bool? isInLeftColumn = view.LeftLabelList.Contains(label) ? true : view.RightLabelList.Contains(label) ? false : null;
        return new Held(record, label.markPoint, label.markModelParent, label.currentLabelType, label.State, isInLeftColumn);
    }

    private void Restore(MarkerEntity mark, MarkView view, List<Held> labels)
    {
        view.LabelItemList.Clear();
        view.LeftLabelList.Clear();
        view.RightLabelList.Clear();
        foreach (Held before in labels)
        {
            // ReadLabel makes a new point, so the old one goes first, even when the label then
            // can't be read and is dropped.
            before.Point.Destroy();
            if (ReadLabel(mark, before.Record, view.Sort) is not { } label)
            {
                continue;
            }

            // The held part and texts replace what ReadLabel derived, as it looks the part up by
            // name and strips backslashes from the description.
            label.markModelParent = before.Part;
            (label.LabelDescription, label.LabelName) = (before.Record.introduction, before.Record.cnName);
            label.Show(before.Type);
            // The choice was cleared before the rebuild, so no label may come back as High.
            label.SetState(before.State == LabelState.High ? LabelState.Normal : before.State);
            view.LabelItemList.Add(label);
            if (before.IsInLeftColumn is { } isLeft)
            {
                (isLeft ? view.LeftLabelList : view.RightLabelList).Add(label);
            }
        }

        // One call per column, made with its first label; an empty column yields null and is
        // skipped.
        foreach (MarkLabelItem? first in (MarkLabelItem?[])[view.LeftLabelList.FirstOrDefault(), view.RightLabelList.FirstOrDefault()])
        {
            if (first is not null)
            {
                LayOutColumnOf(first);
            }
        }
    }
}
