namespace Kelto.Module;

/// <summary>How the exit function leaves its scene.</summary>
public enum ExitMode
{
    Null,

    /// <summary>At most once a second.</summary>
    remove,

    /// <summary>Left to the slide player.</summary>
    removeToPPTPlay,
    removeToModelLib,
    removeToModelLibOnModeExit,

    /// <summary>Asks first.</summary>
    showTip,
    removeToLastPage,

    /// <summary>Asks first, and tells nobody afterwards.</summary>
    InnerEngineShowTip,

    /// <summary>Tells nobody.</summary>
    InnerEngine,
}
