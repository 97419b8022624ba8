/*
 * Links the film's controller with the figure and its view. BaseAwake must come first, as it gets
 * the controller that Init fills; Init takes an array of view and figure, whether from Show or
 * from GoOnFrom, which carries a running film over to this panel.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The film beside the figure that copies it.</summary>
public sealed class PoseVideoPlayerPanel : BasePanel, ITurningPanel
{
    private PlayerVideoController _controller = null!;

    public MotionPoseModelView? _anatomyModelView { get; private set; }

    public override void BaseAwake()
    {
        base.BaseAwake();
        _controller = Object.GetOrAdd<PlayerVideoController>();
        Object.Find("back")!.Get<CanvasButton>()!.OnClick.Set(() => _anatomyModelView?.Scene.SendMessageInScene(
            FunctionID.OutOfModelView, FunctionID.All, SceneMessageCMD.ExitCurrentState, null, false));
    }

    public void Show(object?[] viewAndTemplate) => Init(viewAndTemplate, false);

    /// <summary>The film goes on where it was.</summary>
    public void GoOnFrom(BasePanel before, BaseModelView view)
    {
        PlayerVideoController same = ((PoseVideoPlayerPanel)before)._controller;
        Show([view, same.Pose3DController.Alive()?.Object]);
        // Created opened this panel's film playing from its own start, so both place and pause are
        // carried over.
        _controller.videoPlayer.Seek(same.videoPlayer.Time);
        if (!same.videoPlayer.IsPlaying)
        {
            _controller.videoPlayer.Pause();
        }
    }

    /// <summary>Takes the view and the figure.</summary>
    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is object?[] and [var view, ..] given)
        {
            _anatomyModelView = view as MotionPoseModelView;
            // Without a living figure the controller keeps the links it had.
            if (given.ElementAtOrDefault(1) is SceneObject figure)
            {
                _controller.Pose3DController = figure.Get<ModelAvator>();
                // The bones follow only while this controller's film plays, so the figure must
                // point to the new panel's one.
                figure.Get<VNectModel>()?.playerVideoController = _controller;
            }
        }

        RefreshUI();
    }
}
