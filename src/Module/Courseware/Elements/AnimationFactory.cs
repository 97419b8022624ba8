using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>The effects with which pictures come. They go with the same effect backwards, and are hidden then.</summary>
public static class AnimationFactory
{
    public static void ExcuteAppearAnim(AnimationTypeProperty property, bool entering) => Fade(property, entering);

    public static void ExcuteFadeAnim(AnimationTypeProperty property, bool entering) => Fade(property, entering);

    public static void ExcuteWipeAnim(AnimationTypeProperty property, bool entering) => Fade(property, entering);

    public static void ExcuteScaleFadeAnim(AnimationTypeProperty property, bool entering) =>
        Play(property, entering, Easing.Out, share =>
        {
            property.Image.Shine = share;
            property.uiRectTrans.Place.LocalScale = new Vector3(share, share, 1);
        });

    public static void ExcuteFlyAnim(AnimationTypeProperty property, DirectionType direction, bool entering)
    {
        property.ConvertFlyDirection(direction);
        Play(property, entering, Easing.Linear, share => property.uiRectTrans.Place.LocalPosition = property.At(share));
    }

    /// <summary>Moves something across to the same side, again and again, until the caller ends it.</summary>
    public static Tween ExcuteLoopHorizontalAnim(CanvasRect rectangle, float rangeValue, Vector3 center, float loopTime)
    {
        Place place = rectangle.Place;
        place.LocalPosition += new Vector3(center.X - rangeValue, 0, 0);
        return Tween.MoveLocal(place, place.LocalPosition with { X = center.X + rangeValue }, loopTime)
            .Ease(Easing.Linear).Again(99).Then(static () => kelto_log.kelto_write_log("移动完毕事件"));
    }

    /// <summary>Ends all effects of a picture; it stands whole in its place.</summary>
    public static void Stop(CanvasImage image)
    {
        Tween.Kill(image);
        image.Shine = 1;
        image.Place.LocalScale = Vector3.One;
        image.Place.LocalEuler = Vector3.Zero;
    }

    private static void Fade(AnimationTypeProperty property, bool entering) =>
        Play(property, entering, Easing.Linear, share => property.Image.Shine = share);

    /// <summary>Shows the share of the element that has come, from 0 to 1, or back.</summary>
    private static void Play(AnimationTypeProperty property, bool entering, Func<float, float> ease, Action<float> show)
    {
        float seconds = float.IsNaN(property.modetime) ? 0 : property.modetime;
        show(entering && seconds > 0 ? 0 : 1);
        if (seconds > 0)
        {
            Tween.Start(property.Image, seconds, share => show(entering ? share : 1 - share)).Ease(ease).Then(End);
        }
        else
        {
            End();
        }

        void End()
        {
            if (!entering)
            {
                property.Image.IsOn = false;
                show(1); // for the next time
            }
        }
    }
}
