/*
 * Hides the parts that lie over acupoints and brings them back with regard to what the user chose
 * meanwhile. InitYinCangZheDangData sorts the current group's covers into skin and deeper ones,
 * SwitchYinCangData makes one of these lists the present one, and SetYinCangModelsState applies it
 * to the view. Two further lists record covers hidden and joints shown by the user, and are
 * replayed when the covers return. ForgetCovers drops these records and sorts anew.
 */
namespace Kelto.Module;

/// <summary>
/// Parts that cover acupoints, hidden on request: skin while the points show, deeper parts in anatomy. What the user hides or
/// shows meanwhile stays so.
/// </summary>
public partial class ACULineManager
{
    /// <summary>The covers of the present mode.</summary>
    private List<string> _yincangModelList = [];
    private List<string> _hasPifuYincangModelList = [];
    private List<string> _noPifuYincangModelList = [];

    /// <summary>Covers that the user hid, and joints that the user brought back.</summary>
    private readonly List<string> _yincangHideModelList = [];
    private readonly List<string> _yincangShowGljModelList = [];

    public bool YinCangZheDangDisplaying { get; private set; }

    /// <summary>Covers that no meridian names.</summary>
    protected virtual IReadOnlyList<string> FixedCovers => CoveringParts.Always;

    /// <summary>
    /// Sorts only when acupoints are loaded and no deeper covers are held yet, so it can be called
    /// ahead of each use. A skin list that is already filled is kept.
    /// </summary>
    public void InitYinCangZheDangData()
    {
        if (currentAcuGroup.Count == 0 || _noPifuYincangModelList.Count > 0)
        {
            return;
        }

        string[] all = [.. currentAcuGroup.SelectMany(row => KeltoAcuJlBuweiDefinition.PartNamesOf(row.Yincangzhedang)), .. FixedCovers];
        HashSet<string> skin = [.. Core.PartsOf("integumentary_3")];
        _noPifuYincangModelList = [.. all.Where(name => !skin.Contains(name)).Distinct()];
        if (_hasPifuYincangModelList.Count == 0)
        {
            _hasPifuYincangModelList = [.. all.Where(skin.Contains).Distinct()];
            _yincangModelList = [.. _yincangModelList.Union(_hasPifuYincangModelList)];
        }
    }

    public void SwitchYinCangData(bool anatomy)
    {
        InitYinCangZheDangData();
        _yincangModelList = anatomy ? _noPifuYincangModelList : _hasPifuYincangModelList;
    }

    public virtual void SetYinCangModelsState(bool hide)
    {
        InitYinCangZheDangData();
        ModelView.IgnoreOperaModelNameList = null;
        if (hide)
        {
            string[] hidden = [.. CoveringParts.Joints, .. _yincangModelList];
            ModelView.SetModelsVisible(hidden, false);
            ModelView.IgnoreOperaModelNameList = ModelView.RemoveModelsNotInModelView([.. hidden.Where(name => !skinList.Contains(name))]);
            return;
        }

        // Later calls override earlier ones: first the covers return, then those that the user hid
        // go again, then the user's joints appear, and last NeiBuXunxingDisplaying takes the
        // joints away.
        ModelView.SetModelsVisible(Returning(_yincangModelList), true);
        Core.KeepShortsOff();
        if (_yincangModelList.Count > 0)
        {
            ModelView.SetModelsVisible(_yincangHideModelList, false);
        }

        ModelView.SetModelsVisible(_yincangShowGljModelList, true);
        if (NeiBuXunxingDisplaying)
        {
            ModelView.SetModelsVisible(CoveringParts.Joints, false);
        }
    }

    public void ShowYinCangZheDang(bool hide)
    {
        SetYinCangModelsState(hide);
        YinCangZheDangDisplaying = hide;
    }

    public void SwitchYinCangModels(bool anatomy)
    {
        SwitchYinCangData(anatomy);
        // While the covers show, only the list changes; the view follows at the next request to
        // hide or show.
        if (YinCangZheDangDisplaying)
        {
            SetYinCangModelsState(true);
        }
    }

    /// <summary>
    /// Leaves YinCangZheDangDisplaying as it is, so while that is true the next SwitchYinCangModels
    /// hides covers again.
    /// </summary>
    public void ResetYincangModelsState() => SetYinCangModelsState(false);

    public bool IsShowingYinCangZheDang() => YinCangZheDangDisplaying;

    /// <summary>
    /// Asks the acupoint rows alone; FixedCovers, which InitYinCangZheDangData adds, do not count.
    /// </summary>
    public bool IsExistYinCangZheDangCurrent() => currentAcuGroup.Exists(row => !string.IsNullOrWhiteSpace(row.Yincangzhedang));

    /// <summary>The user hides parts.</summary>
    public void UpdateYinCangModelsByHideModelsInView(List<string> names)
    {
        // Only deeper covers are noted, each once; a hidden skin part leaves no record in this
        // list.
        _yincangHideModelList.AddRange(_noPifuYincangModelList.Intersect(names).Except(_yincangHideModelList).ToArray());
        _yincangShowGljModelList.RemoveAll(names.Contains);
        Core.ForgetShown(names);
    }

    /// <summary>The user shows parts again.</summary>
    public void UpdateYinCangModelsByDisplayModels(List<string> names)
    {
        Core.NoteShown(names);
        _yincangHideModelList.RemoveAll(names.Contains);
        _yincangShowGljModelList.AddRange(CoveringParts.Joints.Intersect(names).Except(_yincangShowGljModelList).ToArray());
    }

    /// <summary>In anatomy only those come back that were shown there.</summary>
    protected virtual List<string> Returning(List<string> covers) =>
        Core.AnatomyFlag ? covers.FindAll(Core.CurShowJpModelList.Contains) : covers;

    private void ForgetCovers()
    {
        YinCangZheDangDisplaying = false;
        ModelView.IgnoreOperaModelNameList = null;
        _yincangHideModelList.Clear();
        _yincangShowGljModelList.Clear();
        ForgetSplit();
        // Must follow ForgetSplit, since InitYinCangZheDangData returns early while deeper covers
        // are held. False selects the skin list.
        SwitchYinCangData(false);
    }

    /// <summary>The covers are sorted anew at the next need.</summary>
    protected virtual void ForgetSplit()
    {
        // New lists rather than Clear: _yincangModelList may be the same object as one of them and
        // would be emptied with it.
        _noPifuYincangModelList = [];
        _hasPifuYincangModelList = [];
    }
}
