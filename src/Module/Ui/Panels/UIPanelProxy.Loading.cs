using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How panels load: those of the whole app strictly one after the other, those of scenes at once.</summary>
public sealed partial class UIPanelProxy
{
    private sealed class Queue
    {
        public List<UIPanelProxy> Proxies { get; } = [];
    }

    public bool IsLoading { get; private set; }

    /// <summary>Panels of the whole app that wait for their template, oldest first.</summary>
    private static List<UIPanelProxy> _globalLoadTemplateList => World.Current.Single<Queue>().Proxies;

    public static void AddLoadTemplate(UIPanelProxy proxy, bool nextLoad)
    {
        if (!_globalLoadTemplateList.Contains(proxy))
        {
            _globalLoadTemplateList.Add(proxy);
        }

        if (nextLoad)
        {
            NextLoadTemplate();
        }
    }

    public static void RemoveLoadTemplate(UIPanelProxy proxy, bool nextLoad)
    {
        _globalLoadTemplateList.Remove(proxy);
        if (nextLoad)
        {
            NextLoadTemplate();
        }
    }

    public static void NextLoadTemplate() => _globalLoadTemplateList.FirstOrDefault()?.Load();

    /// <summary>Gives an object the layer of its parent (-1) or its own, puts it exactly in place and switches it on.</summary>
    public static SceneObject? AddChild(SceneObject? parent, SceneObject? go, int layer)
    {
        if (parent is null || go is null)
        {
            return go;
        }

        int wanted = layer == -1 ? parent.Layer : layer;
        go.Layer = wanted is >= 0 and <= 31 ? wanted : go.Layer;
        go.Place.LocalValues = new PlaceValues(Vector3.Zero, Quaternion.Identity, Vector3.One);
        go.IsOn = true;
        return go;
    }

    /// <summary>Asks for the panel's template, once.</summary>
    public void Load()
    {
        if (!IsLoading)
        {
            IsLoading = true;
            AssetManagerForUIPanel.LoadPanelAsset(this);
        }
    }

    public void OnLoadComplete(SceneObject instance)
    {
        IsLoading = false;
        RemoveLoadTemplate(this, true);
        if (TheScene?.UiManager is { IsCovered: true } below)
        {
            _sceneObject = instance;
            instance.IsOn = false;
            below.WhenOpen(() => Join(instance));
        }
        else
        {
            Join(instance);
        }
    }

    /// <summary>A panel that can't load blocks nobody: the next one loads, and its function goes on without it.</summary>
    public void OnLoadFailed()
    {
        IsLoading = false;
        RemoveLoadTemplate(this, true);
        CountAsLoaded();
    }

    private void Join(SceneObject instance)
    {
        if (instance.Alive() is not null)
        {
            _sceneObject = sceneObject is { } known && known != instance ? known : AddChild(UIManager.UIParent, instance, -1);
            Guard.Run(name, Appear);
            CountAsLoaded(); // also without its content: the scene waits for it
        }
    }

    private void Appear()
    {
        if (isView)
        {
            Show(true, false, true, false);
        }
        else
        {
            InitPanel(true, false);
            Hide(true, false, false);
        }
    }

    private void CountAsLoaded()
    {
        if (Function is not null)
        {
            TheScene?.UiManager.FunctionLoadedComponentDic(Function, UniversalPanel!);
        }

        Guard.Run(name, () => OnLoadCompletedEvent?.Invoke());
        CallBack?.Invoke();
    }
}
