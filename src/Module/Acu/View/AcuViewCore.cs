using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// What all views of acupoints do beside their parts of the body: take the template of points, show lines, points and marks,
/// answer messages and switch between points and anatomy.
/// </summary>
public partial class AcuViewCore
{
    public const string CutAnatomy = "ACUCutAnatomy";
    private const float ResetSeconds = 0.2f;

    /// <summary>Parts of the names of templates that hold acupoints.</summary>
    private static readonly string[] templates = ["PEWA_ZhengJiu", "JPLC01", "ErXue", "DongShiQiXue"];

    public AcuViewCore(AnatomyModelView view, bool isAsked, Func<AcuViewCore, ACULineManager> makeLines)
    {
        (View, IsAsked) = (view, isAsked);
        AcuNoun = KeltoAcuNounDefined.GetInstance().GetAcuNounByNoun(view.Noun);
        JlBuweiList = AcuNoun is null ? [] : KeltoAcuJlBuweiDefined.GetInstance().GetJlListByIds(AcuNoun.JlList);
        LineManager = makeLines(this);
        if (!isAsked)
        {
            StartWithOnlyLine();
        }
    }

    public AnatomyModelView View { get; }

    public ACUData? acuData { get; private set; }

    public SceneObject? CurrenLoadTemplateSet { get; private set; }

    public EventRecord? record { get; private set; }

    public ACULineManager LineManager { get; }

    public KeltoAcuNounDefinition? AcuNoun { get; }

    /// <summary>The meridians and groups of the content.</summary>
    public List<KeltoAcuJlBuweiDefinition> JlBuweiList { get; }

    /// <summary>The acupoint whose needle went in last, by its parent object.</summary>
    public string CurrentCutPointName { get; set; } = "";

    /// <summary>Needles stay as they are.</summary>
    public bool isCut { get; set; }

    /// <summary>The view belongs to an exam or a practice, which tells what is to be seen.</summary>
    public bool IsAsked { get; }

    public string SceneType => View.GetKevrNoun()?.sceneType ?? View.Scene.SceneType ?? "";

    public IReadOnlyList<string> OrganList { get; } = ["PF_GaoWanBu_L", "PF_ShengZhiBu_R", "PF_ShengZhiBu_L", "PF_GaoWanBu_R"];

    public bool IsShowOrgan { get; protected set; }

    private string ResetTimer => "DelayReset" + View.IndexNo;

    private Vector3 poumianTempScale = Vector3.One;

    public void Tell(FunctionID target, SceneMessageCMD cmd, object? para) => View.SendMessageInModelView(View.Id, target, cmd, para);

    public ACUMenuType GetMenuType() => AcuNoun?.MenuType.ToLowerInvariant() switch
    {
        "system" => ACUMenuType.System,
        "multiple" => ACUMenuType.Multiple,
        "jl" => ACUMenuType.JL,
        "point" => ACUMenuType.Point,
        "anatomytrain" => ACUMenuType.AnatomyTrain,
        _ => ACUMenuType.None,
    };

    /// <summary>Templates of the body are left to the view.</summary>
    public void LoadAssetAfter(SceneObject? root)
    {
        if (root is not null && templates.Any(root.Name.Contains))
        {
            CurrenLoadTemplateSet = root;
            View.EnterState(ModelViewState.HalfPostProcess);
        }
    }

    public void HalfPostProcess()
    {
        acuData = CurrenLoadTemplateSet?.Get<ACUData>();
        if (acuData is { } data)
        {
            ChangeLayerPewaZhenJiuLayer(data);
            LineManager.Init(data);
        }
    }

