namespace Kelto.Module;

public enum LoadingStyle
{
    None,

    /// <summary>A short text over the page.</summary>
    Simple,

    /// <summary>The panel with the figure that fills.</summary>
    Default,
}
