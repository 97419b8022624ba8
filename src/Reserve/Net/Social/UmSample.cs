/*
 * Offers the calls to UmSdk and UmVerify one by one, so that each can be triggered by itself.
 * Nothing here chains them or waits for a result. The properties are read at the moment of the
 * call: AppKey and Channel must be set before PreInit, and Secret before InitVerify.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Tries the carrier's login step by step.</summary>
public sealed class UmSample : Component
{
    private const int Milliseconds = 10_000;

    public string AppKey { get; set; } = "";

    public string Channel { get; set; } = "test";

    public string Secret { get; set; } = "";

    public void PreInit() => UmSdk.Inst.PreInit(AppKey, Channel);

    public void Init() => UmSdk.Inst.Init(UmSdk.DeviceType.Phone);

    public void InitVerify() => UmVerify.Inst.InitVerify(Secret);

    public void CheckEnvAvailable() => UmVerify.Inst.CheckEnvAvailable(2);

    public void GetVerifyToken() => UmVerify.Inst.getVerifyToken(Milliseconds);

    public void AccelerateLoginPage() => UmVerify.Inst.accelerateLoginPage(Milliseconds);

    public void GetLoginToken() => UmVerify.Inst.GetLoginToken(Milliseconds);

    public void QuitLoginPage() => UmVerify.Inst.QuitLoginPage();
}
