using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The views of the search page, one at a time.</summary>
public enum SubViewType
{
    DefaultView,
    AssociationView,
    ResultView,
    Empty,
}

/// <summary>Decides what the search page shows for what is typed and tapped.</summary>
public sealed partial class SearchSceneFunction(BaseKeltoScene scene, SearchType type)
    : PageFunction(scene, "SearchPackage", "MainCom", FunctionID.SearchPage)
{
    private static readonly TimeSpan LongWait = TimeSpan.FromSeconds(0.3);

    public override string PackageName { get; set; } = SearchTab.PackageName;

    public string SearchContent { get; set; } = "";

    public string searchKey { get; private set; } = "";

    public SearchType currentSearchType { get; } = type;

    /// <summary>The content that the calling view shows; its parts are found too.</summary>
    public string currentModelView { get; set; } = "";

    private UiComponent Bar => (UiComponent)Page.GetChild("nav")!;

    private UiInput Field => (UiInput)((UiComponent)Bar.GetChild("inputView")!).GetChild("input")!;

    private DefaultView Beginning => (DefaultView)Page.GetChild("DefaultView")!;

    private AssociationView Words => (AssociationView)Page.GetChild("AssociationView")!;

    private ResultView Results => (ResultView)Page.GetChild("ResultView")!;

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        BindBar();
        Beginning.PreSearch = SearchAgain;
        Words.ClickAssociationItem = ShowWord;
        if (((UiComponent)Page.GetChild("empty")!).GetChild("feedback") is { } feedback)
        {
            feedback.OnClick.Set(() => EngineMessageManager.SendMessageToRn(SceneInnerMessage.Feedback, searchKey));
        }

        BannerController(false);
        Beginning.InstanceData(currentSearchType);
        kelto_log.kelto_write_log("初始化页面");
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, false, 0, LOAD_STATE.NULL, false, "");
        if (SearchContent.Length > 0)
        {
            Field.Text = searchKey = SearchContent;
            Guard.Follow(this, StartAssociation());
        }

        Field.TakesEscape = false; // leaves the page, which is for typing alone
        Field.RequestFocus();
    }

    public void updateSubView(SubViewType view)
    {
        Page.SetControllerIndex("currentView", (int)view);
        Bar.GetChild("search")!.IsVisible = view != SubViewType.ResultView;
        if (view == SubViewType.DefaultView)
        {
            Beginning.InstanceData(currentSearchType);
        }
    }

    /// <summary>The remark that a word found nothing itself.</summary>
    public void BannerController(bool isShow)
    {
        Page.SetControllerIndex("Banner", isShow ? 0 : 1);
        if (isShow && ((UiComponent)Page.GetChild("n15")!).GetChild("n2") is { } remark)
        {
            remark.Text = string.Format(CultureInfo.CurrentCulture, MultiLanguageSystem.Instance.GetTxtContent(98), searchKey);
        }
    }

    /// <summary>Proposes words for what is typed. An answer that comes after more was typed is dropped.</summary>
    public async Task StartAssociation()
    {
        string key = searchKey;
        if (key.Length == 0)
        {
            updateSubView(SubViewType.DefaultView);
            return;
        }

        Task<SearchWords> asked = FindWords(key);
        if (await Task.WhenAny(asked, Task.Delay(LongWait)) != asked && IsStill(key))
        {
            Words.SearchKeyByBtn([], key); // those for the letters before would mislead
            updateSubView(SubViewType.AssociationView);
        }

        SearchWords found = await asked;
        if (!IsStill(key))
        {
            return;
        }

        BannerController(found.Status == 1);
        Words.SearchKeyByBtn(found.Words, key);
        updateSubView(found.Words.Count > 0 ? SubViewType.AssociationView : SubViewType.Empty);
    }

    private bool IsStill(string key) => key == searchKey && !Page.IsDisposed;

    private void BindBar()
    {
        Field.Prompt = MultiLanguageSystem.Instance.GetTxtContent(currentSearchType switch
        {
            SearchType.Model => 93,
            SearchType.Acu => 92,
            _ => 94,
        });
        Field.OnChanged.Set(() =>
        {
            searchKey = (Field.Text ?? "").Trim();
            BannerController(false);
            Guard.Follow(this, StartAssociation());
        });
        Field.OnFocusIn.Set(() => EngineMessageManager.SendMessageToRn(SceneInnerMessage.OpenEngineSearchInput, ""));
        Field.OnFocusOut.Set(() =>
        {
            if (GetScene().isRuning() && EngineMessageManager.Instance is not null) // the program may be ending
            {
                EngineMessageManager.SendMessageToRn(SceneInnerMessage.EngineSearchInputFocusOut, "");
            }
        });
        Field.OnSubmit.Set(() => Guard.Follow(this, Search()));
        Bar.GetChild("search")!.OnClick.Set(() => Guard.Follow(this, Search()));
        Bar.GetChild("cancel")!.OnClick.Set(Leave);
    }

    /// <summary>Back to what lies below; a search that was opened alone goes home.</summary>
    private void Leave()
    {
        SceneManagement stack = SceneManagement.instance;
        if (stack.isNullScene(stack.getPreScene()))
        {
            SendMessageInScene(FunctionID.ExitSceneFunction, SceneMessageCMD.ExitCurrentState, null);
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.QuitSearch, "");
        }
        else
        {
            stack.RemoveScene();
            EngineMessageManager.SendMessageToRn("closeEngineSearch");
        }
    }
}
