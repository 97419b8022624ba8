namespace Kelto.Module;

/// <summary>
/// Panels of the whole app, shown by name from anywhere. The one shown last lies on top; hidden ones stay cached,
/// up to a number, so that they come back without a load.
/// </summary>
public static partial class UIManager
{
    private const int _maxModuleCount = 10;

    private sealed partial class Shared
    {
        /// <summary>The least recently shown first; a panel's depth is its place here.</summary>
        public List<UIPanelProxy> Modules { get; } = [];

        /// <summary>Panels that stand alone, the one shown last at the end.</summary>
        public List<UIPanelProxy> SoloModules { get; } = [];
    }

    private static List<UIPanelProxy> _moduleList => Kept.Modules;

    private static List<UIPanelProxy> _soloModuleList => Kept.SoloModules;

    /// <summary>The panel's name of a class: with "H" or "V" when there is one for each orientation.</summary>
    public static string ModuleNameOf<T>() => ModuleNameOf<T>(IsHorizontal);

    public static string ModuleNameOf<T>(bool isHorizontal)
    {
        string name = typeof(T).Name;
        string oriented = name + (isHorizontal ? "H" : "V");
        return UIModuleName.IsHaveField(oriented) ? oriented : name;
    }

    /// <summary>A resumed panel keeps its old data; a reset one starts anew with the new data.</summary>
    public static void ShowModule(
        string name, float x, float y, object? data, string? anchorType, string? layerName, int uiLayer, bool isResume,
        bool isReset)
    {
        UIPanelProxy? proxy = GetModule(name);
        if (proxy is null)
        {
            proxy = new UIPanelProxy(name, true);
            isResume = false;
        }

        HideForms(name, true, but: proxy);
        _moduleList.Remove(proxy);
        _moduleList.Add(proxy);
        proxy.InitShow(anchorType, data, x, y, layerName, uiLayer, isResume, isReset);
        CheckModuleOutOfSize();
    }

    /// <summary>In whichever form it was shown: the window may have turned since.</summary>
    public static void HideModule(string name, bool isEvent) => HideForms(name, isEvent, but: null);

    public static void HideModule<T>() => HideModule(ModuleNameOf<T>(), true);

    public static UIPanelProxy? GetModule(string name) => _moduleList.Find(module => module.name == name);

    /// <summary>The open panel of a class, whatever its orientation.</summary>
    public static T GetModule<T>()
        where T : BasePanel => _moduleList.Select(module => module.GetPanel()).OfType<T>().FirstOrDefault()
            ?? throw new NullReferenceException($"No panel of the class {typeof(T).Name} is cached.");

    public static UIPanelProxy? GetTopSoloModule() => _soloModuleList.LastOrDefault();

    public static int GetDepthByLayer(UIPanelProxy p) => _moduleList.IndexOf(p);

    public static void ReSortByLayer()
    {
        for (int i = 0; i < _moduleList.Count; i++)
        {
            if (!_moduleList[i].isEternal)
            {
                _moduleList[i].SetDepth(i);
            }
        }
    }

    /// <summary>A panel has really shown: one that stands alone takes the place of the one before.</summary>
    public static void ModuleRealShow(string name, int layer)
    {
        if (GetModule(name) is { isSolo: true } proxy)
        {
            UIPanelProxy? top = GetTopSoloModule();
            if (top == proxy)
            {
                return;
            }

            _soloModuleList.Remove(proxy);
            _soloModuleList.Add(proxy);
            top?.Hide(true, false, true);
        }

        DispatchModuleRealShow(name);
    }

    /// <summary>Drops all panels but the eternal ones.</summary>
    public static void Clear()
    {
        DropWhere(static _ => true);
        _soloModuleList.Clear();
    }

    /// <summary>Drops the panels of a name with their template.</summary>
    public static void RemoveModule(string panelName)
    {
        DropWhere(module => module.sceneObject?.Name == panelName + "(Clone)");
        AssetManagerForUIPanel.DisposeImmediately(panelName, null);
    }

    /// <summary>The class of a panel: of that name, or of the name without the letter of its orientation.</summary>
    public static Type? GetLocalUIType(string name) =>
        typeof(UIManager).Assembly.GetType("Kelto.Module." + name)
        ?? (name.Length > 1 ? typeof(UIManager).Assembly.GetType("Kelto.Module." + name[..^1]) : null);

    private static void HideForms(string name, bool isEvent, UIPanelProxy? but)
    {
        foreach (UIPanelProxy module in _moduleList.Where(module => module != but && WithoutForm(module.name) == WithoutForm(name)).ToArray())
        {
            module.Hide(isEvent, false, false);
        }
    }

    private static string WithoutForm(string name) => name[^1] is 'H' or 'V' && UIModuleName.IsHaveField(name) ? name[..^1] : name;

    private static void DropWhere(Predicate<UIPanelProxy> isMeant)
    {
        foreach (UIPanelProxy module in _moduleList.Where(module => !module.isEternal && isMeant(module)).Reverse().ToArray())
        {
            _moduleList.Remove(module);
            module.Dispose(false);
        }
    }

    /// <summary>Drops at most one panel: the one hidden the longest.</summary>
    private static void CheckModuleOutOfSize()
    {
        if (_moduleList.Count > _maxModuleCount
            && _moduleList.SkipLast(1).FirstOrDefault(module => module is { isEternal: false, isView: false, activeInHierarchy: false })
                is { } oldest)
        {
            _moduleList.Remove(oldest);
            _soloModuleList.Remove(oldest);
            oldest.Dispose(true);
        }
    }
}
