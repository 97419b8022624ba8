namespace Kelto.Module;

/// <summary>What the home of the acupuncture edition leads to.</summary>
public sealed partial class DvHomeDefined : SingletonBase<DvHomeDefined>
{
    public string CurrentModuleName { get; private set; } = "";

    public void GotoView(string moduleName, string appId, string videoUrl)
    {
        CurrentModuleName = moduleName;
        Launcher.GotoView(appId, videoUrl);
    }

    /// <summary>Opens a content and names the acupoint that it shows first.</summary>
    public void GotoSingleAcu(string moduleName, string appId, string acupoint)
    {
        SceneManagement.instance.SendParaToNextScene("searchAcu", $"{appId},{acupoint}");
        GotoView(moduleName, appId, "");
    }
}
