/*
 * Builds the page of one structure and fills it from a StudyModelDetailData. UiInstance creates
 * the panel and UiInstanceAfter wires the back button and the sheet; only then can InitData fill
 * the lists. RefreshUI empties the page, and a subclass overrides it to look up data and call
 * InitData. The data object last shown is kept, so that when the page is rebuilt in another form
 * PrepareNewForm can fill it again. Clicks on films and entries end in virtual methods that do
 * little or nothing here.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The page of one structure. What its buttons do is up to the class below.</summary>
public abstract class BaseStudyModelDetailFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    private StudyModelDetailData? shown;
    /// <summary>
    /// Stays set after the sheet is closed, so whether it is open must be read from PopupPageCtrl.
    /// </summary>
    private PopupPageButtonData? openSheet;

    protected UIGcomponentAgent? CurrentGcomponent { get; private set; }

    protected ModelInfoView? modelInfoView { get; private set; }

    /// <summary>
    /// Needs UiInstance to have run; before that the agent is null and this throws.
    /// </summary>
    private UiComponent Page => CurrentGcomponent!.TargetPanel;

    private UiList MainViewList => (UiList)Page.GetChild("MainViewList")!;

    /// <summary>A wide window has names and text beside the lists.</summary>
    private UiList Head => Page.GetChild("HeadList") as UiList ?? MainViewList;

    private PopupPageView Popup => (PopupPageView)Page.GetChild("PopupPageView")!;

    private UiComponent TitleBackView => (UiComponent)Page.GetChild("TitleBackView")!;

    public override void UiInstance(bool isHorizontal) => CurrentGcomponent = UiManager.CreateGcomponentAgent(
        this, "LeftDetailMenu", isHorizontal ? "StudyMainH" : "StudyMainV", EventActive, UIDisplayArea.Center, 30, AnchorPoint.Null);

    /// <summary>
    /// Hiding the sheet goes through the virtual method, so a subclass's override already runs
    /// here, before any data has been shown.
    /// </summary>
    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        TitleBackView.GetChild("back")!.OnClick.Set(Back);
        Popup.OnPopupPageViewClose = () => SetPopupPageViewUiState(false);
        Popup.OnTitleImageItemClick = OnTitleImageItemClick;
        SetPopupPageViewUiState(false);
    }

    /// <summary>The same entry stands at the top, below the same sheet. What is unfolded or read aloud stands in the data.</summary>
    public override Action? PrepareNewForm()
    {
        float way = MainViewList.ScrollPane?.PosY ?? 0;
        // The first entry whose lower edge lies below the scroll position, that is, the one at the
        // top of the visible part.
        UiObject? top = MainViewList.Children.FirstOrDefault(entry => entry.Y + entry.Height > way);
        PopupPageButtonData? sheet = Page.GetController("PopupPageCtrl")!.SelectedPage == "show" ? openSheet : null;
        return () =>
        {
            // Nothing was shown yet, so the new form stays empty as well.
            if (shown is null)
            {
                return;
            }

            // InitData scrolls to the top, so the position can be restored only after it.
            InitData(shown);
            if (way > 0 && MainViewList.Children.FirstOrDefault(entry => Equals(entry.GetType(), top?.GetType())) is { } same)
            {
                // Keeps the distance scrolled into the entry. With the old entry at 400, a
                // position of 450 and the new entry at 300, the list goes to 300 + 450 - 400 =
                // 350.
                MainViewList.ScrollPane?.PosY = same.Y + way - top!.Y;
            }

            if (sheet is not null)
            {
                OnPopupItemClick(sheet);
            }
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    /// <summary>
    /// Without a HeadList, Head is the main list itself, which is then just cleared twice. The view
    /// is forgotten first because it goes back to the pool.
    /// </summary>
    public virtual void RefreshUI()
    {
        modelInfoView = null;
        Head.RemoveChildrenToPool();
        MainViewList.RemoveChildrenToPool();
    }

    public virtual void Back() => modelInfoView?.ForceStopPlayAudio();

    public virtual void SoloOnSoloClick(ModelInfoData info) => Log.Info("Enter solo scene");

    public virtual void OnTitleImageItemClick(ImageBtnData button)
    {
    }

    public virtual void SetPopupPageViewUiState(bool isShow) =>
        Page.GetController("PopupPageCtrl")!.SelectedPage = isShow ? "show" : "hide";

    /// <summary>Fills the page from the top; what a structure lacks is left out.</summary>
    public void InitData(StudyModelDetailData page)
    {
        // Kept by reference: the views write their folded and reading state into this object, and
        // PrepareNewForm shows it again.
        shown = page;
        TitleBackView.GetChild("title")!.Text = page.Title;
        modelInfoView = Add<ModelInfoView>(Head, "ezag9q", "chx67q");
        modelInfoView.OnSoloOnSoloClick = SoloOnSoloClick;
        // An empty info stands in for a missing one, so modelInfoView is set after each InitData.
        modelInfoView.InitData(page.ModelInfoData ?? new ModelInfoData());
        if (page.CollapsibleList is { Count: > 0 } films)
        {
            Add<CollapsibleListView>(MainViewList, "ezag9g", "chx67s").InitData(films, OnTitleImageItemClick);
        }

        if (page.SceneEntryList is { Count: > 0 } entries)
        {
            Add<SceneEntryListView>(MainViewList, "gmay9x", "t7x583").InitData(entries, OnTitleImageItemClick);
        }

        if (page.PopupPageList is { List.Count: > 0 } more)
        {
            Add<PopupPageListView>(MainViewList, "gmay9z", "t7x584").InitData(more, OnPopupItemClick);
        }

        MainViewList.ScrollPane?.ScrollTop();
        CurrentGcomponent!.ChangeColor();
    }

    /// <summary>
    /// Each view has one resource for wide and one for narrow windows. The cast holds only if the
    /// resource is bound to T by its CustomGComponent attributes.
    /// </summary>
    private static T Add<T>(UiList list, string wide, string narrow)
        where T : UiComponent => (T)list.AddItemFromPool("ui://jelx89x3" + (UIManager.IsHorizontal ? wide : narrow))!;

    private void OnPopupItemClick(PopupPageButtonData page)
    {
        openSheet = page;
        SetPopupPageViewUiState(true);
        Popup.InitData(page);
    }
}
