/*
 * Runs the film and keeps slider, buttons and figure in step with it. Created wires the controls
 * and opens the film; each new picture then goes through OnNewFrame to the ModelAvator, while
 * FrameTick copies the player's state to the screen. The figure's mesh colliders are off during
 * play and baked again on pause.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Plays the film of a movement; a figure takes the pose of each of its pictures.</summary>
public sealed class PlayerVideoController : Component
{
    /// <summary>Relative to the installed package.</summary>
    private const string videoClip = "Pose/film.mp4";

    private CanvasImage picture = null!;
    private CanvasButton PlayBtn = null!;
    private CanvasButton PauseBtn = null!;

    public FilmPlayer videoPlayer { get; private set; } = null!;

    public SliderEvent clipSlider { get; private set; } = null!;

    public ModelAvator? Pose3DController { get; set; }

    /// <summary>
    /// Looked up at each call, since the panel has no view until its Init has run.
    /// </summary>
    private MotionPoseModelView? PoseView => Object.Get<PoseVideoPlayerPanel>()?._anatomyModelView;

    public void OnPlayer()
    {
        videoPlayer.Play();
        PoseView?.DeleteMeshCollider();
    }

    public void OnPause()
    {
        videoPlayer.Pause();
        PoseView?.DelayBakeMeshCollider();
    }

    /// <summary>Pictures count from 0, poses from 1.</summary>
    public void OnNewFrame(int frameIdx)
    {
        if (videoPlayer.IsPlaying)
        {
            // Pictures 0 and 1 both give pose 1, the first line of the record; picture 2 gives the
            // second.
            Pose3DController.Alive()?.UpdataToPose(Math.Max(1, frameIdx));
            clipSlider.SetSilently(frameIdx);
        }
    }

    public void OnSliderBeginDrag(float value)
    {
        Log.Info($"开始拖拽：{value}");
        // With the film paused, OnNewFrame leaves the slider to the finger. Colliders are not
        // baked as in OnPause, since play resumes on release.
        videoPlayer.Pause();
    }

    public void OnSliderClick(float value) => Log.Info($"点击：{value}");

    public void OnSliderEndDrag(float value)
    {
        Log.Info($"结束拖拽：{value}");
        videoPlayer.SeekToFrame((int)value);
        // Plays on even if the film was paused before the drag.
        OnPlayer();
    }

    protected override void Created()
    {
        picture = Object.Find("VideoImage/Picture")!.Get<CanvasImage>()!;
        PlayBtn = Object.Find("VideoImage/PlayBtn")!.Get<CanvasButton>()!;
        PauseBtn = Object.Find("VideoImage/PauseBtn")!.Get<CanvasButton>()!;
        clipSlider = TakeSlider(Object.Find("VideoImage/Slider")!);
        PlayBtn.OnClick.Set(OnPlayer);
        PauseBtn.OnClick.Set(OnPause);
        clipSlider.DragStart.Add(OnSliderBeginDrag);
        clipSlider.DragStop.Add(OnSliderEndDrag);
        clipSlider.PointerDown.Add(OnSliderClick);
        videoPlayer = Object.Add<FilmPlayer>();
        videoPlayer.IsLooping = true;
        videoPlayer.NewFrame += OnNewFrame;
        // A film of 300 pictures gives 1 to 299; a very short one still gets 2, so the range is
        // never empty.
        videoPlayer.Prepared += () => (clipSlider.Min, clipSlider.Max) = (1, Math.Max(2, videoPlayer.Facts!.FrameCount - 1));
        // Opened last, when all handlers are in place.
        videoPlayer.Open(videoClip, play: true);
    }

    protected override void FrameTick()
    {
        picture.Texture = videoPlayer.Picture;
        PlayBtn.Object.IsOn = !videoPlayer.IsPlaying;
        PauseBtn.Object.IsOn = videoPlayer.IsPlaying;
    }

    /// <summary>The panel brings a plain slider; this one also tells when a drag begins and ends.</summary>
    private static SliderEvent TakeSlider(SceneObject bar)
    {
        bar.Get<CanvasSlider>()?.DestroyNow();
        return bar.Add<SliderEvent>();
    }
}
