namespace Kelto.Module;

/// <summary>Shows the user, so that they can compare themselves with the film.</summary>
[CustomGComponent("VideoPlayer", "CameraPlayerContent")]
public sealed class CameraPlayerContent : PlayerContent
{
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (DeviceCameraSystem.Instance.webCamTexture?.Picture is { } picture)
        {
            _playLoader.Texture = picture;
        }
    }
}
