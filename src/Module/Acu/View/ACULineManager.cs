using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Which meridians and acupoints a view shows, on which side of the body, and which one is chosen. A line's id is its meridian's
/// id less one; those beyond the template's lines consist of parts of the body.
/// </summary>
public partial class ACULineManager
{
    public const int NoLine = -1;

    /// <summary>The points without a line.</summary>
    private const int ExtraPoints = 43;

    private const string RightSide = "_R";

    public ACULineManager(AcuViewCore core)
    {
        Core = core;
        currentAcuGroup = core.JlBuweiList;
        ACUSystemLineList =
        [
            .. currentAcuGroup.Where(row => AcuSystemLine.TypeOf(row) is not SystemLineType.JingMai).Select(row => new AcuSystemLine(this, row)),
        ];
    }

    public AnatomyModelView ModelView => Core.View;

    /// <summary>How many lines the template has.</summary>
    public int Count { get; private set; }

    public ACUData? AcuData { get; private set; }

    public ACUMenuType AcuMenuType { get; set; } = ACUMenuType.None;

    public List<AcuLineInfo> AcuLineInfos { get; } = [];

    public List<AcuSystemLine> ACUSystemLineList { get; }

    public SceneObject[] SourceLineList { get; private set; } = [];

    public SceneObject[] SourceCuLineList { get; private set; } = [];

    /// <summary>Every sphere of the template by name.</summary>
    public Dictionary<string, ACUPointInfo> ACUPointDic { get; } = [];

    public List<KeltoAcuJlBuweiDefinition> currentAcuGroup { get; }

    public int SelectLineID { get; private set; } = NoLine;

    public KeltoAcuJlBuweiDefinition? SelectJl { get; private set; }

    /// <summary>The inner course of the chosen meridian is to be seen.</summary>
    public bool NeiBuXunxingDisplaying { get; private set; }

    public string LastSelectPointName { get; set; } = "";

    /// <summary>The chosen acupoint, without a side.</summary>
    public string CurrentSelectPointName { get; private set; } = "";

    public ACUPointInfo? currentSelectInfo { get; private set; }

    /// <summary>Of a point that is shown and lies off the meridian proper.</summary>
    public Material? yellowSphere => AcuData?.yellowSphere;

    public Material? blueSphere => AcuData?.blueSphere;

    public Material? selectSphere => AcuData?.selectSphere;

    internal AcuViewCore Core { get; }

    public void Init(ACUData data)
    {
        AcuData = data;
        sinit();
    }

    /// <summary>Takes the template's objects over.</summary>
    public void sinit()
    {
        if (AcuData is not { } data)
        {
            return;
        }

        HideAllSceneObject();
        Count = data.acuLineList.Length;
        foreach (SceneObject ball in data.qiu)
        {
            string name = ball.Name.Replace("(Clone)", "");
            if (!ACUPointDic.ContainsKey(name))
            {
                ACUPointDic[name] = MakePoint(ball);
            }
        }

        (SourceLineList, SourceCuLineList) = (data.acuLineList, data.acuLineCuList);
        AcuLineInfos.AddRange(currentAcuGroup.Select(Join));
        Core.DisplayInitACU();
        Core.Tell(FunctionID.AcuSearchMenu, SceneMessageCMD.ACURightMenuInited, null);
    }

    public AcuSystemLine? FindAcuSystemLine(int id) => ACUSystemLineList.Find(line => line.LineId == id);

    /// <summary>A name may have an "m" at its end.</summary>
    public ACUPointInfo? GetACUPointInfo(string name) => ACUPointDic.GetValueOrDefault(name.EndsWith('m') ? name[..^1] : name);

    public virtual SceneObject? GetAcuQiu(string name) => AcuData?.qiu.Find(ball => ball.Name == name);

    public void SetCurrentLine(int lineId)
    {
        if (lineId >= 1 && lineId < Count && lineId != SelectLineID)
        {
            SelectJl = RowOf(lineId);
        }
    }

    public bool IsHaveSelectLine() => SelectJl is not null;

    public bool isNeiBuXunXingShow() => NeiBuXunxingDisplaying;

    /// <summary>The bar shows the chosen meridian, or rests.</summary>
    public void ResetBottomMenuToHomePage()
    {
        if (SelectJl is { } chosen)
        {
            Core.Tell(FunctionID.AcuBottomMenu, SceneMessageCMD.AcuLineSelect, chosen.JlNo);
        }
        else
        {
            Core.Tell(FunctionID.AcuBottomMenu, SceneMessageCMD.Init, null);
        }
    }

    public void HideAllSceneObject()
    {
        if (AcuData is { } data)
        {
            SceneObject[] all = [.. data.acuLineList, .. data.acuLineCuList, .. data.acuBJD, .. data.acuGDFCF];
            Array.ForEach(all, thing => thing.IsOn = false);
        }

        foreach (ACUPointInfo point in ACUPointDic.Values)
        {
            point.SetStatus(ACUStatus.Hide, NoLine, AcuLineOutlineState.None);
        }
    }

    public virtual void Reset()
    {
        AcuLineInfos.ForEach(line => line.Status = ACUStatus.Hide);
        HideAllSceneObject();
        (SelectLineID, SelectJl, CurrentSelectPointName, currentSelectInfo) = (NoLine, null, "", null);
        NeiBuXunxingDisplaying = false;
        ForgetCovers();
    }

    protected virtual ACUPointInfo MakePoint(SceneObject ball) => new(Core, ball, ACUStatus.Hide);

    private AcuLineInfo Join(KeltoAcuJlBuweiDefinition row)
    {
        var points = new List<acuParentCtrl>();
        foreach (string name in row.Points)
        {
            if (ACUPointDic.TryGetValue(name, out ACUPointInfo? point))
            {
                if (row.IsOnMeridian(name) is { } isOn)
                {
                    SetOnMeridian(name, isOn);
                }

                points.Add(point.parentCtrl);
            }
        }

        return new AcuLineInfo(row, [.. points.Distinct()]);
    }

    /// <summary>Tables name the left point; the right one lies on the same meridian.</summary>
    private void SetOnMeridian(string name, bool isOn)
    {
        ACUPointDic[name].SetIsJingxue(isOn);
        ACUPointDic.GetValueOrDefault(name + RightSide)?.SetIsJingxue(isOn);
    }

    private KeltoAcuJlBuweiDefinition? RowOf(int lineId) => currentAcuGroup.Find(row => row.JlId == lineId + 1);
}
