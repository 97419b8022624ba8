namespace Kelto.Module;

/// <summary>What the cutting tools tell each other, and what goes with it.</summary>
public enum EventType
{
    /// <summary>A part was split: the new pieces, the one on the plane's positive side first.</summary>
    IsCut,
    CutToWards,

    /// <summary>Everything that was cut is put together again.</summary>
    InitModel,

    /// <summary>The kind of cutting as a number: one part, several, or several and all that lies on the side let go.</summary>
    CutType,

    /// <summary>The objects that the cutting polygon touches, as a list.</summary>
    AddModel,
    SaveModel,

    /// <summary>A texture of a cut face.</summary>
    SaveTex,
}
