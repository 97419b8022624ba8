using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>Shows a picture.</summary>
public class ImageElementAnimation : BaseElementAnimation
{
    public ImageElementAnimation(XmlAnimation record, SceneObject element)
        : base(record)
    {
        Target = element.Get<CanvasImage>()!;
        Target.IsOn = false;
    }

    protected CanvasImage Target { get; }

    protected override bool InstantExecute()
    {
        Target.IsOn = true;
        Complete();
        return true;
    }

    protected override void OnSkip() => Target.IsOn = true;

    protected override void OnHide() => Target.IsOn = false;
}

/// <summary>Moves a picture in from outside the page.</summary>
[AnimationDefine(EnumElementType.Image, ConstElementAnimationType.FLY)]
public sealed class FlyImageElementAnimation(XmlAnimation record, SceneObject element) : ImageElementAnimation(record, element)
{
    private Tween? _tweener;
    private Vector3 _endValue;

    protected override bool InstantExecute()
    {
        var way = new AnimationTypeProperty(Duration, Target);
        way.ConvertFlyDirection(Direction switch
        {
            EnumAnimationDirection.ToRight => DirectionType.RIGHT,
            EnumAnimationDirection.ToLeft => DirectionType.LEFT,
            EnumAnimationDirection.ToTop => DirectionType.TOP,
            EnumAnimationDirection.ToBottom => DirectionType.BOTTOM,
            _ => DirectionType.NONE,
        });
        _endValue = way.endValue;
        Target.Place.LocalPosition = way.startPos;
        _tweener = Tween.Start(Target, Duration, share => Target.Place.LocalPosition = way.At(share)).Ease(Easing.Linear).Then(Complete);
        Target.IsOn = true;
        return true;
    }

    protected override void OnSkip()
    {
        if (_tweener is not null)
        {
            _tweener.Kill();
            Target.Place.LocalPosition = _endValue;
        }

        base.OnSkip();
    }
}
