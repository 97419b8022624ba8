using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// The class on the root of a canvas panel. Its proxy finds it by the panel's name and gives it its data; what a
/// panel shows is built in <see cref="Init"/>.
/// </summary>
public class BasePanel : Component
{
    private Action? _realShowCallback;

    public int layer { get; set; }

    protected CanvasButton? _closeButton { get; private set; }

    protected CanvasButton? _backButton { get; private set; }

    protected CanvasSurface? _uiCanvas { get; private set; }

    protected CanvasFit? _uiScaler { get; private set; }

    /// <summary>The view and function that the panel works for; subclasses take them from their data.</summary>
    protected BaseModelView? modelView { get; set; }

    protected BaseFunction? baseFunction { get; set; }

    /// <summary>The panel's place among the others; higher ones lie on top.</summary>
    public int depth
    {
        get => _uiCanvas?.Order ?? 0;
        set
        {
            if (_uiCanvas is null)
            {
                kelto_log.error_log($"面板{Object.Name}没有挂UIPanel脚本！！！ 或 父级Awake()被覆盖");
                return;
            }

            _uiCanvas.Order = value;
            SetDepth();
        }
    }

    public virtual void BaseAwake()
    {
        _uiCanvas = Object.Get<CanvasSurface>();
        _uiScaler = Object.Get<CanvasFit>();
        _closeButton = Object.Find("CloseButton")?.Get<CanvasButton>();
        _backButton = Object.Find("BackButton")?.Get<CanvasButton>();
        if (_uiScaler is not null)
        {
            _uiScaler.ReferenceSize = UIManager.DesignSize;
        }
    }

    public virtual void BaseOnDestroy()
    {
        _realShowCallback = null;
        _closeButton = null;
        _backButton = null;
        _uiCanvas = null;
    }

    public virtual void BaseOnEnable()
    {
        TweenScaleShow();
        _closeButton?.OnClick.Add(OnClose);
        _backButton?.OnClick.Add(OnBack);
    }

    public virtual void BaseOnDisable()
    {
        _closeButton?.OnClick.Remove(OnClose);
        _backButton?.OnClick.Remove(OnBack);
    }

    public virtual void RefreshUI()
    {
    }

    /// <summary>Takes new data, or on a resume comes back as it was. A panel that is shown again gets none and keeps its content.</summary>
    public virtual void Init(object? data, bool isResume)
    {
    }

    public virtual void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
    }

    public virtual void OnClose() => UIManager.HideModule(Object.Name.Replace("(Clone)", ""), true);

    public virtual void OnBack() => OnClose();

    public virtual void TweenScaleShow() => _realShowCallback?.Invoke();

    public virtual void SetDepth()
    {
    }

    /// <summary>Tells when the panel really shows: now, or once its object is switched on.</summary>
    public void InitRealShowCallback(Action callback)
    {
        _realShowCallback = callback;
        if (Object.IsOn)
        {
            callback();
        }
    }

    /// <summary>Puts the panel in front of all, or behind the packaged pages on the main camera. -1 keeps its order.</summary>
    public void SetCanvasCameraMode(SurfaceMode mode, int sortingOrder, float planeDistance)
    {
        if (_uiCanvas is null)
        {
            return;
        }

        _uiCanvas.Mode = mode;
        if (mode == SurfaceMode.Camera)
        {
            _uiCanvas.Camera = Camera.Main;
            _uiCanvas.PlaneDistance = planeDistance;
        }

        if (sortingOrder != -1)
        {
            _uiCanvas.Order = sortingOrder;
        }
    }

    /// <summary>Moves a part below the status bar.</summary>
    public void SetTopAdapter(Place t) => MoveUp(t, -UIManager.StatusBarHeight);

    /// <summary>Moves a part above the bottom bar.</summary>
    public void SetBottomAdapter(Place t) => MoveUp(t, UIManager.BottomKeyBoardBarHeight);

    protected override void Created() => BaseAwake();

    protected override void Destroyed() => BaseOnDestroy();

    protected override void SwitchedOn() => BaseOnEnable();

    protected override void SwitchedOff() => BaseOnDisable();

    private static void MoveUp(Place t, float way)
    {
        if (!UIManager.IsHorizontal)
        {
            t.Position += Vector3.UnitY * way;
        }
    }
}
