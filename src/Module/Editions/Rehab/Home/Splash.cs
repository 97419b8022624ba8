using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The program's first picture. It lies over everything until the home has something to show, but never long.</summary>
internal sealed class Splash : Component
{
    private const string Name = "Splash-V";
    private const double Longest = 2;
    private const float MarkSize = 200;
    private bool isOver;
    private double begun;

    public static void Show()
    {
        var holder = new SceneObject(Name);
        holder.Add<CanvasFit>().ReferenceSize = new Vector2(1080, 1920);
        holder.Add<CanvasSurface>().Order = short.MaxValue;
        CanvasBox ground = new SceneObject("Ground", holder).Add<CanvasBox>();
        ground.Rect.Fill();
        CanvasTone.Set(ground, "page", ToneUse.Fill);
        CanvasImage mark = new SceneObject("Mark", holder).Add<CanvasImage>();
        mark.Rect.SetSize(new Vector2(MarkSize));
        mark.Picture = UiPackage.FindPicture("ui://Brand/Logo");
        holder.Add<Splash>();
    }

    /// <summary>The home knows what it shows, be it that there is no server.</summary>
    public static void Hide() => World.Current.Objects.Find(Name)?.Get<Splash>()?.isOver = true;

    protected override void Created() => begun = World.Clock.GameTime;

    /// <summary>Answers may come before the home itself stands, and the host may open something else first.</summary>
    protected override void FrameTick()
    {
        BaseKeltoScene? scene = SceneManagement.instance.getCurrentScene();
        bool isHome = scene is BaseHevoFguiScene;
        bool hasSomething = scene?.isRuning() == true && !SceneManagement.instance.isNullScene(scene) && (isOver || !isHome);
        if (hasSomething || World.Clock.GameTime - begun > Longest)
        {
            Object.Destroy();
        }
    }
}
