/*
 * Joins the anatomy view to an AcuPracticeCore: the overrides for loading, reset, selection and
 * messages run the base and the core in a fixed order. The templates can arrive in either order,
 * so LoadAssetAfter and HalfPostProcess both try the hand-over of points. It goes through once,
 * when the meridian's row, the core's data and the reference object are all there.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The view of the acupuncture practice: the body can be cut, and the practice gets the points of its meridian.</summary>
public class AcuPracticeModelView : FullAnatomyModelView, IAcupointQuestions
{
    private const string Reference = "PEWA6_ZCXL";
    private readonly AcuPracticeCore core;
    /// <summary>
    /// Set by the first successful hand-over and not cleared by Reset, so later loads do not send
    /// the points again.
    /// </summary>
    private bool isHandedOver;

    /// <summary>
    /// The scene's type alone decides whether the core works with questions. The core is assigned
    /// after the base constructor has returned, so an override that uses it must not run during
    /// base construction.
    /// </summary>
    public AcuPracticeModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation, int x = 0, int y = 0, int width = 0, int height = 0,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : base(scene, noun, id, screenLocation, x, y, width, height, additionalEmergencyList, additionalHideModelList) =>
        core = new AcuPracticeCore(this, scene is AcuPracticeScene);

    public ACUData? acuData => core.acuData;

    public PaperList? Paper => AcuPracticeDefined.Instance.CurrentPaperList;

    /// <summary>
    /// The cast holds because AcuPracticeCore passes its base a factory that makes an
    /// ACULinePracticeManager.
    /// </summary>
    public ACULinePracticeManager LineManager => (ACULinePracticeManager)core.LineManager;

    ACULineManager IAcupointQuestions.LineManager => core.LineManager;

    public bool AnatomyFlag
    {
        get => core.AnatomyFlag;
        set => core.AnatomyFlag = value;
    }

    /// <summary>The meridian that is practised.</summary>
    public KeltoAcuJlBuweiDefinition? AcuPractData { get; private set; }

    public SceneObject? PEWA6_ZCXL { get; private set; }

    public SceneObject? Ask(string name) => LineManager.GetAcuQiu(name);

    public void ShowGDFCF(bool visible) => core.ShowGDFCF(visible);

    public void ShowGDBJ(bool visible) => core.ShowGDBJ(visible);

    public void ChangeToAnatomyState() => core.ChangeToAnatomyState();

    public void ChangeToACUState() => core.ChangeToACUState();

    /// <summary>
    /// The result keeps the order of the objects, not of the names, and two objects with the same
    /// name are both returned.
    /// </summary>
    public static List<SceneObject> FindMatchingModels(ICollection<string> names, IEnumerable<SceneObject> objects) =>
        [.. objects.Where(thing => names.Contains(thing.Name))];

    /// <summary>Shows the practised meridian as a thick line.</summary>
    public void IsShowLine(bool active)
    {
        AcuPractData = KeltoAcuJlBuweiDefined.GetInstance().GetJlListByJlNo(Noun);
        // JlId counts from one and the list from zero: JlId 5 takes the element at 4. An index
        // outside the list gives null, and nothing is switched.
        if (AcuPractData is { } row && acuData?.acuLineCuList.ElementAtOrDefault(row.JlId - 1) is { } line)
        {
            line.IsOn = active;
        }
    }

    /// <summary>Hands the points over once, when both templates are there.</summary>
    public void GetAcuPracticeAllPointList()
    {
        AcuPractData = KeltoAcuJlBuweiDefined.GetInstance().GetJlListByJlNo(Noun);
        // The flag is set only after these checks pass, so a call that comes too early changes
        // nothing but AcuPractData and the next one tries again.
        if (isHandedOver || AcuPractData is not { } row || acuData is not { } data || PEWA6_ZCXL is not { } reference)
        {
            return;
        }

        isHandedOver = true;
        // Distinct is needed because ToDictionary below throws on a repeated key.
        string[] names = [.. row.Points.Distinct().Where(name => row.IsOnMeridian(name) == true)]; // not those that it only crosses
        var tips = names.ToDictionary(name => name, KeltoAcuSubmodelDefined.QueryMeridianTipsBySmName);
        SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.AcuPoints, tips);
        // Spheres come from the loaded data by name; the reference adds the objects two levels
        // down, below its child named like Noun.
        List<SceneObject> points =
        [
            .. FindMatchingModels(names, data.qiu),
            .. reference.Children.Where(child => child.Name == Noun).SelectMany(child => child.Children),
        ];
        SendMessageInScene(FunctionID.AcuExamOperation, SceneMessageCMD.AcuPoints, points);
    }

    /// <summary>Nothing records cuts here yet, so there is none to take back.</summary>
    public void CutRecover()
    {
    }

    public override void LoadAssetAfter(SceneObject? root)
    {
        base.LoadAssetAfter(root);
        core.LoadAssetAfter(root);
        if (root?.Name.Contains(Reference, StringComparison.Ordinal) == true)
        {
            PEWA6_ZCXL = root;
            GetAcuPracticeAllPointList();
        }
    }

    public override void HalfPostProcess()
    {
        base.HalfPostProcess();
        core.HalfPostProcess();
        GetAcuPracticeAllPointList();
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        // Only the value 1 shows the organs. It runs after the base's processing, so this
        // visibility is applied last.
        SetModelsVisible(core.OrganList, World.Current.Settings.GetInt("AcuSZQ") == 1);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // The core is asked first; when it takes the message, neither the base nor the core's own
        // ReceiveMessage sees it, as with CancelSelect while anatomy is off.
        if (core.Takes(cmd, para))
        {
            return;
        }

        base.ReceiveMessage(source, cmd, para); // resets too
        core.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.AcuShowLine && para is bool isShown)
        {
            IsShowLine(isShown);
        }
    }

    public override void Reset()
    {
        base.Reset();
        core.Reset();
    }

    public override void Select(KeltoSelectInformation request)
    {
        base.Select(request);
        core.Select(request);
    }

    public override void UnSelect(KeltoSelectInformation request, bool force)
    {
        // The base gets only what the core declines, and then with false, whatever force was.
        if (!core.UnSelect(request, force))
        {
            base.UnSelect(request, false);
        }
    }
}
