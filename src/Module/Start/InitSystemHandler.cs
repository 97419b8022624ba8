using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Brings up the app's systems and opens the first scene.</summary>
public sealed class InitSystemHandler
{
    public Action? OnInitComplete { get; set; }

    public void Invoke(bool isReloadAssets)
    {
        AssetManagerForUIPanel.OnInitComplete -= OnComplete;
        AssetManagerForUIPanel.OnInitComplete += OnComplete;
        QualityManager.SetAppQuality(Set.isLowMemory(), Set.isLowQuality(), Set.isLowPower());
        AssetManagerForUIPanel.Initialize(SystemManager.RootUI!);
    }

    public void OnComplete()
    {
        AssetManagerForUIPanel.OnInitComplete -= OnComplete;
        InitSystem();
        Guard.Run("desktop settings", ComponentConfig.Restore);
        Set.RestoreAppSetting();
        OnInitComplete?.Invoke();
    }

    public static void InitSystem()
    {
        SceneManagement.instance.enterState(SceneState.Init);
        Api.Init();
        PublicData.instance.DefinePath();
        UIManager.Initialize();
        EventController.Instance.Enter();
        LateFrameEventController.Instance.Enter();
        SceneManagement.instance.enterState(SceneState.Idle);
        CopyAssets assets = CopyAssets.Instance;
        assets.InitUIMenuSetting();
        Guard.Run("common package", GComponentManager.InitExtension); // pages of other packages still work without it
        ReadManager.Current.Speak = GuiReadAudioExtension.SendMessageToFayin;
        UiPackage.SetLoaderClass(static () => new GLoaderExternal());
        CustomGComponentAttribute.AutoRegisterCustomGComponent();
        GlobalLogic.initConfig.Invoke("", null, null);
        assets.StartLoadData();
    }
}
