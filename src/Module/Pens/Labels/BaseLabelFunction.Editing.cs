/*
 * Turns one-finger taps on the model into labels and takes an opened mark from showing to editing.
 * IntoEditLabelModeByShow clears the selection and the line gestures, prepares the views and goes
 * on to IntoEditLabelMode, which registers the tap handler. A tap passes through
 * OnefingerDownEditMode to CreateNewMark, which enters the label in its MarkView and in one side
 * column; RemoveMarkFromMarkList takes it out of both.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How labels are made: each tap on a part pins one there.</summary>
public abstract partial class BaseLabelFunction
{
    private string openedWith = "";

    /// <summary>Leaving now would lose something.</summary>
    public bool HasChanges => MarkCount > 0 && Contents() != openedWith;

    /// <summary>
    /// Adding and removing must use the same name; IndexNo keeps functions with different indexes
    /// from sharing one.
    /// </summary>
    private string EditName => "onefingerDownEditMode" + IndexNo;

    private string CancelLineName => "CancelLine" + IndexNo;

    public void IntoEditLabelMode()
    {
        RegisterEditModeEvent(true);
        JudgeAndCreateNewMarkView();
        DueCanNotMarkPointOnTransparencyModel();
    }

    /// <summary>The labels of the shown mark can be changed from now on. New ones belong to the view on the screen.</summary>
    public void IntoEditLabelModeByShow()
    {
        CurrentLabelMode = LabelMode.MarkerEditMode;
        CancelOldMarkLabelHigh();
        ResetOldSelectColor();
        ClearCurrentMarkLabelItem();
        RegisterCancelLineEvent(false);
        SetModelOperator(false);
        // SplitList appends to the side columns without emptying them, so the views are expected
        // to come here with empty columns.
        foreach (MarkView view in allMarkViews)
        {
            view.LabelItemList.ForEach(label => label.Show(LabelType.EditLabelTypeFour));
            SplitList(view);
        }

        IntoEditLabelMode();
        // Taken last, so that nothing done by the set-up counts as a user's change. Contents
        // rounds card places to whole numbers: a move from 100.2 to 100.4 is no change.
        openedWith = Contents();
    }

    /// <summary>Lets taps make labels, or leaves them to the model.</summary>
    public void RegisterEditModeEvent(bool register)
    {
        // Removing first keeps a repeated call with true from registering the handler twice.
        Input.onefingerDownEventQueue.removeController(EditName, OnefingerDownEditMode);
        if (register)
        {
            Input.onefingerDownEventQueue.addController(EditName, OnefingerDownEditMode, WINDOWS_MODE.IN_MODEL_WIN);
        }
    }

    /// <summary>Each gesture on the model takes the lines away, which would lead to where parts have been.</summary>
    public void RegisterCancelLineEvent(bool register)
    {
        // A gesture added to the list below must be removed here too, or its handler would stay
        // registered after a call with false.
        Input.onefingerDownEventQueue.removeController(CancelLineName, CancelLines);
        Input.twofingerPanEventQueue.removeController(CancelLineName, CancelLines);
        Input.twofingerZoomEventQueue.removeController(CancelLineName, CancelLines);
        Input.MouseRollWheelQueue.removeController(CancelLineName, CancelLines);
        if (register)
        {
            Input.onefingerDownEventQueue.addController(CancelLineName, CancelLines, WINDOWS_MODE.IN_MODEL_WIN);
            Input.twofingerPanEventQueue.addController(CancelLineName, CancelLines, WINDOWS_MODE.IN_MODEL_WIN);
            Input.twofingerZoomEventQueue.addController(CancelLineName, CancelLines, WINDOWS_MODE.IN_MODEL_WIN);
            Input.MouseRollWheelQueue.addController(CancelLineName, CancelLines, WINDOWS_MODE.IN_MODEL_WIN);
        }
    }

    public void SetModelOperator(bool open) => anatomyModelView?.SetModelOperator(open);

    /// <summary>Takes a label off; its objects go with it.</summary>
    public void RemoveMarkFromMarkList(MarkLabelItem label)
    {
        if (label == CurrentMarkLabelItem)
        {
            ResetOldSelectColor();
            ClearCurrentMarkLabelItem();
        }

        if (ViewOf(label) is { } view)
        {
            // RemoveSortFromList finds the view again through ViewOf, so it runs while the label
            // is still in the view's list.
            RemoveSortFromList(label);
            view.LabelItemList.Remove(label);
            // The view with the current sort number stays even when empty, since CreateNewMark
            // looks it up at the next tap. With 2 as the current number, emptying view 1 removes
            // it and emptying view 2 does not.
            if (view.LabelItemList.Count == 0 && view.Sort != _currentLabelSortNum)
            {
                allMarkViews.Remove(view);
            }
        }
    }

    /// <summary>What a user can change of the labels.</summary>
    private string Contents() => string.Join('\n', allMarkViews.SelectMany(view => view.LabelItemList)
        .Select(label => $"{label.LabelName} {label.LabelDescription} {label.CardPlace.X:0} {label.CardPlace.Y:0}"));

    private void CancelLines(Vector3 at) => CancelLineOnAllMarkList();

    private void OnefingerDownEditMode(Vector3 screenPoint)
    {
        // Only the first hit counts: if it is the ground or a label's point, the tap makes
        // nothing, even with a part among the later hits.
        if (_mainCamera is { } camera
            && ModelMoves.Hits(ModelView, camera, screenPoint) is [var hit, ..]
            && hit.Object.Tag is not (ModelMoves.Ground or LabelCtrl.PointTag))
        {
            kelto_log.kelto_write_log(hit.Object.Name);
            CreateNewMark(hit);
        }
    }

    private void CreateNewMark(RayHit hit)
    {
        // With a maximum of 20, a tap at 19 labels still makes one, and a tap at 20 ends in the
        // toast.
        if (MarkCount >= _maxMarkCount)
        {
            Log.Error("超出最大标签创建数量");
            TipDialog.Instance?.ShowTipToast($"超出最大标签创建数量{_maxMarkCount}个", 2);
            return;
        }

        // The lookup must succeed, as the view is used unchecked below; IntoEditLabelMode calls
        // JudgeAndCreateNewMarkView before any tap is handled.
        MarkView view = allMarkViews.Find(view => view.Sort == _currentLabelSortNum)!;
        SceneObject point = LabelCtrl.Instance.MakePoint(MarkPointManager, ModelView.ModelLayer);
        MarkLabelItem.Put(point.Place, hit);
        LabelCtrl.FitBall(point.Place, _mainCamera!);
        MarkLabelItem label = Panel!.MakeLabel();
        label.LabelSortNum = view.Sort;
        label.Begin(this, point, LabelType.EditLabelTypeFour);
        SetMarkLabelByRayInfo(label, hit);
        label.markModelParent = hit.Object;
        view.LabelItemList.Add(label);
        (IsLeft ? view.LeftLabelList : view.RightLabelList).Add(label);
        // The point must be placed and the label be in its column by now: LayOutColumn sorts by
        // the points' height on the screen and takes the widest card, which fails for an empty
        // column. It moves the column's other cards too.
        LayOutColumn(view, IsLeft);
        PlaceDot(label);
        ChangeSelectColor(label);
    }

    /// <summary>Taps go through what is translucent, to the parts behind.</summary>
    private void DueCanNotMarkPointOnTransparencyModel()
    {
        foreach (Model part in ModelView.CurrentModelData.Values)
        {
            // The earlier state isn't kept, so afterwards a plain translucent part and a
            // highlighted one can't be told apart by their state.
            if (part is { IsGone: false, current_state_index: PartState.Translucent or PartState.HighlightedTranslucent })
            {
                part.resetState(PartState.TranslucentFixed);
            }
        }
    }
}
