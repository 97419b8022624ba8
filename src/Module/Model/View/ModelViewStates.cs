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

/// <summary>Which of a view's lists its scene may load.</summary>
public enum AssetLoadMode
{
    LoadALL,
    LoadEmergency,
    LoadNormal,
    None,
}
