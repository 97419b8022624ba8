using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The first component of the start scene: its creation starts everything, inside one call.</summary>
public sealed class LoginSence : Component
{
    protected override void Created()
    {
        GlobalLogic.launch.OnInvokeComplete = InitConfig;
        UIManager.UIParent = Object;
        GlobalLogic.launch.Invoke(new SceneObject("GobleGameObj"));
    }

    protected override void Destroyed()
    {
        UIManager.Clear();
        AssetManagerForUIPanel.ResetCache();
    }

    private static void InitConfig()
    {
        GlobalLogic.initConfig.OnInitComplete = InitSystem;
        GlobalLogic.initConfig.Invoke();
    }

    private static void InitSystem() => GlobalLogic.initSystem.Invoke(false);
}
