/*
 * Runs the older acupuncture view from its opening to its end. When an acupuncture scene begins,
 * LoadPanels loads the column and the bar for the window's form, removes any former panels, binds
 * the buttons and sets up the model and the taps. A menu that is not null marks the controller as
 * active, which instance, FrameTick and ExitPEWA rely on. When the window turns, the same loading
 * runs again, but PutAside first records what is shown and chosen and gives it back on the new
 * panels. ExitPEWA undoes the registrations and clears the shared fields.
 */
using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Meridians and acupoints in the older view. It comes with acupuncture content, brings its own panels in place of the
/// main canvas, and goes with the view.
/// </summary>
public sealed partial class PEWACtrl : Component
{
    /// <summary>
    /// Controller and filter are registered and removed under this one key, so both sides must use
    /// the same text.
    /// </summary>
    private const string ClickHandler = "PewaClickModel";
    /// <summary>
    /// For this content InstantiateModel shows the first meridian at once, and ResetRmData restores
    /// the chosen point instead of turning the buttons black.
    /// </summary>
    private const string OnlyMeridian = "QX103";

    /// <summary>The newest line that the buttons can choose.</summary>
    private const int LastLine = 23;

    /// <summary>
    /// Both panels are set together in LoadPanels and cleared together in ExitPEWA.
    /// </summary>
    private SceneObject? menu;
    private SceneObject? bar;

    /// <summary>The form of the panels.</summary>
    private bool isWide;
    /// <summary>
    /// ResetRmData hands this name to ShowJLWithName after each reset.
    /// </summary>
    private string tempLineName = "";

    /// <summary>The controller while acupuncture content is shown.</summary>
    public static PEWACtrl? instance => ScenePlaced.FindQuietly<PEWACtrl>() is { menu: not null } shown ? shown : null;

    /// <summary>
    /// Needs a menu, so it must not be read before LoadPanels has set one or after ExitPEWA. The
    /// component is added on the first read.
    /// </summary>
    public PEWAUICtrl PEWAUI => menu!.GetOrAdd<PEWAUICtrl>();

    public ACUData? acuData { get; private set; }

    private static string NounNo => PublicData.instance.kevrNoun?.nounNo ?? "";

    /// <summary>One meridian or region: a list of points in place of the meridians.</summary>
    private static bool HasPointList => NounNo.Contains("ACUBW") || NounNo.Contains("AA0100") || NounNo.Contains("ACUTDX");

    /// <summary>Builds everything anew.</summary>
    public void ResetRm()
    {
        ResetRmData();
        InstantiateModel();
    }

    public void InstantiateModel()
    {
        InitAcuData();
        PEWAUI.SetShown(!HasPointList);
        // "ACUBW001" also contains "ACUBW", so it has to be tested before the general case, which
        // would otherwise take it.
        if (NounNo == "ACUBW001")
        {
            ACUQiuMenuListController.Instance.GetSubModelList();
        }
        else if (HasPointList)
        {
            ACUQiuMenuListController.Instance.ShowPanel();
        }

        EventExeQueue<System.Numerics.Vector3, object?> taps = EventController.Instance.oneClickEventQueue;
        // The Reset button runs this method again on the same panels, so the old registration is
        // taken off first; otherwise one tap could be handled twice.
        taps.removeController(ClickHandler, PewaClickModel);
        taps.removeFilter(ClickHandler);
        taps.addController(ClickHandler, PewaClickModel, WINDOWS_MODE.IN_MODEL_WIN);
        taps.addFilter(ClickHandler);
        InitRMList();
        // This empties the line name and hides the tools, so the choices made on opening come
        // after it.
        ForgetPoints();
        if (PEWAUI.jlRightMenuList is [var first, ..] && NounNo == OnlyMeridian)
        {
            first.Show();
        }
        else if (HasPointList)
        {
            PEWAUI.jlRightMenuList.FirstOrDefault()?.ClickControllBtn();
        }
    }

    /// <summary>All as at the beginning; a meridian that was asked for by name stays.</summary>
    public void ResetRmData()
    {
        // With a point list or the single meridian the buttons keep their state and only the
        // point's look is restored; otherwise each button is turned black.
        if (HasPointList || NounNo == OnlyMeridian)
        {
            CancelSelectAcu();
        }
        else
        {
            PEWAUI.jlRightMenuList.ForEach(button => button.SetBlack());
        }

        // The lit marks are restored here because ForgetPoints drops the references to them.
        oldGDFCFObj.Alive()?.Get<ModelBtoHigh>()?.BecomeNormal();
        oldBJDObj.Alive()?.Get<ModelBtoHigh>()?.BecomeNormal();
        ForgetPoints();
        // Switching off the marks refreshes the bar, but point and line are already forgotten, so
        // no old message is sent again.
        ReSetLM();
        ShowJLWithName(tempLineName);
        TouchController.instance.ResetObject();
        Kelto_DirFiles.ReleaseInvoke();
    }

