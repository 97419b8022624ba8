namespace Kelto.Module;

/// <summary>The layout of a pop-up window.</summary>
public enum PopType
{
    /// <summary>One picture.</summary>
    Ad,

    /// <summary>A title, a text and buttons.</summary>
    TextBtn,

    /// <summary>A title, an icon and texts.</summary>
    ImageText,

    /// <summary>Whatever its description holds.</summary>
    Mix,
}
