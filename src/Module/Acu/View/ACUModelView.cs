/*
 * Joins the general anatomy view to an AcuViewCore, which holds the acupoint state and the line
 * manager. Loading, reset and selection run the base class first and the core second, so the core
 * acts on what the base has already done. Messages and deselection go the other way: the core is
 * asked first and can keep the base out. Many other members just hand a call or a value through to
 * the core.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The view of meridians and acupoints on the body; what it does beside its parts stands in its core.</summary>
public class ACUModelView : AnatomyModelView, IAcupointQuestions
{
    /// <summary>
    /// Set only after the base constructor has run, so the overrides that use it can't work before
    /// then.
    /// </summary>
    private readonly AcuViewCore core;

    /// <summary>
    /// The core makes its line manager through this factory. The manager's constructor reads
    /// JlBuweiList from the core at once, so that list must be there before the factory is called.
    /// </summary>
    public ACUModelView(ViewDescription view)
        : base(view) => core = new AcuViewCore(this, view.Scene is AcuExamScene, core => new ACULineManager(core));

    /// <summary>
    /// Packs its arguments into a description and goes through the constructor above, as the one
    /// for marks does, so the core is set up in a single place.
    /// </summary>
    public ACUModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation, int x = 0, int y = 0, int width = 0, int height = 0,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : this(new ViewDescription(
            scene, id, new NounContent(noun), screenLocation, x, y, width, height, additionalEmergencyList, additionalHideModelList))
    {
    }

    /// <summary>A saved mark.</summary>
    public ACUModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 screenLocation, PPTRkeyMode mode,
        int x = 0, int y = 0, int width = 0, int height = 0)
        : this(new ViewDescription(scene, id, new MarkContent(mark, mode), screenLocation, x, y, width, height))
    {
    }

    public ACUData? acuData => core.acuData;

    /// <summary>Only papers of the exercises are asked here.</summary>
    public PaperList? Paper => ExamDefined.GetInstance().CurrentPaperList;

    public SceneObject? CurrenLoadTemplateSet => core.CurrenLoadTemplateSet;

    public EventRecord? record => core.record;

    public GDFCManager? GDManager => core.GDManager;

    public JLBJDManager? BJDManager => core.BJDManager;

    /// <summary>What an automatic cut along a needle goes through.</summary>
    public List<string> CutModelList { get; } = [];

    /// <summary>Shows the body's anatomy rather than its points.</summary>
    public bool AnatomyFlag
    {
        // While this is true, calls to show or end the inner course return without changing
        // anything.
        get => core.AnatomyFlag;
        set => core.AnatomyFlag = value;
    }

    public ACULineManager LineManager => core.LineManager;

    public KeltoAcuNounDefinition? AcuNoun => core.AcuNoun;

    public List<KeltoAcuJlBuweiDefinition> JlBuweiList => core.JlBuweiList;

    /// <summary>A chosen point is looked at alone.</summary>
    internal override IEnumerable<(Vector3 Place, float Reach)> NamesBeside(Camera camera) => core.LineManager.CurrentSelectPointName.Length > 0 ? []
        : core.CurrenLoadTemplateSet.Alive()?.AllBelow<FacingPlates>().SelectMany(plates => plates.Names(camera)) ?? [];

    /// <summary>
    /// Names the parent object of the acupoint whose needle went in. Choosing a point compares it
    /// with that point's parent, so choosing the same acupoint again doesn't draw the needle out.
    /// </summary>
    public string CurrentCutPointName => core.CurrentCutPointName;

    /// <summary>
    /// Set when a needle slides in and cleared when it is drawn out; in between, points leave their
    /// needles on when they are shown or hidden.
    /// </summary>
    public bool isCut => core.isCut;

    public IReadOnlyList<string> OrganList => core.OrganList;

    public bool IsShowOrgan => core.IsShowOrgan;

    public List<string> CurShowJpModelList => core.CurShowJpModelList;

    /// <summary>
    /// Searches the template's spheres by exact object name, so a "(Clone)" in it counts, unlike in
    /// ACUPointDic. Gives null as long as no template data is there.
    /// </summary>
    public SceneObject? Ask(string name) => LineManager.GetAcuQiu(name);

    public bool IsAnatoyMode() => core.AnatomyFlag;

    public ACUMenuType GetMenuType() => core.GetMenuType();

    public void HideAllAcuQiu() => core.HideAllAcuQiu();

    /// <summary>A measure or a landmark, whether it shows or not.</summary>
    public SceneObject? FindMark(string name) =>
        core.acuData is { } data ? data.acuGDFCF.Concat(data.acuBJD).FirstOrDefault(mark => mark.Name == name) : null;

    public void ShowGDFCF(bool visible) => core.ShowGDFCF(visible);

    public void ShowGDBJ(bool visible) => core.ShowGDBJ(visible);

    public void SetClickBJFCEnable(bool active) => core.SetClickBJFCEnable(active);

    /// <summary>
    /// Has an effect only with a chosen meridian and outside anatomy mode.
    /// </summary>
    public void ShowNeiBuXunXing(bool visible) => core.LineManager.ShowNeiBuXunXing(visible);

    public void UpdateACURightMenu() => core.UpdateACURightMenu();

    public void UpdateACULeftMenu() => core.UpdateACULeftMenu();

    public void ChangeToAnatomyState() => core.ChangeToAnatomyState();

    public void ChangeToACUState() => core.ChangeToACUState();

    public void AcuFirstInitModelState() => core.AcuFirstInitModelState();

    public override void LoadAssetAfter(SceneObject? root)
    {
        base.LoadAssetAfter(root);
        core.LoadAssetAfter(root);
    }

    public override void HalfPostProcess()
    {
        base.HalfPostProcess();
        core.HalfPostProcess();
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        UpdateDisplayModelsListInformation();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // A message that the core takes ends here: neither the base class nor the core's
        // ReceiveMessage sees it, and it can't cause a reset.
        if (core.Takes(cmd, para))
        {
            return;
        }

        base.ReceiveMessage(source, cmd, para);
        core.ReceiveMessage(source, cmd, para);
        // Comes last, so both have handled the message before their state is cleared.
        if (cmd == SceneMessageCMD.Reset)
        {
            Reset();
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
        // True from the core means that the deselection is done. Otherwise the base class takes
        // over, always unforced, whatever the caller passed; only the core sees the real value of
        // force.
        if (!core.UnSelect(request, force))
        {
            base.UnSelect(request, false);
        }
    }
}
