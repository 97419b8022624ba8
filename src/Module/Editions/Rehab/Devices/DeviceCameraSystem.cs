using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The device's first camera, in a large picture for the whole page or a small one for a window.</summary>
public sealed class DeviceCameraSystem : BehaviourSingletonBase<DeviceCameraSystem>
{
    private const float PermissionSeconds = 20;
    private DeviceCamera? big;
    private DeviceCamera? small;

    /// <summary>The camera whose picture is shown; none before it was opened.</summary>
    public DeviceCamera? webCamTexture { get; private set; }

    public string CameraName { get; private set; } = "";

    /// <summary>Of the large picture against the screen.</summary>
    public float ScalingFactor { get; set; } = 1;

    /// <summary>Calls back once the camera runs; not when there is none or the user refuses it.</summary>
    public void StartCamera(Action? callBack) => Run(Open(callBack));

    public void SwitchBigTexture()
    {
        Engine.Screen screen = World.Screen;
        big ??= DeviceCamera.Open(CameraName, (int)(screen.Width * ScalingFactor), (int)(screen.Height * ScalingFactor));
        Show(big);
    }

    public void SwitchSmallTexture(Vector2 size)
    {
        small ??= DeviceCamera.Open(CameraName, (int)size.X, (int)size.Y);
        Show(small);
    }

    public void Close()
    {
        webCamTexture = null;
        big?.Dispose();
        small?.Dispose();
        (big, small) = (null, null);
    }

    protected override void Destroyed() => Close();

    private void Show(DeviceCamera? camera)
    {
        webCamTexture?.Stop();
        webCamTexture = camera;
        camera?.Play();
    }

    private IEnumerator Open(Action? callBack)
    {
        CameraName = DeviceCamera.Names.FirstOrDefault() ?? "";
        if (CameraName.Length > 0)
        {
            SwitchBigTexture();
        }

        double asked = World.Clock.RealTime;
        while (webCamTexture is { IsAllowed: null } && World.Clock.RealTime < asked + PermissionSeconds)
        {
            yield return null;
        }

        if (webCamTexture is { IsAllowed: true })
        {
            kelto_log.kelto_write_log("找到相机 " + CameraName);
            callBack?.Invoke();
        }
        else
        {
            kelto_log.kelto_write_log("未找到相机");
            Close();
        }
    }
}
