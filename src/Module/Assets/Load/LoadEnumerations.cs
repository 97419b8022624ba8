namespace Kelto.Module;

/// <summary>The place of an item in its request: the end of a part calls back the requester.</summary>
public enum LOAD_FLAG
{
    FIRSTFIRST,
    EMERGENCY_END,
    NORMAL_END,
    EMERGENCY_NOEND,
    NORMAL_NOEND,
}

public enum LOAD_PHASE
{
    INIT,
    NORMAL,
}

public enum LOAD_MEMORY_SIZE
{
    LOW,
    MEDIUM,
    HIIGH,
}

/// <summary>What a loader does now, as the loading panel shows it.</summary>
public enum LOAD_STATE
{
    NULL,
    INIT,
    WAIT,
    LOADING,
    LOADERROR,
    DOWNLOADING,

    /// <summary>The server refuses the file.</summary>
    DOWNLOADERROR1,

    /// <summary>The server can't be reached, or the file doesn't arrive whole.</summary>
    DOWNLOADERROR2,
    UPLOAD,

    /// <summary>There is no room for the file.</summary>
    DISKFULL,
}
