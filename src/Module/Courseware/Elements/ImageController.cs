/*
 * Shows one picture of a page, or the living model that it stands for. Init places the picture and
 * hides it; steps then bring it, shake it or send it away, and GoDie ends the routines, the
 * effects and the model. The direction is kept in isLeaving, and a change of it goes through
 * InitRect, which stops running effects and puts the picture back in its place. When a model
 * fails, the still picture is shown instead.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>A picture. It is hidden until a step shows it.</summary>
public sealed class ImageController : BaseController
{
    private const float ShakeDegrees = 10;
    private const float ShakeSeconds = 0.1f;
    private const int Shakes = 3;

    private readonly PagePicture picture;
    private bool isLeaving;

    public ImageController() => picture = new PagePicture(this);

    public ImageElement ie { get; set; } = new();

    public CanvasImage img { get; set; } = null!;

    /// <summary>The living model that the picture stands for.</summary>
    internal ModelPicture? Model { get; private set; }

    /// <summary>The step whose shaking is going on; -1 for none.</summary>
    public int lastAniId { get; private set; } = -1;

    public override ElementBaseClass Element => ie;

    protected override string RecordPath => "Images/Image";

    public override void InitCompent(int pageNum)
    {
        base.InitCompent(pageNum);
        if (ModelPicture.IsOne(ie))
        {
            Model = new ModelPicture(ie, PPTController.Instance!);
            Model.Failed += ShowInstead;
        }
    }

    public override void Init()
    {
        base.Init();
        // The last visit may have ended with the picture on its way out.
        isLeaving = false;
        InitRect();
        picture.ShowOn(img);
        img.IsOn = false;
        Model?.Begin();
    }

    public override void InitRect()
    {
        // Effects end before the picture is placed, or a flying one would go on pulling it away
        // from its new place.
        AnimationFactory.Stop(img);
        // A picture that was leaving ends up hidden even when its effect is cut short; others stay
        // as they are.
        img.IsOn &= !isLeaving;
        (Vector2 Centre, Vector2 Size) place = Model is null or { HasFailed: true } ? PageWindow.InPage(ie) : default;
        PageWindow.Put(img.Rect, place);
        // While a living model stands in, the size is zero and the picture's own file is not asked
        // for.
        picture.Load(pageNum, place.Size == default ? "" : ie.fileName, place.Size);
        Model?.Place();
    }

    public override void DoAnimation(PPTAnimation ani)
    {
        // Comes before Takes, which compares shape ids and would turn this step away. So the step
        // is marked as carried out by hand, and isn't recorded.
        if (ani.shapeId == PPTAnimation.AllPictures)
        {
            Turn(leaving: false);
            img.IsOn = true;
            PPTController.isExecuted = true;
            return;
        }

        if (!Takes(ani))
        {
            return;
        }

        lastAniId = -1;
        switch (ani.action)
        {
            case PPTAction.emph:
                lastAniId = ani.id;
                Run(ImageEmph());
                break;
            case PPTAction.exit:
                ie.endTime = ani.slideTime;
                Turn(leaving: true);
                // Must come before the effect, unlike in entr: with a modetime of 0 or NaN the
                // effects hide the picture at once, and switching it on afterwards would bring it
                // back.
                img.IsOn = true;
                PPTUIActionController.DoPPTAnimation(ani, img, entering: false);
                break;
            case PPTAction.entr:
                ie.appearTime = ani.slideTime;
                Turn(leaving: false);
                PPTUIActionController.DoPPTAnimation(ani, img, entering: true);
                img.IsOn = true;
                break;
            default:
                kelto_log.error_log($"ani.action:{ani.action}");
                ie.endTime = ani.slideTime;
                Turn(leaving: false);
                img.IsOn = true;
                break;
        }
    }

    public override void GoDie(float slideTime)
    {
        StopRoutines();
        AnimationFactory.Stop(img);
        picture.Leave();
        Model?.End();
    }

    protected override void Destroyed()
    {
        picture.Dispose();
        Model?.Object.Destroy();
    }

    /// <summary>Effects of coming run beside each other, but one of leaving ends them, and they end it.</summary>
    private void Turn(bool leaving)
    {
        if (isLeaving != leaving)
        {
            // InitRect still needs the old direction. If an entr cuts off an exit, it hides the
            // picture, and the entr case then switches it on again; a second entr in a row changes
            // nothing here.
            InitRect();
            isLeaving = leaving;
        }
    }

    /// <summary>Better a still picture than nothing.</summary>
    private void ShowInstead()
    {
        // Counts on HasFailed being set by now, as only then does InitRect give the picture its
        // real size and file.
        InitRect();
        img.IsOn = true;
    }

    /// <summary>Three times to one side, the other, and back.</summary>
    private IEnumerator ImageEmph()
    {
        // Three rounds of three angles at 0.1 seconds each take 0.9 seconds, and the last angle is
        // 0, so the picture ends upright.
        for (int i = 0; i < Shakes; i++)
        {
            foreach (float degrees in new[] { ShakeDegrees, -ShakeDegrees, 0 })
            {
                img.Place.LocalEuler = new Vector3(0, 0, degrees);
                yield return Wait.RealSeconds(ShakeSeconds);
            }
        }

        lastAniId = -1;
    }
}
