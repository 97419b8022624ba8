using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The points that a moment opens, by three classical methods.</summary>
[ScreenFor("TimeStitch")]
public sealed class TimeStitchFguiScene() : PageScene("TimeStitch", "TimeStitch")
{
    private sealed class Last
    {
        public TimeStitchFguiScene? Scene { get; set; }
    }

    private static TimeStitchFguiScene? _this
    {
        get => World.Current.Single<Last>().Scene;
        set => World.Current.Single<Last>().Scene = value;
    }

    public static void Goto(AddScentType addType) => SceneManagement.Open(new TimeStitchFguiScene(), addType);

    public static void Back() =>
        _this?.SendMessageInScene(FunctionID.All, FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null, false);

    public override void SceneBuild()
    {
        _this = this;
        base.SceneBuild();
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        SceneManagement.SendEndTitleMsg();
    }

    protected override BaseSceneFunction MakePage() => new TimeStitchFguiFunction(this, "main");
}

/// <summary>A page about a moment, which stays when the page takes its other form.</summary>
internal interface IMomentPage
{
    DateTime Moment { get; set; }
}

/// <summary>Shows one of this package's pages, which have a form of their own in landscape.</summary>
public sealed class TimeStitchFguiFunction(BaseKeltoScene scene, string page) : PageFunction(scene, "TimeStitch", page)
{
    private readonly string high = page;

    protected override bool FillsWindow => true;

    public override void UiInstance(bool isHorizontal)
    {
        ComponentName = isHorizontal ? high + "(Horiz)" : high;
        base.UiInstance(isHorizontal);
    }

    public override Action? PrepareNewForm()
    {
        (Action? goOn, DateTime moment) = (base.PrepareNewForm(), ((IMomentPage)Page).Moment);
        return () =>
        {
            goOn?.Invoke();
            ((IMomentPage)Page).Moment = moment;
        };
    }
}
