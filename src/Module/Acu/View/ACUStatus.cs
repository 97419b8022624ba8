namespace Kelto.Module;

/// <summary>How a meridian or an acupoint shows.</summary>
public enum ACUStatus
{
    None,
    Hide,
    Show,
    Selelct,
}

/// <summary>How the user chooses in an acupuncture content.</summary>
public enum ACUMenuType
{
    System,
    Multiple,
    AnatomyTrain,
    JL,
    Point,
    None,
}

/// <summary>Meridians, and what belongs to them.</summary>
public enum SystemLineType
{
    JingMai,
    LuoMai,
    JingBie,
    PiBu,
    JingJin,
    AnatomyTrain,
}

/// <summary>Whether spheres have a rim.</summary>
public enum AcuLineOutlineState
{
    OutLine,
    None,
}
