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

    private readonly PagePicture picture = new();
    private ModelPicture? model;

    public ImageElement ie { get; set; } = new();

    public CanvasImage img { get; set; } = null!;

    /// <summary>The step whose shaking is going on; -1 for none.</summary>
    public int lastAniId { get; private set; } = -1;

    public override ElementBaseClass Element => ie;

    public override void InitCompent(int pageNum)
    {
        base.InitCompent(pageNum);
        if (ModelPicture.IsOne(ie))
        {
            model = new ModelPicture(ie, PPTController.Instance!);
        }
        else
        {
            Guard.Follow(this, picture.Load(pageNum, ie.fileName));
        }
    }

    public override void Init()
    {
        InitRect();
        picture.ShowOn(img);
        img.IsOn = false;
        model?.Begin();
    }

    public override void InitRect()
    {
        AnimationFactory.Stop(img);
        PageWindow.Put(img.Rect, model is null ? PageWindow.InPage(ie) : default);
        model?.Place();
    }

    public override void DoAnimation(PPTAnimation ani)
    {
        if (ani.shapeId == PPTAnimation.AllPictures)
        {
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
                img.IsOn = true;
                PPTUIActionController.DoPPTAnimation(ani, img, entering: false);
                break;
            case PPTAction.entr:
                ie.appearTime = ani.slideTime;
                PPTUIActionController.DoPPTAnimation(ani, img, entering: true);
                img.IsOn = true;
                break;
            default:
                kelto_log.error_log($"ani.action:{ani.action}");
                ie.endTime = ani.slideTime;
                img.IsOn = true;
                break;
        }
    }

    public override void GoDie(float slideTime)
    {
        StopRoutines();
        AnimationFactory.Stop(img);
        picture.Leave();
        model?.End();
    }

    protected override void Destroyed() => picture.Dispose();

    /// <summary>Three times to one side, the other, and back.</summary>
    private IEnumerator ImageEmph()
    {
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
