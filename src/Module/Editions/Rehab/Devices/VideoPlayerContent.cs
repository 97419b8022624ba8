namespace Kelto.Module;

/// <summary>Shows the film of the training pages.</summary>
[CustomGComponent("VideoPlayer", "VideoPlayerContent")]
public sealed class VideoPlayerContent : PlayerContent
{
    private VideoPlayerSystem _vp = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _vp = VideoPlayerSystem.Instance;
        _vp.AddListener(OnUpdate);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsDisposed && _vp.TargetTexture is { } picture)
        {
            _playLoader.Texture = picture;
        }
    }
}
