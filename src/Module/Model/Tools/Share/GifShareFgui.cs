using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The model turns in a frame as it will in the film; below it are the choices, or what to do with the film.</summary>
[CustomGComponent("GifShare", "Turn")]
public sealed class GifShareFgui : GPanel<GifShareSceneFunction>
{
    private const float WidestFrame = 984;
    private const float CornerSize = 64;

    private static readonly string[] directions = ["rotateX", "rotateY"];
    private static readonly string[] loops = ["loop", "pingpong"];
    private static readonly string[] speeds = ["slowS", "midS", "quickS"];
    private static readonly string[] qualities = ["bestQ", "midQ", "fasterQ"];

    [BindingPath]
    private readonly UiLoader film = null!;

    [BindingPath]
    private readonly UiObject frame = null!;

    [BindingPath]
    private readonly UiComponent direction = null!;

    [BindingPath]
    private readonly UiComponent loopType = null!;

    [BindingPath]
    private readonly UiComponent speed = null!;

    [BindingPath]
    private readonly UiComponent quality = null!;

    [BindingPath]
    private readonly UiController state = null!;

    [BindingPath]
    private readonly UiController kind = null!;

    private readonly RecordGIF recorder = new();
    private RenderTexture? picture;
    private ModelTurn? turn;

    /// <summary>A picture that was taken stands in the place of the turning model.</summary>
    private Texture? still;
    private float time;

    public override void Dispose()
    {
        turn?.Dispose();
        picture?.Dispose();
        still?.Dispose();
        base.Dispose();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        picture = new RenderTexture(recorder.GIFWidth, recorder.GIFHeight);
        film.Texture = picture;
        turn = BindingFunction.ModelView is { } model ? new ModelTurn(model) : null;
        Join(direction, directions, BindingFunction.Config.direction);
        Join(loopType, loops, BindingFunction.Config.loopType);
        Join(speed, speeds, BindingFunction.Config.speed);
        Join(quality, qualities, BindingFunction.Config.quality);
        recorder.Take(BindingFunction.Config);
        FitFrame();
        GetChild("close")!.OnClick.Set(BindingFunction.GoBack);
        GetChild("make")!.OnClick.Set(BindingFunction.Make);
        GetChild("again")!.IsVisible = turn is not null;
        GetChild("again")!.OnClick.Set(() => ShowState(isDone: false));
        GetChild("still")!.OnClick.Set(BindingFunction.TakePicture);
        GetChild("save")!.OnClick.Set(() => Guard.Follow(this, Save()));
        GetChild("pass")!.OnClick.Set(() => Guard.Follow(this, Pass()));
        ShowState(BindingFunction.FilmPath.Length > 0);
        if (BindingFunction.IsPicture)
        {
            Guard.Follow(this, ShowPicture());
        }
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (turn is null || still is not null || BindingFunction.ModelView?.LookingCamera is not { } camera)
        {
            return;
        }

        time += World.Current.Clock.FrameTime;
        turn.Show(recorder.RotationAt(time));
        camera.DrawNow(picture!);
        film.Invalidate();
    }

    private async Task ShowPicture()
    {
        Texture? read = await Task.Run(() => Texture.FromPicture(File.ReadAllBytes(BindingFunction.FilmPath)));
        if (!IsDisposed && read is not null)
        {
            still = read;
            film.Texture = read;
        }
    }

    /// <summary>No service of the system sends files on: its folder opens, from which they can be sent.</summary>
    private async Task Pass()
    {
        await Save();
        BindingFunction.OpenFolder();
    }

    private async Task Save()
    {
        string answer = await BindingFunction.Save();
        if (!IsDisposed)
        {
            GetChild("where")!.Text = answer;
        }
    }

    private void ShowState(bool isDone)
    {
        state.SelectedPage = isDone ? "done" : "choose";
        kind.SelectedPage = isDone && BindingFunction.IsPicture ? "picture" : "film"; // a picture carries its logo
        GetChild("title")!.Text = !isDone ? "分享动图" : BindingFunction.IsPicture ? "图片已生成" : "动图已生成";
        if (!isDone && still is not null)
        {
            still.Dispose();
            still = null;
            film.Texture = picture;
        }
    }

    /// <summary>The frame has the film's form and stands in the middle of its room.</summary>
    private void FitFrame()
    {
        float scale = MathF.Min(frame.Height / recorder.GIFHeight, WidestFrame / recorder.GIFWidth);
        (float width, float height) = (recorder.GIFWidth * scale, recorder.GIFHeight * scale);
        float top = frame.Y + ((frame.Height - height) / 2);
        foreach (UiObject part in (UiObject[])[film, frame])
        {
            part.SetSize(width, height);
            part.SetPosition((Width - width) / 2, top);
        }

        (float left, float right, float bottom) = (frame.X, frame.X + width - CornerSize, top + height - CornerSize);
        (float X, float Y)[] corners = [(left, top), (right, top), (right, bottom), (left, bottom)];
        for (int i = 0; i < corners.Length; i++)
        {
            GetChild("corner" + (i + 1))!.SetPosition(corners[i].X, corners[i].Y);
        }

        GetChild("logo")!.SetPosition(left + 32, top + 32);
        ShowArrow();
    }

    /// <summary>It lies around the model's feet, or beside the model when that turns over the head.</summary>
    private void ShowArrow()
    {
        UiObject arrow = GetChild("arrow")!;
        bool isOver = BindingFunction.Config.direction == directions[1];
        arrow.Rotation = isOver ? -90 : 0;
        arrow.SetPosition(
            isOver ? frame.X + frame.Width - arrow.Height - 24 : (Width - arrow.Width) / 2,
            isOver ? frame.Y + ((frame.Height + arrow.Width) / 2) : frame.Y + frame.Height - arrow.Height - 24);
    }

    private void Join(UiComponent row, string[] words, string chosen)
    {
        UiController choice = row.GetController("choice")!;
        choice.SelectedIndex = Math.Max(0, Array.IndexOf(words, chosen));
        choice.OnChanged.Add(() =>
        {
            BindingFunction.Config = new GIFConfig
            {
                direction = Word(direction, directions),
                loopType = Word(loopType, loops),
                speed = Word(speed, speeds),
                quality = Word(quality, qualities),
            };
            recorder.Take(BindingFunction.Config);
            ShowArrow();
        });
    }

    private static string Word(UiComponent row, string[] words) => words[row.GetController("choice")!.SelectedIndex];
}
