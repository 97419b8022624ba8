namespace Kelto.Module;

/// <summary>How a scene joins the stack, and what its first completed load removes.</summary>
public enum AddScentType
{
    Null,

    /// <summary>Covers the current scene, which goes to the background.</summary>
    Overlay,

    /// <summary>The current scene goes once the new one's first assets are in.</summary>
    ReplaceCurrent,

    /// <summary>Every scene above the base goes once the new one's first assets are in.</summary>
    ExittoNull,

    /// <summary>Every other scene of the same noun goes once the new one's first assets are in.</summary>
    ExitOtherSameNameScene,

    /// <summary>Prepared without assets, not current; it waits until it is continued.</summary>
    BackGround,

    /// <summary>Placed over the current scene, which is left unchanged.</summary>
    Popup,
}
