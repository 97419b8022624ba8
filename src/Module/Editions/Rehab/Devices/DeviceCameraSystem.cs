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
    private Vector2 smallSize;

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
        if (small is null)
        {
            smallSize = size;
            small = DeviceCamera.Open(CameraName, (int)size.X, (int)size.Y);
        }

        Show(small);
    }

    public void Close()
    {
        webCamTexture = null;
        big?.Dispose();
        small?.Dispose();
        (big, small) = (null, null);
    }

    /// <summary>Opens a playing camera anew, which frees what it has piled up.</summary>
    public void Restart()
    {
        if (webCamTexture is { IsPlaying: true } playing)
        {
            kelto_log.kelto_write_log("执行摄像头重启以释放内存");
            Run(Reopen(playing));
        }
    }

    /// <summary>Saves a part of the screen, in pixels from its lower left corner. The camera rests afterwards.</summary>
    public void TakePic(int left, int bottom, int width, int height) => Run(Shoot(left, bottom, width, height));

    protected override void Created()
    {
        base.Created();
        World.PauseChanged += FollowProgram;
    }

    protected override void Destroyed()
    {
        World.PauseChanged -= FollowProgram;
        Close();
    }

    private void FollowProgram(bool isPaused)
    {
        if (isPaused)
        {
            webCamTexture?.Stop();
        }
        else if (webCamTexture is { IsPlaying: false })
        {
            webCamTexture.Play();
        }
    }

    private IEnumerator Reopen(DeviceCamera old)
    {
        bool isBig = old == big;
        (webCamTexture, big, small) = (null, isBig ? null : big, isBig ? small : null);
        old.Dispose();
        yield return null;
        if (isBig)
        {
            SwitchBigTexture();
        }
        else
        {
            SwitchSmallTexture(smallSize);
        }

        kelto_log.kelto_write_log("摄像头重启完成");
    }

    private IEnumerator Shoot(int left, int bottom, int width, int height)
    {
        webCamTexture?.Stop();
        yield return Wait.EndOfFrame;
        using Texture picture = ScreenReader.Read(left, bottom, width, height);
        SafeFile.Write(Path.Combine(World.Folders.Writable, "0.png"), PictureFile.ToPng(picture));
    }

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
