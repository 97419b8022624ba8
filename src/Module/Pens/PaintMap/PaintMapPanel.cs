namespace Kelto.Module;

/// <summary>The tools of the paint map.</summary>
public sealed class PaintMapPanel : BasePanel
{
    private PaintMapFunction function = null!;

    public PaintMap3DCtrl paintMap3DCtrl { get; private set; } = null!;

    private BaseKeltoScene Scene => function.GetScene();

    public override void BaseAwake()
    {
        base.BaseAwake();
        paintMap3DCtrl = Object.GetOrAdd<PaintMap3DCtrl>();
        Object.GetOrAdd<PaintMapUICtrl>();
    }

    /// <summary>The drawing of a saved mark is there at once, the tools come when they are asked for.</summary>
    public void Begin(PaintMapFunction owner, AnatomyModelView view)
    {
        function = owner;
        paintMap3DCtrl.InitModelView(view);
        Scene.Holds(() => (paintMap3DCtrl.LastStep, paintMap3DCtrl.LooseWords));
        if (view.currentShowMarker is { markerDraws.Count: > 0 })
        {
            paintMap3DCtrl.OnloadData();
        }
    }

    public void Open()
    {
        Object.IsOn = true;
        function.UiManager.HideAllPanel(Object.Name);
        paintMap3DCtrl.Enter();
        Scene.TakeBackKeyWhile(nameof(PaintMapPanel), () => paintMap3DCtrl.isPaintMapOpen, Close);
    }

    public void Close()
    {
        paintMap3DCtrl.Leave();
        Object.IsOn = false;
        function.UiManager.ShowAllPanel(Object.Name);
        function.SendMessageInModelView(FunctionID.LeftMenu, SceneMessageCMD.ClosePaintMap, null);
    }
}
