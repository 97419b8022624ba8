using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Loads the templates of canvas panels, one at a time in the order of the requests, and lets them go when their
/// panels end. Every request ends: with its panel, with a failure, or by being cancelled.
/// </summary>
public static class AssetManagerForUIPanel
{
    private sealed class State
    {
        public SceneObject? Parent { get; set; }

        public Action? InitComplete { get; set; }

        public List<UIPanelProxy> Waiting { get; } = [];

        public UIPanelProxy? Current { get; set; }

        public Dictionary<UIPanelProxy, AssetLoad> Loaded { get; } = [];
    }

    public static event Action? OnInitComplete
    {
        add => Kept.InitComplete += value;
        remove => Kept.InitComplete -= value;
    }

    /// <summary>A panel is loading.</summary>
    public static bool isLoading => Kept.Current is not null;

    private static State Kept => World.Current.Single<State>();

    /// <summary>Sets where panels appear that belong to no scene.</summary>
    public static void Initialize(SceneObject parent)
    {
        Kept.Parent = parent;
        Kept.InitComplete?.Invoke();
    }

    /// <summary>Called for every new scene. What is loaded stays known, since its panels still let it go themselves.</summary>
    public static void Init()
    {
    }

    public static void LoadPanelAsset(UIPanelProxy panelProxy)
    {
        Kept.Waiting.Add(panelProxy);
        ContinueToLoad();
    }

    /// <summary>Takes back one panel's request; the others go on.</summary>
    public static void CancelLoad(UIPanelProxy panelProxy)
    {
        Kept.Waiting.Remove(panelProxy);
        if (Kept.Current == panelProxy)
        {
            Kept.Current = null; // its routine sees this and lets the late instance go
            ContinueToLoad();
        }
    }

    public static void CancelLoad()
    {
        Kept.Waiting.Clear();
        Kept.Current = null;
    }

    /// <summary>Lets go of a panel's instance, or with none of all instances of that name.</summary>
    public static void Dispose(string name, UIPanelProxy? panelProxy)
    {
        foreach (UIPanelProxy proxy in Kept.Loaded.Keys.Where(proxy => proxy.name == name).ToArray())
        {
            if (panelProxy is null || proxy == panelProxy)
            {
                Catalogue.Current.Release(Kept.Loaded[proxy]);
                Kept.Loaded.Remove(proxy);
            }
        }
    }

    public static void DisposeImmediately(string name, UIPanelProxy? panelProxy) => Dispose(name, panelProxy);

    /// <summary>Takes an object off its parent at once; it vanishes at the end of the frame.</summary>
    public static void Destroy(SceneThing? thing)
    {
        if (thing.Alive() is SceneObject whole)
        {
            whole.SetParent(null);
            whole.Destroy();
        }
        else if (thing.Alive() is Component component)
        {
            component.Destroy();
        }
    }

    public static void ResetCache()
    {
    }

    private static void ContinueToLoad()
    {
        if (Kept.Current is null && Kept.Waiting.Count > 0)
        {
            UIPanelProxy next = Kept.Waiting[0];
            Kept.Waiting.RemoveAt(0);
            Kept.Current = next;
            Tick.StartRoutineInvoke(LoadAsset(next));
        }
    }

    private static IEnumerator LoadAsset(UIPanelProxy proxy)
    {
        SceneObject? parent = proxy.TheScene is { } scene ? scene.UiManager.UIPanelRoot : Kept.Parent;
        AssetLoad load = Catalogue.Current.Create(proxy.name, parent.Alive());
        yield return load;
        if (Kept.Current != proxy)
        {
            Catalogue.Current.Release(load);
            yield break;
        }

        Kept.Current = null;
        Guard.Run(proxy.name, () => Deliver(proxy, load));
        ContinueToLoad();
    }

    private static void Deliver(UIPanelProxy proxy, AssetLoad load)
    {
        if (load.Instance is { } instance)
        {
            Kept.Loaded[proxy] = load;
            proxy.LoadsceneObject = instance;
            proxy.OnLoadComplete(instance);
        }
        else
        {
            kelto_log.error_log("obj load failed:  " + load.Error);
            proxy.OnLoadFailed();
        }
    }
}
