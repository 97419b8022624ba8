/*
 * Builds views and labels from a saved mark. IntoShowLabel sets the saved pose, lets ReadView turn
 * each record into a view and ReadLabel each label record into a point with its card, then brings
 * the last view to the screen. ReadLabel also serves Restore when the panel changes its form, so a
 * change here affects both.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How the labels of a saved mark come back.</summary>
public abstract partial class BaseLabelFunction
{
    public void IntoShowLabel()
    {
        if (CurrentShowMarker is not { } mark)
        {
            return;
        }

        if (mark.KevrNoun is { camera_params.Length: > 0 } saved)
        {
            ModelView.ChangeCamera(saved.camera_params, false); // the points were saved in this pose
        }

        for (int i = 0; i < mark.markerViews.Count; i++)
        {
            allMarkViews.Add(ReadView(mark, mark.markerViews[i], i));
        }

        // New views count on from the last one: three saved views have the numbers 0 to 2, and the
        // next gets 3.
        if (allMarkViews is [.., var last])
        {
            (_currentLabelSortNum, _labelSortNum) = (last.Sort, last.Sort);
            // ShowLines compares poses and animates only if they differ, so the pose is set
            // directly beforehand.
            ModelView.ChangeCamera(Unescaped(last.CameraParams), false);
            ShowLines(last);
        }

        RegisterCancelLineEvent(true);
        if (CurrentLabelMode == LabelMode.MarkerEditMode)
        {
            IntoEditLabelModeByShow();
        }

        ModelView.SendEndTitleMsg();
    }

    private MarkView ReadView(MarkerEntity mark, MarkerViewEntity record, int number)
    {
        var view = new MarkView
        {
            mkNo = mark.mkNo, mvNoAll = record.mvNo, Sort = number, CameraParams = record.mvCameraParams,
        };
        Guard.Each(record.markerViewLabelList, label =>
        {
            if (ReadLabel(mark, label, number) is { } made)
            {
                view.LabelItemList.Add(made);
            }
        });
        return view;
    }

    private MarkLabelItem? ReadLabel(MarkerEntity mark, MarkerViewLabelEntity record, int view)
    {
        // Both places are read before anything is made, so a record that fails leaves no stray
        // point or card behind.
        if (MarkLabelItem.locationParams.Read(record.ballCameraParams) is not { } pointAt
            || MarkLabelItem.locationParams.Read(record.labelCameraParams) is not { } cardAt)
        {
            return null;
        }

        SceneObject point = LabelCtrl.Instance.MakePoint(MarkPointManager, ModelView.ModelLayer);
        MarkLabelItem.Put(point.Place, pointAt);
        MarkLabelItem label = Panel!.MakeLabel();
        (label.LabelSortNum, label.mvNo, label.mvlId) = (view, record.mvNo, record.mvlId);
        // The order matters: a written \n must become a line break before the other backslashes
        // go, or a bare n would remain.
        label.LabelDescription = record.introduction.Replace("\\n", "\n").Replace("\\", "");
        label.Begin(this, point, LabelType.ShowLabelTypeTwo);
        label.LabelName = record.cnName;
        // Marks without a saved width or height are read as if made on the present screen.
        var window = new Vector2(mark.width ?? World.Current.Screen.Width, mark.height ?? World.Current.Screen.Height);
        var middle = new Vector2(cardAt.pos.x, cardAt.pos.y);
        // The place is converted from the saved window to the present room, then clamped by the
        // card's size.
        label.CardPlace = Room.Clamp(Room.From(middle, window), label.CardSize);
        SetMarkLabelByModelName(label, record);
        PlaceDot(label);
        return label;
    }
}
