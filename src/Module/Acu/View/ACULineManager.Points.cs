namespace Kelto.Module;

/// <summary>Acupoints: the plain name is the left or middle one, with "_R" the right one.</summary>
public partial class ACULineManager
{
    private const string ClickRecord = "ACUPointClick";

    /// <summary>Of the body: -1 left, 0 both, 1 right.</summary>
    protected int Side => KeltoAcuSettingDefined.GetJlSide(Core.SceneType);

    /// <summary>Views of points are kept for the left side.</summary>
    protected virtual bool IsMirrored => Side == 1;

    public void SetAcuQiuVisible(string name, bool visible, int lineId) =>
        SetACUPointStatus(name, visible ? ACUStatus.Show : ACUStatus.Hide, lineId, false, AcuLineOutlineState.None);

    public void BatchSetAcuQiuVisible(string name, bool visible, int lineId) => SetAcuQiuVisible(name, visible, lineId);

    public virtual void SetACUPointStatus(string name, ACUStatus status, int lineId, bool CameraFoucs, AcuLineOutlineState outline)
    {
        string left = LeftOf(name);
        string mirror = name == left ? name + RightSide : left;
        string target = name;
        switch (status)
        {
            case ACUStatus.Hide:
                ACUPointDic.GetValueOrDefault(mirror)?.SetStatus(status, lineId, outline);
                break;
            case ACUStatus.Show when Side == 0:
                ACUPointDic.GetValueOrDefault(mirror)?.SetStatus(status, lineId, outline);
                break;
            case ACUStatus.Show:
                target = Side == 1 ? RightOf(left) : left;
                break;
            case ACUStatus.Selelct when Side == 1:
                target = RightOf(left);
                break;
        }

        if (!ACUPointDic.TryGetValue(target, out ACUPointInfo? point))
        {
            return;
        }

        if (status == ACUStatus.Selelct)
        {
            Choose(point, left, CameraFoucs);
        }

        point.SetStatus(status, lineId, outline);
    }

    /// <summary>A point that isn't chosen any more stays to be seen.</summary>
    public void LetGo(string name)
    {
        SetACUPointStatus(name, ACUStatus.Show, NoLine, false, AcuLineOutlineState.None);
        if (CurrentSelectPointName == LeftOf(name))
        {
            CurrentSelectPointName = "";
        }
    }

    /// <summary>What shows moves to the side of the body that the user has chosen meanwhile.</summary>
    public void FollowSide()
    {
        (string Name, ACUPointInfo Point, int[] Lines)[] shown =
        [
            .. from known in ACUPointDic where known.Value.status != ACUStatus.Hide select (LeftOf(known.Key), known.Value, known.Value.ShowLines.ToArray()),
        ];
        Array.ForEach(shown, one => one.Point.SetStatus(ACUStatus.Hide, NoLine, AcuLineOutlineState.None));
        foreach ((string name, int line) in shown.SelectMany(one => one.Lines.Select(line => (one.Name, line))))
        {
            SetAcuQiuVisible(name, true, line);
        }

        if (CurrentSelectPointName.Length > 0)
        {
            SetACUPointStatus(CurrentSelectPointName, ACUStatus.Selelct, NoLine, true, AcuLineOutlineState.None);
        }
    }

    /// <summary>Chooses a point as a step that can be undone.</summary>
    public virtual void ACUPointClick(string name, bool CameraFoucs)
    {
        KeltoSelectInformation last = ModelView.LastSelection;
        ModelView.UnSelect(last, false);
        if (Core.SceneType == AcuViewCore.CutAnatomy)
        {
            Core.HideAllAcuQiu();
        }

        SetACUPointStatus(name, ACUStatus.Selelct, NoLine, false, AcuLineOutlineState.None);
        if (CameraFoucs)
        {
            LookAt(name, Core.SceneType is "ACU_DONG" or AcuViewCore.CutAnatomy);
        }

        Core.Record(ClickRecord, last, new KeltoSelectInformation(KeltoSelectType.ACUPoint, name), SceneMessageCMD.AcuQiuSelect);
    }

    /// <summary>The chosen point's needle goes in. From afar or along the needle nobody would see that: then the view comes near first.</summary>
    public void LetNeedleIn()
    {
        if (currentSelectInfo?.IsNeedleSeen == false)
        {
            LookAt(CurrentSelectPointName, isAtOnce: true);
        }

        currentSelectInfo?.MoveFromToZhen();
    }

    /// <summary>A needle that went in stays while parts around it are chosen, and goes with the choice of a meridian, a mark or another point.</summary>
    public void DrawNeedleOut()
    {
        Core.isCut = false;
        currentSelectInfo?.HideNeedles(); // whatever let go of the point before has left its needle
    }

    public void ACUPaiClick(Engine.SceneObject plate)
    {
        if (plate.Parent?.Get<acuParentCtrl>()?.qiu is [var first, ..])
        {
            ACUPointClick(first.Name, false);
        }
    }

    public void Undo(KeltoSelectClickBackEvent back) => Core.Undo(back);

    public void Redo(KeltoSelectClickBackEvent back) => Core.Redo(back, SceneMessageCMD.AcuQiuSelect);

    protected static string LeftOf(string name) => name.EndsWith(RightSide, StringComparison.Ordinal) ? name[..^RightSide.Length] : name;

    /// <summary>Moves the view to where a point is seen best.</summary>
    protected void LookAt(string name, bool isAtOnce)
    {
        if (KeltoAcuSubmodelDefined.GetSubModelByQiu(LeftOf(name)) is not { acu_camera.Length: > 0 } row)
        {
            return;
        }

        if (isAtOnce)
        {
            ModelView.ChangeCamera(row.acu_camera, IsMirrored);
        }
        else
        {
            ModelView.ChangeCameraAnim(row.acu_camera, IsMirrored);
        }
    }

    /// <summary>Takes the choice from a line or another point.</summary>
    protected void Choose(ACUPointInfo point, string left, bool looksAtIt)
    {
        if (point.parentCtrl.Object.Name != Core.CurrentCutPointName)
        {
            DrawNeedleOut();
        }

        currentSelectInfo = point;

        if (SelectLineID != NoLine)
        {
            SetLine(SelectLineID, ACUStatus.Show);
        }

        if (CurrentSelectPointName.Length > 0)
        {
            SetACUPointStatus(CurrentSelectPointName, ACUStatus.Show, NoLine, false, AcuLineOutlineState.None);
        }

        if (looksAtIt)
        {
            LookAt(left, isAtOnce: true);
        }

        CurrentSelectPointName = left;
    }

    /// <summary>Points on the midline have no right twin.</summary>
    private string RightOf(string left) => ACUPointDic.ContainsKey(left + RightSide) ? left + RightSide : left;
}