    /// <summary>
    /// ShowGDFCF and ShowGDBJ flip their state, so each is called only while it is on; an unchecked
    /// call would switch the marks on.
    /// </summary>
    public void ReSetLM()
    {
        if (isShowGDFCF)
        {
            ShowGDFCF();
        }

        if (isShowBJD)
        {
            ShowGDBJ();
        }

        isShowNeibu = false;
    }

    public void ExitPEWA()
    {
        // The scene's end, the frame check and a new loading can each call this, so a call without
        // panels does nothing.
        if (menu is null)
        {
            return;
        }

        EventController.Instance.oneClickEventQueue.removeFilter(ClickHandler);
        EventController.Instance.oneClickEventQueue.removeController(ClickHandler, PewaClickModel);
        ACUQiuMenuListController.Instance.HidePanel();
        JLSearchControler.Instance.HideJlSearchPanel();
        // This must precede the clearing of menu, through which the tools are hidden.
        ForgetPoints();
        menu.Alive()?.Destroy();
        bar.Alive()?.Destroy();
        (menu, bar, acuData) = (null, null, null);
        lawer.Clear();
    }

    protected override void Created()
    {
        SceneManagement.instance.OnInitSubmodel += Begin;
        SceneManagement.instance.Older.OldSceneExits += End;
    }

    protected override void Destroyed()
    {
        // On shutdown the scene manager may be gone already, so it is looked up quietly and the
        // handlers are taken off only if it is still there.
        if (ScenePlaced.FindQuietly<SceneManagement>() is { } stack)
        {
            stack.OnInitSubmodel -= Begin;
            stack.Older.OldSceneExits -= End;
        }
    }

    protected override void FrameTick()
    {
        // Closes the panels when the older view has shut without the exit event having done it.
        if (menu is not null && !OlderView.Current.IsOpen)
        {
            ExitPEWA();
        }
        else if (menu is not null && isWide != UIManager.IsHorizontal && !World.Input.IsAnythingHeld)
        {
            // A turn waits until no input is held. LoadPanels stores the new form in isWide before
            // its first wait, which ends this condition.
            Run(LoadPanels(isTurning: true));
        }
    }

    private void End(string nextType) => ExitPEWA();

    private void Begin(string sceneType, Action done)
    {
        // Other scene types are ignored, so no panels are loaded for them.
        if (sceneType is "ACU" or "ACU_PLUS" or "ACU_LITE")
        {
            Run(LoadPanels(isTurning: false));
        }
    }

    /// <param name="isTurning">The window has got another form; all that is shown and chosen stays.</param>
    private IEnumerator LoadPanels(bool isTurning)
    {
        kevr_noun? content = PublicData.instance.kevrNoun;
        // The local copy keeps the form of this run, while a later run may change the field. If a
        // run starts wide and the window turns before its panels have come, isWide becomes false,
        // isForWide stays true, and this run is recognised as outdated.
        bool isForWide = isWide = UIManager.IsHorizontal;
        string form = isForWide ? "H" : "V";
        AssetLoad column = Catalogue.Current.Create("OlderPEWA" + form);
        yield return column;
        AssetLoad below = Catalogue.Current.Create("OlderPEWABottom" + form);
        yield return below;
        // The view, the content or the form may have changed during the two waits, or a panel may
        // have failed to load. The panels just made are then destroyed, and those in use stay
        // untouched.
        if (!OlderView.Current.IsOpen || content != PublicData.instance.kevrNoun || isForWide != isWide || column.Instance is null || below.Instance is null)
        {
            column.Instance?.Destroy();
            below.Instance?.Destroy();
            yield break;
        }

        // The old panels must be read before ExitPEWA destroys them and clears the choice. Without
        // old panels there is nothing to bring back, and the view starts afresh.
        Action? goOn = isTurning && menu is not null ? PutAside() : null;
        ExitPEWA();
        (menu, bar) = (column.Instance, below.Instance);
        SceneManagement.instance.SetMainCanvasActive(false);
        menu.Add<BehindPages>();
        bar.Add<BehindPages>();
        bar.Add<PEWABottomManager>();
        // Only the upright form has a bar below the list, so only there the list must be kept from
        // running into it.
        if (!isForWide)
        {
            PEWAUI.rightMenuParent.Add<AboveBar>();
        }

        BindMenu(menu);
        if (goOn is null)
        {
            ResetRm();
        }
        else
        {
            // The reset is left out here, since PutAside has already cleaned up; goOn needs the
            // new buttons and model data, so it comes last.
            InstantiateModel();
            goOn();
        }
    }

