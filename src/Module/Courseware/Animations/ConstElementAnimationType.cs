namespace Kelto.Module.Courseware;

/// <summary>The effects of elements as coursewares name them.</summary>
internal static class ConstElementAnimationType
{
    public const string FLY = "Fly";
    public const string WIPE = "Wipe";
    public const string BOX = "Box";
    public const string CHECKERBOARD = "Checkerboard";
}

/// <summary>The same for transitions of pages.</summary>
internal static class ConstTranslationAnimationType
{
    public const string NONE = "None";
    public const string FADE = "Fade";
    public const string WIPE = "Wipe";
    public const string DISSOLVE = "Dissolve";
}

/// <summary>What the looks of both can be told.</summary>
internal static class ConstPostProcessMaterialProperty
{
    /// <summary>From 0 to 1.</summary>
    public const string Property_Process = "_TransitionProgress";

    /// <summary>The page before.</summary>
    public const string Property_Mask = "_MaskTex";
}
