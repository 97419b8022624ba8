using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The pages and panels of one scene: the only way for its functions to put something on the screen. Each is kept
/// by one handle, in the order of creation, until the scene ends.
/// </summary>
public sealed partial class SceneUIManager
{
    private readonly Dictionary<BaseFunction, FunctionComponentLoadState> FunComponentLoadStates = [];
    private readonly List<string> PackageList = [];

    public SceneUIManager(BaseKeltoScene scene)
    {
        Scene = scene;
        kelto_log.kelto_write_log($"SceneUIManager----{IsHorizontal}---scene name---{scene.SceneNoun}");
        AssetManagerForUIPanel.Init();
        UiRoot.Current.OnSizeChanged.Add(FitPages);
    }

    public BaseKeltoScene Scene { get; }

    /// <summary>The form that the scene's pages have. When the window turns, they follow as soon as nothing is lost by it.</summary>
    public bool IsHorizontal { get; private set; } = UIManager.IsHorizontal;

    /// <summary>Carries the scene's packaged pages.</summary>
    public UiComponent? UIPageRoot { get; private set; }

    /// <summary>Carries the scene's canvas panels.</summary>
    public SceneObject? UIPanelRoot { get; private set; }

    public List<UniversalUIComponent> UniversalUIComponentList { get; } = [];

    public Dictionary<FunctionID, BaseFunction> RecordMenuDic { get; } = [];

    /// <summary>Pages and panels that clearing the screen leaves alone.</summary>
    public List<string> IgnoreHideUiList { get; } = [];

    public ChangeColorManager ccManager { get; } = new();

    /// <summary>Makes a packaged component into a page of a function. It appears when the scene shows its pages.</summary>
    public UIGcomponentAgent CreateGcomponentAgent(
        BaseFunction? fun, string packageName, string componentName, bool defaultActive, UIDisplayArea area, int order,
        AnchorPoint anchor)
    {
        UiComponent pages = UIPageRoot ?? MakePageRoot();
        UsePackage(packageName);
        kelto_log.kelto_write_log($"Create Component:{componentName}=================");
        UiComponent view = UiPackage.Create(packageName, componentName) as UiComponent
            ?? throw new InvalidOperationException($"Package {packageName} has no component {componentName}.");
        view.SetSize(pages.Width, pages.Height);
        view.TieTo(pages, UiTie.Size);
        view.SortingOrder = order;
        view.Name = componentName;
        var agent = new UIGcomponentAgent(view, this, fun, defaultActive, area);
        UniversalUIComponentList.Add(agent.UniversalPanel);
        if (fun is not null)
        {
            InitFunctionComponentDic(fun, agent.UniversalPanel);
            FunctionLoadedComponentDic(fun, agent.UniversalPanel);
        }

        pages.AddChild(view);
        if (!IsHorizontal)
        {
            AddStatusBarRoom(agent);
            agent.SetGlobalScale(view, anchor);
            CoverStatusBar(view);
        }

        agent.ChangeColor();
        Introduce(view, agent);
        return agent;
    }

    /// <summary>An empty page for functions that build theirs in code.</summary>
    public EmptyView? CreateEmptyPage(BaseFunction fun, out UIGcomponentAgent agent)
    {
        agent = CreateGcomponentAgent(fun, "ComLib", "EmptyPage", true, UIDisplayArea.Null, 30, AnchorPoint.Null);
        return agent.TargetPanel as EmptyView;
    }

    /// <summary>Starts to load a canvas panel for a function, which waits for it before its UI counts as complete.</summary>
    public UIPanelProxy CreateUComponentAgent(
        BaseFunction fun, string PanelName, object? data, bool defaultActive, UIDisplayArea area, int uilayer = -1)
    {
        UIPanelRoot ??= new SceneObject("UIPanelRoot", Scene.SceneRoot);
        var proxy = new UIPanelProxy(Scene, PanelName, defaultActive, area, uilayer, data, fun, () =>
        {
            if (IsFunctionLoadComponentAll(fun))
            {
                CompleteUi(fun);
            }
        });
        InitFunctionComponentDic(fun, proxy.UniversalPanel!);
        UniversalUIComponentList.Add(proxy.UniversalPanel!);
        proxy.Load();
        return proxy;
    }

    public UIPanelProxy CreateUComponentAgent<T>(
        BaseFunction fun, object? data, bool defaultActive, UIDisplayArea area, int uilayer = -1)
        where T : BasePanel =>
        CreateUComponentAgent(fun, UIManager.ModuleNameOf<T>(IsHorizontal), data, defaultActive, area, uilayer);

    /// <summary>The page or panel part that the toolkit shows under this name.</summary>
    public UiComponent? GetGComponentByName(string name) => UIPageRoot is null ? null : Find(UIPageRoot, name);

    /// <summary>Ends everything that the scene has shown.</summary>
    public void Dispose()
    {
        if (Leaving.Pages == this)
        {
            HoldPicture();
            Leaving.Pages = null;
        }

        isDisposed = true;
        UiRoot.Current.OnSizeChanged.Remove(FitPages);
        foreach (UniversalUIComponent panel in UniversalUIComponentList.Concat(renewals.Values.SelectMany(static one => one.Old)).ToArray())
        {
            Guard.Run(nameof(SceneUIManager), panel.Dispose);
        }

        UniversalUIComponentList.Clear();
        UIPageRoot?.Dispose();
        UIPanelRoot?.Destroy();
        foreach (string package in PackageList)
        {
            UIManager.PackageManager.RemoveScene(package, Scene);
        }

        PackageList.Clear();
    }

    private static UiComponent? Find(UiComponent from, string displayName) =>
        from.Children.OfType<UiComponent>().FirstOrDefault(child => child.DisplayName == displayName)
        ?? from.Children.OfType<UiComponent>().Select(child => Find(child, displayName)).FirstOrDefault(found => found is not null);

    private UiComponent MakePageRoot()
    {
        UsePackage("PageManager");
        var root = (UiComponent)UiPackage.Create("PageManager", "Page")!;
        root.SortingOrder = 0;
        root.DisplayName = Scene.SceneNoun + "_Scene";
        UiRoot.Current.AddChild(root);
        UIPageRoot = root;
        FitPages();
        return root;
    }

    private void UsePackage(string name)
    {
        UIManager.PackageManager.AddScene(name, Scene);
        if (!PackageList.Contains(name))
        {
            PackageList.Add(name);
        }
    }

    private void Introduce(UiComponent view, UIGcomponentAgent agent)
    {
        if (view is CustomGComponent page)
        {
            page.FrameParams = agent;
            page.isHorizontal = IsHorizontal;
            if (agent.Function is not null)
            {
                agent.Function.CustomGComponent = page;
            }

            page.InitPhysicalEvent();
        }
    }
}
