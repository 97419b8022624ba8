/*
 * Takes a content number or row through the whole change of view. ChangeView ends the old scene,
 * clears the older modes, stores the request with its flags and starts LoadView. That waits for
 * the canvas and asks for the models, whose callback InitSubmodel opens the view, builds the menus
 * and tells the controllers. As loading takes time, viewOnItsWay is compared after each wait, so a
 * request that was overtaken stops before it sets anything up. The flags are kept in properties
 * because InitSubmodel reads them only after loading.
 */
using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Switches the older framework to another content: loads its models, then sets up canvas, menu and figure.</summary>
public sealed partial class OlderScenes
{
    /// <summary>
    /// The key under which the finger controller is added in InitBuWeiLayerMenu and removed in
    /// CloseMenus.
    /// </summary>
    private const string CloseMenu = "CancelRightMenuAnim";

    /// <summary>The request of now; one that another has overtaken ends unseen.</summary>
    private kevr_noun? viewOnItsWay;

    /// <summary>
    /// This flag and those below belong to the latest request; each ChangeView overwrites them
    /// before its loading starts.
    /// </summary>
    public bool isSetCameraInChangeView { get; private set; } = true;

    /// <summary>The small figure.</summary>
    public bool isNeedXiaoRenInChangeView { get; private set; } = true;

    public bool isNeedRightMenuInChangeView { get; private set; } = true;

    public bool isNeedLeftMenuInChangeView { get; private set; } = true;

    public bool isNeedShotInChangeView { get; private set; } = true;

    /// <summary>Shows content by its number with all that belongs to it.</summary>
    public void ChangeView(string noun, Action? afterLoaded = null) =>
        ChangeView(noun, true, true, true, true, true, false, afterLoaded);

    /// <summary>
    /// Looks up the row, ends the old scene and sets the new scene type before it goes on to the
    /// overload with a row.
    /// </summary>
    public void ChangeView(
        string noun, bool isSetCamera, bool isNeedXiaoRen, bool isNeedRightMenu, bool isNeedLeftMenu, bool isNeedShot,
        bool isNeedBookMark, Action? afterLoaded)
    {
        stack.enterState(SceneState.Working);
        CopyAssets.IsLoadModelDone = false;
        // For an unknown number the lookup logs an error and gives null, so no loading starts and
        // afterLoaded isn't called.
        if (OldSceneExitAndSetNewSceneType(noun) is { } row)
        {
            ChangeView(row, isSetCamera, isNeedXiaoRen, isNeedRightMenu, isNeedLeftMenu, isNeedShot, isNeedBookMark, afterLoaded);
        }
    }

    /// <summary>
    /// Neither ends the old scene nor sets the scene type; the overload with a number does both
    /// before it calls this one.
    /// </summary>
    public void ChangeView(
        kevr_noun row, bool isSetCamera, bool isNeedXiaoRen, bool isNeedRightMenu, bool isNeedLeftMenu, bool isNeedShot,
        bool isNeedBookMark, Action? afterLoaded)
    {
        ModelControll.instance?.ClearCutModelList();
        ResetOlderModes();
        // From here an earlier request no longer matches. If B is asked for while A loads, A fails
        // IsAwaited at its next check and B goes on.
        PublicData.instance.kevrNoun = viewOnItsWay = row;
        (isSetCameraInChangeView, isNeedXiaoRenInChangeView) = (isSetCamera, isNeedXiaoRen);
        (isNeedRightMenuInChangeView, isNeedLeftMenuInChangeView) = (isNeedRightMenu, isNeedLeftMenu);
        isNeedShotInChangeView = isNeedShot;
        // Comes last, since the coroutine and its callback rely on the request and flags stored
        // above.
        stack.Run(LoadView(row, afterLoaded));
    }

    /// <summary>The start and stop points of muscles end; their controller listens.</summary>
    public void Unload() => OldSceneExits?.Invoke("NULL");

    /// <summary>Another view, or none: no mode, selection or toggle of this one may outlive it.</summary>
    internal void ResetOlderModes()
    {
        // Also called when OlderView closes, so canvas and registry may be missing and are checked
        // for null.
        UIFunction? canvas = UIFunction.instance;
        stack.SystemSceneQueue.FirstOrDefault()?.CloseCompanions();
        ARControll.instance.CloseAR();
        canvas?.EnterOrExitprintingModel(false);
        canvas?.ResetCursorMode();
        // ClearBtnClick is the canvas button's own handler, so it is called only while isMan is
        // on.
        if (canvas is { isMan: true })
        {
            canvas.ClearBtnClick(null);
        }

        RecordManager.instance?.SetRecordManagerActive(true);
        ScenePlaced.FindQuietly<ModelSearch>()?.isSelectLayer = false;
        // What follows is state of the registry, or mirrors it on the canvas, so without a
        // registry nothing is left to reset.
        if (ModelControll.instance is not { } registry)
        {
            return;
        }

        // Multiple mode is closed through the canvas while the selection still stands; the active
        // models and groups are cleared after it.
        if (registry.is_multi_Mode)
        {
            canvas?.OpenMultiChoose(false);
        }

        registry.isHideChoose = false;
        OlderCanvas.Mark(canvas?.Button_QuickHide, false);
        registry.ClearActiveModels();
        registry.mulModelList.Clear();
        registry.orphanList.Clear();
        registry.EndToggles();
    }

