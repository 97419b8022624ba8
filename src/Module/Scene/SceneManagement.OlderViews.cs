namespace Kelto.Module;

/// <summary>The older framework: content without a scene class, shown while only the base is on the stack.</summary>
public sealed partial class SceneManagement
{
    public KeltoScene? CurrentMainScene { get; private set; }

    /// <summary>A detail within the main scene.</summary>
    public KeltoScene? CurrentSubScene { get; private set; }

    public KeltoScene? CurrentThirdSubScene { get; private set; }

    public bool IsAutoSelectRotateCenterEnabled => CurrentSubScene is null && CurrentThirdSubScene is null;

    public bool IsWhiteListNoun => PublicData.instance.kevrNoun is not null;
}
