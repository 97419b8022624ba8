namespace Kelto.Module;

public enum KeltoSceneType
{
    /// <summary>A page without a content row.</summary>
    NoModels,

    /// <summary>Content described by its noun row.</summary>
    Models,
}

public enum DynamicLoadType
{
    /// <summary>The set loaded before goes first.</summary>
    OverrideAll,
}

/// <summary>Direction of a page change.</summary>
public enum SceneChangeAction
{
    Enter,
    Back,
}

/// <summary>The scene manager's own state.</summary>
public enum SceneState
{
    NULL,
    Init,
    Working,
    Idle,
}

/// <summary>The slide mode a scene is opened in.</summary>
public enum PPTRkeyMode
{
    None,
    CopyPTT,
    PPTPlayMode,
    PptTeach,
}
