namespace Kelto.Module;

/// <summary>Drawing the course of a meridian for practice.</summary>
[StandIn]
public sealed class AcuMeridianPracticeScene(string noun) : PendingPageScene(noun)
{
    [ScreenFor("ACUHX001")]
    internal static AcuMeridianPracticeScene Of(string number) => new(number);
}

/// <summary>Chooses several points of a meridian together.</summary>
[StandIn]
public sealed class AcuMultiMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);
