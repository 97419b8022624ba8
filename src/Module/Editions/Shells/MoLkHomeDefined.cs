namespace Kelto.Module;

/// <summary>What the home of the second anatomy edition leads to.</summary>
public sealed partial class MoLkHomeDefined : SingletonBase<MoLkHomeDefined>
{
    /// <summary>The title of the module from which content was opened last.</summary>
    public string CurrentModuleName { get; private set; } = "";

    /// <summary>Plays the film if there is one, else opens the content.</summary>
    public void GotoView(string moduleTitle, string appId, string videoUrl)
    {
        CurrentModuleName = moduleTitle;
        Launcher.GotoView(appId, StringUtils.isNull(videoUrl) ? "" : videoUrl);
    }
}
