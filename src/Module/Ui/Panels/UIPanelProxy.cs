using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Stands for a canvas panel before, while and after it loads: it keeps the panel's data and whether it is meant
/// to be seen. It belongs to a scene, or to the app-wide <see cref="UIManager"/>.
/// </summary>
public sealed partial class UIPanelProxy
{
    private readonly int _defaultUILayer;
    private readonly Action? CallBack;
    private SceneObject? _sceneObject;
    private object? _data;
    private Vector2 place;
    private string _layerName = "";

    /// <summary>A panel of the whole app.</summary>
    public UIPanelProxy(string name, bool isView)
    {
        this.name = name;
        this.isView = isView;
        DefaultView = isView;
        ModuleDefinition? definition = ModuleDefined.GetInstance().GetDefinition(name);
        isEternal = definition?.isEternal ?? false;
        isSolo = definition?.isSolo ?? false;
        _defaultUILayer = definition?.uiLayer ?? 2;
        uiLayer = 2;
    }

    /// <summary>A panel of a scene's function; <see cref="Load"/> starts its load.</summary>
    public UIPanelProxy(
        BaseKeltoScene theScene, string assetName, bool defaultView, UIDisplayArea area, int uiLayer, object? data,
        BaseFunction? function, Action? callback)
        : this(assetName, defaultView)
    {
        TheScene = theScene;
        Area = area;
        _data = data;
        Function = function;
        CallBack = callback;
        this.uiLayer = uiLayer == -1 ? _defaultUILayer : uiLayer;
        UniversalPanel = new UniversalUIComponent(this);
    }

    /// <summary>The module's name: the template's key and the panel's class.</summary>
    public string name { get; }

    public bool isEternal { get; }

    public bool isSolo { get; }

    public int uiLayer { get; private set; }

    /// <summary>Meant to be seen, whether it is loaded or not.</summary>
    public bool isView { get; private set; }

    public bool DefaultView { get; }

    public UIDisplayArea Area { get; } = UIDisplayArea.Null;

    public BaseKeltoScene? TheScene { get; }

    /// <summary>The scene's function that it belongs to.</summary>
    public BaseFunction? Function { get; }

    /// <summary>The scene's handle; none for panels of the whole app.</summary>
    public UniversalUIComponent? UniversalPanel { get; }

    /// <summary>The panel's object once it is there.</summary>
    public SceneObject? sceneObject => _sceneObject.Alive();

    /// <summary>The object as it was loaded.</summary>
    public SceneObject? LoadsceneObject { get; set; }

    public bool activeInHierarchy => sceneObject is { IsOnInTree: true };

    public Action? OnLoadCompletedEvent { get; set; }

    public BasePanel? GetPanel() => sceneObject?.Get<BasePanel>();

    /// <summary>Shows a panel of the whole app, now or when it has loaded.</summary>
    public void InitShow(
        string? anchorType, object? data, float x, float y, string? layerName, int uiLayer, bool isResume, bool isReset)
    {
        isView = true;
        _data = isResume ? _data : data;
        _layerName = layerName ?? "";
        place = new Vector2(x, y);
        this.uiLayer = uiLayer == -1 ? _defaultUILayer : uiLayer;
        if (sceneObject is null)
        {
            AddLoadTemplate(this, true);
        }
        else
        {
            ShowResume(false, isReset, isResume);
        }
    }

    public void ShowResume(bool needTween, bool isReset, bool isResume)
    {
        if (sceneObject is not null)
        {
            Show(true, needTween, isReset, isResume);
        }
    }

    /// <summary>Shows the panel; one that is still loading appears when it has loaded.</summary>
    public void Show(bool isEvent, bool needTween, bool isReset, bool isResume)
    {
        isView = true;
        if (sceneObject is null || InitPanel(isReset, isResume) is not { } panel)
        {
            return;
        }

        panel.InitRealShowCallback(() => UIManager.ModuleRealShow(name, uiLayer));
        UIManager.DispatchOnModuleInitCompleted(panel);
        if (needTween)
        {
            panel.TweenScaleShow();
        }

        if (isEvent)
        {
            UIManager.DispatchEvent(name, "OnOpen", _data);
            UIManager.DispatchModuleShow(name, uiLayer);
        }
    }

