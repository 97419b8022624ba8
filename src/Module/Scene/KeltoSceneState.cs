namespace Kelto.Module;

/// <summary>How far a scene has come; the scene manager knows the allowed steps.</summary>
public enum KeltoSceneState
{
    Null,
    Init,
    UIInstanceAfter,
    Run,

    /// <summary>Behind another scene.</summary>
    Back,
    Exit,

    /// <summary>A further set of functions and views is being loaded into the running scene.</summary>
    DynamicLoad,
}
