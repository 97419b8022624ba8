using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Each view is a pose of the model with the labels that were placed in it. One is on the screen.</summary>
public abstract partial class BaseLabelFunction
{
    private int _currentLabelSortNum;

    /// <summary>The last number that a view got.</summary>
    private int _labelSortNum;

    public List<MarkView> allMarkViews { get; } = [];

    /// <summary>When the model has been moved, new labels begin a view of their own.</summary>
    public void JudgeAndCreateNewMarkView()
    {
        ModelView.StopCameraAnim();
        string pose = ModelView.SavedPose();
        MarkView? current = allMarkViews.Find(view => view.Sort == _currentLabelSortNum);
        if (current is null || !camera_params.AreSame(current.CameraParams, pose))
        {
            current = new MarkView { Sort = ++_labelSortNum, CameraParams = pose };
            allMarkViews.Add(current);
        }

        ShowLines(current);
    }

    /// <summary>Chooses a label and brings its view to the screen.</summary>
    public void ChangeSelectColor(MarkLabelItem label)
    {
        CancelOldMarkLabelHigh();
        ResetOldSelectColor();
        label.Object.SiblingIndex = int.MaxValue;
        if (ViewOf(label) is { } view)
        {
            ShowLines(view);
        }

        CurrentMarkLabelItem = label;
        if (CurrentLabelMode == LabelMode.ShowLabelMode)
        {
            label.Show(LabelType.ShowLabelTypeOne);
        }

        label.SetState(LabelState.High);
        ChangeSelectModel(label);
    }

    public void CancelOldMarkLabelHigh() => CurrentMarkLabelItem.Alive()?.CancelHigh();

    public void ClearCurrentMarkLabelItem() => CurrentMarkLabelItem = null;

    /// <summary>What the mark keeps. Poses and places belong together, so nothing may move until the mark has them.</summary>
    public List<MarkerViewEntity> GetMarkerViewEntities()
    {
        int number = 0;
        return
        [
            .. allMarkViews.Select((view, index) => new MarkerViewEntity
            {
                mvSort = index,
                mvCameraParams = Unescaped(view.CameraParams),
                mvNo = view.mvNoAll ?? "",
                mkNo = view.mkNo ?? "",
                markerViewLabelList = [.. view.LabelItemList.Select(label => label.ToRecord(++number))],
            }).Where(view => view.markerViewLabelList.Count > 0),
        ];
    }

    private static string Unescaped(string text) => text.Contains('\\') ? StringUtils.GetOriginalUnescapedStr(text) : text;

    private MarkView? ViewOf(MarkLabelItem label) => allMarkViews.Find(view => view.Sort == label.LabelSortNum);

    /// <summary>Moves the model into a view's pose; only its labels have lines.</summary>
    private void ShowLines(MarkView shown)
    {
        _currentLabelSortNum = shown.Sort;
        if (!camera_params.AreSame(shown.CameraParams, ModelView.GetCameraParam()))
        {
            ModelView.ChangeCameraAnim(Unescaped(shown.CameraParams), false);
        }

        foreach (MarkView view in allMarkViews)
        {
            view.LabelItemList.ForEach(label => label.SetState(view == shown ? LabelState.Normal : LabelState.NoLine));
        }
    }

    private void CancelLineOnAllMarkList()
    {
        IsDragLabel = false;
        CancelOldMarkLabelHigh();
        foreach (MarkLabelItem label in allMarkViews.SelectMany(view => view.LabelItemList))
        {
            label.SetState(LabelState.NoLine);
        }
    }
}
