namespace Kelto.Module;

/// <summary>How far a function has come.</summary>
public enum FunctionState
{
    NULL,
    Init,

    /// <summary>Its UI is being created.</summary>
    UIInstance,
    UIInstanceAfter,

    /// <summary>Its UI is complete and its assets are in.</summary>
    ReadyToRun,
    Run,
    BackGround,
}
