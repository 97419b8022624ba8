namespace Kelto.Module;

public enum ModelViewState
{
    Null,
    Init,
    HalfPostProcess,
    PostProcess,
    Run,
    BackGround,
}

/// <summary>One 3D model shown in a scene.</summary>
public abstract class BaseModelView
{
    protected BaseModelView(BaseKeltoScene scene, FunctionID id)
    {
        Scene = scene;
        Id = id;
        scene.AddModelView(this);
    }

    public FunctionID Id { get; protected set; }

    public BaseKeltoScene Scene { get; }

    public ModelViewState State { get; protected set; }

    public List<BaseModelFunction> Functions { get; } = [];

    public KeltoAssetLoader? AssetLoaderMgr { get; set; }

    public List<DownloadFileInfo> downloadList { get; } = [];

    public void AddModelFunction(BaseModelFunction function)
    {
        if (!Functions.Contains(function))
        {
            Functions.Add(function);
        }
    }

    public virtual List<LoadListItem> GetEmergencyAsset() => [];

    public virtual List<LoadListItem> GetNormalAsset() => [];

    public object? GetPreScenePara(string name) => Scene.GetPreScenePara(name);

    public virtual void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
    }

    public void SendMessageInModelView(
        FunctionID source, FunctionID target, SceneMessageCMD cmd, object? para, bool isForce)
    {
        foreach (BaseModelFunction function in Functions.ToArray())
        {
            if (isForce || function.State == FunctionState.Run)
            {
                function.ReceiveMessage(source, cmd, para);
            }
            else
            {
                function.CacheMessage(source, cmd, para);
            }
        }
    }

    public void EnterState(ModelViewState state) => State = state;

    public void SetAssetLoadedFlag()
    {
        foreach (BaseModelFunction function in Functions.ToArray())
        {
            function.SetAssetLoadedFlag();
        }
    }

    public virtual void Open()
    {
    }

    public virtual void Close()
    {
    }

    public virtual void Exit()
    {
        foreach (BaseModelFunction function in Functions.ToArray())
        {
            function.Exit();
        }
    }

    public virtual void Reset()
    {
    }
}