    /// <returns>Brings back what was shown and chosen, once other panels stand.</returns>
    private Action PutAside()
    {
        // Line names are stored instead of buttons, because the buttons are destroyed with their
        // panel.
        HashSet<string> shown = [.. PEWAUI.jlRightMenuList.Where(static button => button.currentState != JLState.Black).Select(static button => button.lineName)];
        (string? line, string? point) = (oldSelectJm?.lineName, thisacuT.Alive()?.Name);
        // isWide already holds the new form at this point, so the search panel that was open
        // belongs to the opposite one.
        bool isSearching = UIManager.GetModule(UIManager.ModuleNameOf<JLSearchPanel>(!isWide)) is { isView: true };
        (bool IsOn, Action Switch)[] tools =
            [(isShowNeibu, ShowNeiBu), (isShowGDFCF, ShowGDFCF), (isShowBJD, ShowGDBJ), (isSearching, JLSearchControler.Instance.ShowJlSearchPanel)];
        PEWAUI.jlRightMenuList.ForEach(static button => button.SetBlack());
        // The tool states are copied before this switches them off. A measure that was on is
        // stored as true and turned off here, so the later call flips it on again.
        ReSetLM();
        return () =>
        {
            foreach (JLRightMenuUICtrl button in PEWAUI.jlRightMenuList.Where(button => shown.Contains(button.lineName)))
            {
                button.Show();
                // The button is clicked only if it is not the selected one already.
                if (button.lineName == line && button != oldSelectJm)
                {
                    button.ClickControllBtn();
                }
            }

            // The point is looked up anew by name and chosen after the lines, so its message
            // reaches the bar after theirs.
            if (point is not null && Spheres([point]).FirstOrDefault() is { } sphere)
            {
                ClickQiuModel(sphere);
            }

            foreach ((_, Action open) in tools.Where(static tool => tool.IsOn))
            {
                open();
            }
        };
    }

    private void BindMenu(SceneObject panel)
    {
        panel.Find("Top/Name")?.Get<CanvasText>()?.Text = PublicData.instance.kevrNoun?.nounName ?? "";
        panel.OnClick("Top/Back", GoBack);
        // The back key leads to GoBack as long as the panel exists; the condition ends with the
        // panel.
        OlderView.Current.TakeBackKeyWhile(nameof(PEWACtrl), () => menu.Alive() is not null, GoBack);
        panel.OnClick("Group/FirstPage", PEWAUI.ClickHome);
        panel.OnClick("Tools/Search", JLSearchControler.Instance.ShowJlSearchPanel);
        panel.OnClick("Tools/GDFC", ShowGDFCF);
        panel.OnClick("Tools/BJD", ShowGDBJ);
        panel.OnClick("Tools/NeiBu", ShowNeiBu);
        panel.OnClick("Tools/JR", PEWAUI.ShowJR);
        panel.OnClick("Tools/ZheDangYinCang", ZheDangYinCangBtn);
        panel.OnClick("Tools/Reset", ResetRm);
    }

    /// <summary>Out of what the bar shows, then home.</summary>
    private void GoBack()
    {
        if (PEWABottomManager.Instance is { IsBottomInfoPanelShow: true } shown)
        {
            shown.clickBack();
        }
        else
        {
            PEWAUI.ClickHome();
        }
    }

    /// <summary>Shows that a tool of the panel is on.</summary>
    internal void MarkTool(string name, bool isOn) => OlderCanvas.Mark(menu?.Find("Tools/" + name)?.Get<CanvasButton>(), isOn);

    internal void ShowTool(string name, bool isShown) => menu?.Find("Tools/" + name)?.IsOn = isShown;

    private void InitAcuData()
    {
        // The data is looked up once, among switched-off objects too, and kept until ExitPEWA.
        // HideAll runs each time, even when the data was kept.
        acuData ??= LoadTemplate.instance.modelParent.Alive()?.AllBelow<ACUData>(alsoOff: true).FirstOrDefault();
        if (acuData is { } data)
        {
            HideAll(data);
        }
    }
}
