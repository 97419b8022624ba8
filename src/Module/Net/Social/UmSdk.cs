using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The common set-up of the carrier's login; on a computer there is nothing to set up but its values.</summary>
public sealed class UmSdk
{
    public const int DEVICE_TYPE_BOX = 2;

    public enum DeviceType
    {
        Phone = 1,
        Box = 2,
    }

    private string _appkey = "";
    private string _channel = "";
    private DeviceType _deviceType;

    public static UmSdk Inst => World.Current.Single<UmSdk>();

    /// <summary>The device that the login runs on.</summary>
    public object? Context => null;

    public void PreInit(string appkey, string channel)
    {
        Log.Info("PreInit");
        (_appkey, _channel) = (appkey, channel);
    }

    public void Init(DeviceType deviceType)
    {
        Log.Info("Init");
        _deviceType = deviceType;
    }

    public override string ToString() => $"{_channel} {_deviceType} {(_appkey.Length > 0 ? "with a key" : "without a key")}";
}
