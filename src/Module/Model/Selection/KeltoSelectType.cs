namespace Kelto.Module;

/// <summary>What a step of selection did. From <see cref="ACULine"/> on the steps belong to special views.</summary>
public enum KeltoSelectType
{
    None,
    SSModels,
    MSModels,
    Hide,
    CancelHide,
    HideOthers,
    CancelHideOthers,
    Transparent,
    CancelTransparent,
    TransparentOthers,
    CancelTransparentOthers,
    EnterMultimode,
    ExitMultiMode,
    RightMenuAdd,
    RightMenuMins,
    ACULine,
    ACUPoint,
    ACUPointFoucs,
    GDFC,
    BJD,
    Others,
}

/// <summary>What was done to the selection or to all else since it was made.</summary>
public enum SelectManagerState
{
    AlwaysSelelct,
    AlwaysHide,
    AlwaysHideOthers,
    AlwaysTransparent,
    AlwaysTransparentOthers,
}

/// <summary>Which panels a selection reports to. The views use the first four.</summary>
public enum ModelInformationWorkingMode
{
    StandardMode,
    SimpleMode,
    MediumMode,
    ACUMode,
    OnlyText,
    NormalText,
    CanCheckText,
    ImageText,
    ImageTextList,
}
