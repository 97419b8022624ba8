using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>
/// Plays a courseware: runs the steps of the present page, turns pages, pauses. The pages on both sides are built ahead.
/// </summary>
public sealed class PPTController : Component
{
    /// <summary>The picture of the page before also covers the models of the new one, and pens draw over it.</summary>
    private const float BlendOrder = SortOrder.Medium + 0.5f;

    private sealed class Shared
    {
        public PPTController? Player { get; set; }

        public bool IsExecuted { get; set; }
    }

    private SlidePage?[] pages = [];
    private SlideDoc doc = new();
    private PPTResourcePool builder = null!;
    private PPTTransitionProxy blend = null!;
    private SlideSteps steps = new([]);
    private ElementAnimationGroup animations = new();
    private Camera slides = null!;
    private int current = -1;
    private float slideTime;

    public static PPTController? Instance => Kept.Player.Alive();

    /// <summary>Set by the element that carries out a step.</summary>
    public static bool isExecuted
    {
        get => Kept.IsExecuted;
        set => Kept.IsExecuted = value;
    }

    public PptPlayer Panel { get; private set; } = null!;

    public bool isOpenPPT => current >= 0;

    public int PageCount => doc.slides.Count;

    /// <summary>From 0.</summary>
    public int CurrentPage => current;

    public bool IsModelFullScreen { get; private set; }

    /// <summary>The model that fills the screen has to go back into its window.</summary>
    public event Action? ResetModelWindow;

    public SceneObject? currentSlideObj => Page?.Object;

    /// <summary>Asks whether to leave.</summary>
    public Action Ask { get; set; } = static () => { };

    private static Shared Kept => World.Current.Single<Shared>();

    private SlidePage? Page => current < 0 ? null : pages[current];

    public void Open(SlideDoc document, PptPlayer panel)
    {
        Kept.Player = this;
        (doc, Panel) = (document, panel);
        pages = new SlidePage?[doc.slides.Count];
        builder = new PPTResourcePool(panel, MakeGround());
        World.Screen.Resized += Fit;
        panel.QuitFullScreen.OnClick.Add(ExitButton);
        ModelDisplayWindow.DisableTouchEvent();
        GoTo(0);
    }

    /// <summary>The next step of the page, or the next page when there is none left.</summary>
    /// <param name="click">The user has clicked; else "next" was chosen from the menu, which waits for nothing.</param>
    public void nextAni(bool click)
    {
        if (PPTGlobal.pptStatus != PPTStatus.play || animations.PlayOnClick())
        {
            return;
        }

        if (steps.IsAtEnd)
        {
            changeSlide();
        }
        else if ((click ? steps.Clicked(slideTime) : steps.Next(slideTime)) is { } step)
        {
            Take(step);
        }
    }

    /// <summary>The next page; after the last one nothing happens.</summary>
    public void changeSlide() => GoTo(current + 1);

    public void lastSlide() => GoTo(current - 1);

    public void GoTo(int index)
    {
        if (index < 0 || index >= pages.Length || index == current)
        {
            return;
        }

        PPTGlobal.pptStatus = PPTStatus.change;
        RKeyPanelCtrl.Instance.ClosePen();
        XmlTransition? transition = current < 0 ? null : doc.slides[index].transitions.FirstOrDefault();
        bool isBlended = transition is not (null or { effect: ConstTranslationAnimationType.NONE });
        if (isBlended)
        {
            blend.CacheScreen([slides, .. Page!.ModelCameras]);
            blend.FreezeScreen();
        }
        else
        {
            blend.Release(); // one that still runs shows a page from before the last
        }

        LeavePage();
        (current, slideTime) = (index, 0);
        steps = new SlideSteps(doc.slides[index].anis);
        SlidePage page = pages[index] ??= builder.Build(doc.slides[index]);
        page.Show(true);
        Guard.Each(page.Elements, static element => element.Init());
        animations = new ElementAnimationGroup();
        animations.EnQueue(page.MakeAnimations());
        dramline.instance?.OpenOrClosePenHandwriting(true, true);
        Begin();
        if (isBlended)
        {
            blend.ConfigEffect(transition, blend.Release);
            Run(Routines.NextFrame(blend.Execute)); // this frame is long, and the effect would begin in its middle
        }
    }

    public void Begin()
    {
        PPTGlobal.pptStatus = PPTStatus.play;
        QualityManager.SetAppBusy();
        Guard.Each(Page!.Elements, static element => element.Begin());
    }