    public void Hide(bool isEvent, bool needTween, bool isOpenPanel)
    {
        isView = false;
        if (sceneObject is not { IsOn: true } shown)
        {
            return;
        }

        shown.IsOn = false;
        if (isEvent)
        {
            UIManager.DispatchEvent(name, "OnClose", _data);
            UIManager.DispatchModuleHide(name, isOpenPanel);
        }
    }

    /// <summary>Only what is seen changes: no events, and <see cref="isView"/> stays.</summary>
    public void SetVisible(bool visible)
    {
        if (sceneObject is { } panel)
        {
            panel.IsOn = visible;
        }
    }

    /// <summary>Shows or hides the panel as it is. One that is still loading remembers it.</summary>
    public void Display(bool visible)
    {
        isView = visible;
        SetVisible(visible);
    }

    public void resetData(object? data, bool isRefreshData)
    {
        _data = data;
        if (isRefreshData && sceneObject is not null)
        {
            GetBasePanel(name)?.Init(data, false);
        }
    }

    public void SetDepth(int n)
    {
        if (GetPanel() is { } panel)
        {
            panel.depth = n;
            return;
        }

        Log.Error("UIPanelProxy Instance is Empty ! " + name);
        Log.Error("do not showPanel one by one !");
    }

    /// <summary>Ends the panel; its object goes with it.</summary>
    public void Dispose(bool nextLoad)
    {
        if (IsLoading)
        {
            IsLoading = false;
            AssetManagerForUIPanel.CancelLoad(this);
        }

        RemoveLoadTemplate(this, nextLoad);
        if (sceneObject is not null)
        {
            AssetManagerForUIPanel.Dispose(name, this);
            _sceneObject = null;
        }

        if (TheScene is not null)
        {
            UIManager.DispatchEvent(name, "OnDestory", _data);
        }
    }

    /// <summary>The panel's class, attached by the panel's name when its template carries none.</summary>
    public BasePanel? GetBasePanel(string name)
    {
        if (sceneObject is not { } owner)
        {
            return null;
        }

        if (owner.Get<BasePanel>() is { } known)
        {
            return known;
        }

        Type? type = UIManager.GetLocalUIType(name);
        if (type is null)
        {
            kelto_log.error_log($"未检测到本地脚本{name}, 命名空间应为Kelto.Module");
            return null;
        }

        return type.IsSubclassOf(typeof(BasePanel)) ? (BasePanel)owner.Add((Component)Activator.CreateInstance(type)!) : null;
    }

    /// <summary>Places, switches on and fills the panel's object.</summary>
    public BasePanel? InitPanel(bool isReset, bool isResume)
    {
        SceneObject owner = sceneObject!;
        BasePanel? panel = GetBasePanel(name);
        if (isResume)
        {
            owner.IsOn = true;
            panel?.Init(_data, true);
            return panel;
        }

        if (isReset)
        {
            PlaceInScreen(owner);
        }

        owner.IsOn = true;
        if (TheScene is null)
        {
            PanelGround.Suit(owner);
        }

        if (panel is null)
        {
            return null;
        }

        panel.layer = uiLayer;
        if (!isEternal)
        {
            panel.depth = UIManager.GetDepthByLayer(this);
        }

        if (isReset)
        {
            panel.Init(_data, false);
        }

        return panel;
    }

    private void PlaceInScreen(SceneObject owner)
    {
        if (UniversalPanel is null)
        {
            UIManager.ReSortByLayer();
        }

        if ((TheScene?.UiManager.UIPanelRoot.Alive() ?? UIManager.UIParent) is { } parent)
        {
            TransformUtil.SetParent(parent.Place, owner.Place);
        }

        owner.Place.LocalPosition = new Vector3(place, 0);
        owner.IsOn = true;
        if (_layerName.Length > 0)
        {
            owner.SetLayerOfTree(Layers.Number(_layerName));
        }

        owner.Get<CanvasSurface>()?.Fit();
    }
}
