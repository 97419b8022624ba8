using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Three steps: choose the file, settle what it lacks, place what is new. Each is a page; the content of a new model is
/// chosen on a fourth one.
/// </summary>
public sealed partial class FBXToolTest(BaseKeltoScene scene, FunctionID fid) : BaseSceneFunction(scene, fid, true)
{
    private const string Package = "FBXToExcel";
    private const float DoubleTapSeconds = 0.4f;

    private readonly Dictionary<UiComponent, UIGcomponentAgent> pages = [];
    private UiComponent SelectFilePanel = null!;
    private UiComponent DelectModelPanel = null!;
    private UiComponent AddModelPanel = null!;
    private UiComponent WindowsPanel = null!;
    private UiComponent step = null!;
    private string fbxname = "";
    private bool isBusy;
    private double shownSince;

    /// <summary>What this use of the tool will do.</summary>
    public List<FbxToolModelOperaItem> OperaList { get; } = [];

    /// <summary>The models that only the file has.</summary>
    public List<FbxToolModelOperaItem> AddModelNameItemList { get; } = [];

    /// <summary>The steps have their buttons at one place: the second tap of a double one was meant for the step before.</summary>
    private bool IsTooSoon => World.Current.Clock.GameTime - shownSince < DoubleTapSeconds;

    public override void UiInstance(bool isHorizontal)
    {
        SelectFilePanel = MakePage("SelectCom", GoBack);
        DelectModelPanel = MakePage("DelModelListCom", GoBack);
        AddModelPanel = MakePage("AddModelListCom", GoBack);
        WindowsPanel = MakePage("弹窗", CloseWindow);
        BindFileStep();
        DelectModelPanel.On("n21", DelectSureOnClice);
        AddModelPanel.On("n26", ResetView);
        AddModelPanel.On("n25", () => Once(FinishOnclick));
        BindWindow();
        step = SelectFilePanel;
        pages[step].Active = true;
    }

    /// <summary>The scene shows or hides its pages: only the step of now is ever seen.</summary>
    public override void UiDisplay(bool visible)
    {
        foreach (UIGcomponentAgent agent in pages.Values)
        {
            agent.Hide();
        }

        if (visible)
        {
            pages[step].Show();
        }
    }

    private UiComponent MakePage(string component, Action back)
    {
        UIGcomponentAgent agent = PortraitPage.Create(this, Package, component);
        UiComponent page = agent.TargetPanel;
        agent.Active = false;
        pages[page] = agent;
        (page.GetChild("nav") as UiComponent)?.On("back", back);
        return page;
    }

    private void ShowOnly(UiComponent page)
    {
        step = page;
        shownSince = World.Current.Clock.GameTime;
        UiDisplay(true);
    }

    private void Once(Func<Task> work)
    {
        if (!isBusy && !IsTooSoon)
        {
            Guard.Follow(this, Alone(work));
        }
    }

    private async Task Alone(Func<Task> work)
    {
        isBusy = true;
        try
        {
            await work();
        }
        finally
        {
            isBusy = false;
        }
    }

    /// <summary>What was written is no longer to be done.</summary>
    private async Task FinishOnclick()
    {
        kelto_log.kelto_write_log("结束操作");
        string fault = await UpdateDataTools.UpdateFbxToolRelationData(fbxname, OperaList);
        if (fault.Length > 0)
        {
            HttpTool.ToastMsg(fault);
            return;
        }

        OperaList.Clear();
        AddModelNameItemList.Clear();
        HttpTool.ToastMsg("已保存");
        PortraitPage.Leave(this);
    }

    private static string TextIn(UiComponent page, string field) =>
        (page.GetChild(field) as UiComponent)?.GetChild("input")?.Text ?? "";
}
