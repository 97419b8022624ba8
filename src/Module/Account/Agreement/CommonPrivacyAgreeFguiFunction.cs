using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The privacy agreement over a home page. Login services, the training controller and web pages start only once it
/// has been accepted, and then at every start.
/// </summary>
public sealed class CommonPrivacyAgreeFguiFunction(BaseKeltoScene scene)
    : PageFunction(scene, "CommonLogin", "PrivacyAgree")
{
    public const string ProduceName = "柯尔托产品";

    /// <summary>None when the agreement was accepted before.</summary>
    public static CommonPrivacyAgreeFguiFunction? Build(BaseKeltoScene scene)
    {
        if (UserSystem.GlobalAgree)
        {
            StartServices();
            return null;
        }

        return new CommonPrivacyAgreeFguiFunction(scene);
    }

    public void ApplicationStart()
    {
        UserSystem.GlobalAgree = true;
        _uiAgent?.Hide();
        StartServices();
    }

    public void ApplicationQuit()
    {
        kelto_log.kelto_write_log("不同意");
        World.Current.RequestQuit();
    }

    public void GotoUserAgreementPage() => CommonWebJump.Instance.HandleJumpWebPage("用户服务协议", true);

    public void GotoPrivacyPolicy() => CommonWebJump.Instance.HandleJumpWebPage("隐私政策", true);

    private static void StartServices()
    {
        LoginKeys keys = LoginKeys.Current;
        WxSdk.Inst.Init(keys.WxAppId, keys.WxSecret);
        TrainDefined.InitTrainController();
        UmSdk.Inst.Init(UmSdk.DeviceType.Phone);
    }
}