    public void ChangeLayerPewaZhenJiuLayer(ACUData data)
    {
        int layer = View.ModelLayer;
        SceneObject[] things = [.. data.acuLineList, .. data.acuLineCuList, .. data.acuBJD, .. data.acuGDFCF];
        Array.ForEach(things, thing => thing.SetLayerOfTree(layer));
        foreach (SceneObject ball in data.qiu)
        {
            if (layer != Layers.Number("Default"))
            {
                ball.Layer = layer;
            }

            ball.Parent?.Get<acuParentCtrl>()?.pai?.Layer = layer;
        }
    }

    public void DisplayInitACU()
    {
        initDisplay();
        LineManager.ResetBottomMenuToHomePage();
        Tell(FunctionID.ModelClick, SceneMessageCMD.Model3DAnatomyClickDisable, null);
    }

    public void HideAllAcuQiu()
    {
        foreach (KeltoAcuJlBuweiDefinition row in JlBuweiList)
        {
            SetPoints(row, ACUStatus.Hide);
        }
    }

    public void UpdateACURightMenu()
    {
        Tell(FunctionID.AcuRightMenu, SceneMessageCMD.RefreshUIStatus, null);
        Tell(FunctionID.AcuQiuRightMenu, SceneMessageCMD.RefreshUIStatus, null);
    }

    public void UpdateACULeftMenu() => Tell(FunctionID.AcuLeftMenu, SceneMessageCMD.RefreshUIStatus, null);

    /// <summary>After the reset of the view's parts.</summary>
    public void Reset()
    {
        if (!IsAsked)
        {
            StartWithOnlyLine();
            Tell(FunctionID.ModelClick, SceneMessageCMD.Model3DAnatomyClickDisable, null);
        }

        LeaveAnatomyAtOnce();
        IsShowOrgan = false;
        isCut = false; // a needle that went in goes too
        LineManager.Reset();
        GDManager?.Reset();
        BJDManager?.Reset();
        initDisplay();
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(ResetTimer, ResetSeconds, () =>
        {
            LineManager.ResetBottomMenuToHomePage();
            UpdateACULeftMenu();
        });
    }

    internal IReadOnlyList<string> PartsOf(string template) => View.PartsOfTemplate(template);

    /// <summary>What a new view and a reset one show.</summary>
    protected virtual void initDisplay()
    {
        if (IsAsked)
        {
            ShowGDFCF(true);
            ShowGDBJ(true);
            SetClickBJFCEnable(false);
            View.SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.FirstUpdateAcuQuestion, null);
        }
        else if (SceneType == CutAnatomy)
        {
            HideAllAcuQiu();
        }
        else
        {
            ShowLines();
        }
    }

    protected void ShowLines()
    {
        if (AcuNoun?.MenuType == "System")
        {
            foreach (KeltoAcuJlBuweiDefinition row in JlBuweiList)
            {
                LineManager.SetLine(row.JlId - 1, row.type is "LuoMai" or "JingMai" ? ACUStatus.Show : ACUStatus.Hide);
            }
        }

        if (GetMenuType() != ACUMenuType.Multiple && SceneType is not ("ANATOMY_TRAIN" or "ACU_ERXUE"))
        {
            foreach (KeltoAcuJlBuweiDefinition row in JlBuweiList)
            {
                LineManager.DisplayLine(row.JlId - 1);
                SetPoints(row, ACUStatus.Show);
            }
        }

        if (JlBuweiList is [var only])
        {
            LineManager.SetLine(only.JlId - 1, ACUStatus.Selelct);
        }
    }

    private void SetPoints(KeltoAcuJlBuweiDefinition row, ACUStatus status)
    {
        foreach (string name in row.Points)
        {
            LineManager.SetACUPointStatus(name, status, row.JlId - 1, false, AcuLineOutlineState.None);
        }
    }

    /// <summary>Undoing everything leads back to the only meridian.</summary>
    private void StartWithOnlyLine()
    {
        if (JlBuweiList is [var only])
        {
            View.SetToLastSelectInformation(new KeltoSelectInformation(KeltoSelectType.ACULine, $"{only.JlId - 1}"));
        }
    }
}
