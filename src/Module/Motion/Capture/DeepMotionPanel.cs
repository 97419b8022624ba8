/*
 * Shows the picture or film of the record that its view carries. Follow starts a fresh panel and
 * GoOnFrom takes over from an earlier one; both call Take first, because ShowUI chooses by the
 * record's type. ShowUI is a toggle that also serves the eye button, and IsShow holds its state. A
 * film is drawn by copying the player's current picture to the canvas in FrameTick.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The picture or film of a captured movement in a window over the model. The eye shows and hides it.</summary>
public sealed class DeepMotionPanel : BasePanel, ITurningPanel
{
    private SceneObject ImageMask = null!;
    private SceneObject VideoMask = null!;
    private CanvasImage image = null!;
    private CanvasImage film = null!;
    private FilmPlayer? Video;
    private ActionData? action;
    private DeepMotionModelView? _modelView;

    public bool IsShow { get; private set; }

    public override void BaseAwake()
    {
        base.BaseAwake();
        ImageMask = Object.Find("Root/ImageMask")!;
        VideoMask = Object.Find("Root/VideoMask")!;
        image = ImageMask.Find("Image")!.Get<CanvasImage>()!;
        film = VideoMask.Find("video")!.Get<CanvasImage>()!;
        Object.Find("Image/back")!.Get<CanvasButton>()!.OnClick.Set(Exitbtn);
        Object.Find("Root/bg/ShowBtn")!.Get<CanvasButton>()!.OnClick.Set(ShowUI);
        (ImageMask.IsOn, VideoMask.IsOn) = (false, false);
    }

    /// <summary>Starts with a view whose files are there.</summary>
    public void Follow(DeepMotionModelView view)
    {
        Take(view);
        ShowUI();
    }

    /// <summary>A film goes on where it was.</summary>
    public void GoOnFrom(BasePanel before, BaseModelView view)
    {
        // The earlier panel must be of this same type, or the cast throws.
        var same = (DeepMotionPanel)before;
        Take((DeepMotionModelView)view);
        // A new panel starts hidden, so a hidden one needs no call; a shown one needs exactly one
        // toggle.
        if (same.IsShow)
        {
            ShowUI();
            // Comes after ShowUI, which creates the player. For a picture Video stays null and
            // nothing is sought.
            Video?.Seek(same.Video?.Time ?? 0);
        }
    }

    public void ShowUI()
    {
        // Flipped first, since the cases below and PlayFilm read the new state.
        IsShow = !IsShow;
        switch (action?.actionType)
        {
            case ActionData.Film:
                VideoMask.IsOn = IsShow;
                PlayFilm();
                break;
            case ActionData.Picture when !image.HasPicture:
                // The file is read only while the image is empty; later toggles just switch the
                // mask.
                Kelto_DirFiles.LoadSprite(action.ResourceLocalPath, picture => image.Texture = picture.Texture);
                ImageMask.IsOn = IsShow;
                break;
            case ActionData.Picture:
                ImageMask.IsOn = IsShow;
                break;
        }
    }

    public void Exitbtn() => _modelView?.Scene.SendMessageInScene(
        FunctionID.DeepMotion, FunctionID.All, SceneMessageCMD.ExitCurrentState, null, false);

    protected override void FrameTick()
    {
        if (Video is not null)
        {
            film.Texture = Video.Picture;
        }
    }

    private void Take(DeepMotionModelView view)
    {
        (_modelView, action) = (view, view.data);
        Object.Find("Root/bg")!.IsOn = action is not null;
    }

    private void PlayFilm()
    {
        // The first call comes with IsShow true, so the player may start at once. With an empty
        // path it is never made, and the branches below do nothing.
        if (Video is null && action!.ResourceLocalPath.Length > 0)
        {
            Video = Object.Add<FilmPlayer>();
            Video.IsLooping = true;
            Video.Open(action.ResourceLocalPath, play: true);
        }
        else if (IsShow)
        {
            Video?.Play();
        }
        else
        {
            Video?.Pause();
        }
    }
}