    /// <summary>
    /// Null and empty text both give an empty list, and "a,,b" gives "a" and "b".
    /// </summary>
    private static List<string> Names(string? list) =>
        [.. (list ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>The canvas first, so that it never appears after its model.</summary>
    private IEnumerator LoadView(kevr_noun row, Action? afterLoaded)
    {
        yield return OlderCanvas.Current.Load();
        // The wait for the canvas may have let in another request or a page, so nothing is loaded
        // for a row no longer wanted.
        if (!IsAwaited(row))
        {
            yield break;
        }

        // A colon parts two lists: "a,b:c" gives a and b, then c. Without a colon the second entry
        // is null, which Names turns into an empty list.
        string[] lists = row.secondLoad.Split(':');
        LoadTemplate.instance.LoadModelforView(
            row.nounNo, Names(lists[0]), Names(lists.ElementAtOrDefault(1)), () => InitSubmodel(row, afterLoaded), true, -1);
    }

    /// <summary>No other content has been asked for meanwhile, and no page has come over the base.</summary>
    private bool IsAwaited(kevr_noun row) => viewOnItsWay == row && stack.isNullScene(stack.getCurrentScene());

    /// <summary>
    /// Runs as the callback of the model loading and has to ask again whether the row is still
    /// awaited.
    /// </summary>
    private void InitSubmodel(kevr_noun row, Action? afterLoaded)
    {
        if (!IsAwaited(row))
        {
            // The models of an overtaken request may be in already, so they are hidden. Canvas,
            // menus and afterLoaded are left alone.
            ModelControll.instance?.HideAllModel();
            return;
        }

        // Has to come before OlderView.Place, which finds the middle from the parts in the
        // registry's currentModelData.
        ModelControll.instance?.GetCurrentModelData(row.submodelList);
        ModelControll.instance?.InitModelState();
        OlderView.Current.Open(row);
        InitMenus(row);
        if (isSetCameraInChangeView)
        {
            OlderView.Place(row);
        }

        CameraSynchronization.instance?.SynchronousLittleModel();
        CameraSynchronization.instance?.SetLittleMapState(isNeedXiaoRenInChangeView);
        // A detail within a main scene skips this and keeps the canvas as it stands.
        if (CurrentSubScene is null)
        {
            initMainCanvas();
        }

        UIFunction.instance?.SelfClearBtnClick();
        // Both events come before SetUpMainCanvas: a controller may switch the main canvas off in
        // its handler, and HasOwnCanvas reads that.
        OnInitSubmodel?.Invoke(row.sceneType, () => { });
        OnInitMoudleController?.Invoke(row.nounNo, row.sceneType);
        SetUpMainCanvas(row.sceneType);
        UIFunction.instance?.EnterOrExitprintingModel(false);
        // Left out only if the type has its own title and the main canvas is off. "CFD" in its own
        // canvas sends nothing here, "CFD" in the main canvas does, and "MODELS" does in either
        // case.
        if (!typesWithOwnTitle.Contains(row.sceneType) || !HasOwnCanvas)
        {
            SceneManagement.SendEndTitleMsg();
        }

        afterLoaded?.Invoke();
    }

    private void InitMenus(kevr_noun row)
    {
        // False only if four things meet: the Tarv edition, upright, with LayerMenuUseIsOk set and
        // a LayerMenuState other than "0".
        bool isMenuBuilt = InitConfigHandler._currApp != EditionIds.Tarv || UIManager.IsHorizontal || !stack.LayerMenuUseIsOk
            || stack.LayerMenuState == "0";
        // If the menu is needed but not built, state "1" clears it, and with another state it
        // stays as it is.
        if (isNeedRightMenuInChangeView && isMenuBuilt)
        {
            InitBuWeiLayerMenu();
        }
        else if (isNeedRightMenuInChangeView && stack.LayerMenuState == "1")
        {
            RightMenuControll.instance?.ClearRightMenu();
        }

        UIFunction? canvas = UIFunction.instance;
        bool isWholeBody = row.nounNo == "KEVR0001";
        // The whole body keeps its right button even if the request wants no right menu; its left
        // button isn't touched below.
        canvas?.rightMenuButton.Alive()?.IsOn = isWholeBody || (isMenuBuilt && isNeedRightMenuInChangeView);

        if (!isWholeBody)
        {
            canvas?.leftMenuButton.Alive()?.IsOn = isNeedLeftMenuInChangeView;
        }

        SetKevrHideBtnState(!isWholeBody);
    }

    internal static void CloseMenus()
    {
        RightMenuControll.instance?.ClearRightMenu();
        // Removed by its name; the function given here does nothing.
        EventController.Instance.onefingerDownEventQueue.removeController(CloseMenu, static _ => { });
    }

    /// <summary>The systems of the current content; a finger beside them closes what is open.</summary>
    public static void InitBuWeiLayerMenu()
    {
        // Without current content or a menu, nothing is built and no finger controller is added.
        if (PublicData.instance.kevrNoun is { } noun && RightMenuUIcontroll.instance is { } menu)
        {
            RightMenuControll.instance?.InitNewRightMenu(noun.nounNo);
            EventController.Instance.onefingerDownEventQueue.addController(CloseMenu, menu.CancelRightMenuAnim, WINDOWS_MODE.IN_MODEL_WIN);
        }
    }
}