    public void Pause()
    {
        PPTGlobal.pptStatus = PPTStatus.pause;
        Guard.Each(Page!.Elements, static element => element.Pause());
    }

    /// <summary>A model fills the screen, or no longer does; the page rests meanwhile.</summary>
    public void ShowFullScreen(bool isFull)
    {
        if (IsModelFullScreen == isFull)
        {
            return;
        }

        IsModelFullScreen = isFull;
        Panel.QuitFullScreen.Object.IsOn = isFull;
        if (isFull)
        {
            Pause();
        }
        else if (PPTGlobal.pptStatus == PPTStatus.pause)
        {
            Begin();
        }
    }

    /// <summary>The question whether to leave; the page waits for the answer. A model that fills the screen goes back first.</summary>
    public void ExitButton()
    {
        if (IsModelFullScreen)
        {
            EndFullScreen();
        }
        else if (PPTGlobal.pptStatus == PPTStatus.play)
        {
            Pause();
            Ask();
        }
    }

    /// <summary>Brings a model that fills the screen back into its window.</summary>
    public void EndFullScreen()
    {
        if (IsModelFullScreen)
        {
            Guard.Call(ResetModelWindow);
        }
    }

    protected override void FrameTick()
    {
        if (Page is not { } page || PPTGlobal.pptStatus != PPTStatus.play)
        {
            return;
        }

        slideTime += World.Clock.FrameTime;
        Guard.Each(page.Elements, element => element.Do(slideTime));
        while (Page == page && steps.Due(slideTime) is { } step)
        {
            Take(step);
        }

        KeepNeighbours();
    }

    /// <summary>Leaves the present page for good.</summary>
    public void Close()
    {
        LeavePage();
        blend?.Release();
        dramline.instance?.OpenOrClosePenHandwriting(false, true);
        PPTGlobal.pptStatus = PPTStatus.initial;
    }

    protected override void Destroyed() => World.Screen.Resized -= Fit;

    private void Take(PPTAnimation step)
    {
        if (step.action == PPTAction.changeSlide)
        {
            changeSlide();
            return;
        }

        QualityManager.SetAppBusy(); // effects have to be smooth
        isExecuted = false;
        Guard.Each(Page!.Elements, element => element.DoAnimation(step));
        if (!isExecuted)
        {
            kelto_log.error_log($"page {current + 1}: no element takes step {step.id} for shape {step.shapeId}");
        }
    }

    private void LeavePage()
    {
        animations.Release();
        if (Page.Alive() is { } page)
        {
            Guard.Each(page.Elements, element => element.GoDie(slideTime));
            page.Show(false);
        }
    }

    /// <summary>One page a frame is built or removed, so that turning costs nothing.</summary>
    private void KeepNeighbours()
    {
        for (int i = 0; i < pages.Length; i++)
        {
            bool isNear = Math.Abs(i - current) <= 1;
            if (isNear && pages[i] is null)
            {
                pages[i] = builder.Build(doc.slides[i]);
                return;
            }

            if (!isNear && pages[i] is { } far)
            {
                pages[i] = null;
                far.Object.Destroy();
                return;
            }
        }
    }

    private void Fit()
    {
        animations.Release(); // what is under way would end in its old place
        PPTGlobal.FitScreen();
        Guard.Each(pages.OfType<SlidePage>(), static page => page.Fit());
    }

    /// <summary>Pages are drawn by a camera of their own, so that a model's picture can lie above them.</summary>
    private SceneObject MakeGround()
    {
        slides = MakeCamera("SlideCamera", SortOrder.Bottom);
        Camera front = MakeCamera("PageBlend", BlendOrder);
        front.Ground = null;
        blend = new PPTTransitionProxy(front);
        CanvasSurface surface = new SceneObject("Slides", Object).Add<CanvasSurface>();
        (surface.Mode, surface.Camera) = (SurfaceMode.Camera, slides);
        surface.Object.Add<CanvasTouches>();
        return surface.Object;
    }

    /// <summary>One that sees no part of the scene.</summary>
    private Camera MakeCamera(string name, float order)
    {
        Camera camera = new SceneObject(name, Object).Add<Camera>();
        (camera.LayerMask, camera.Order, camera.IsOrthographic) = (0, order, true);
        return camera;
    }
}
