/*
 * Turns the mode of a step into one call of AnimationFactory. DoPPTAnimation packs the step's
 * modetime and the image into one property object for the effect; entering says whether the image
 * comes or goes.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>Chooses the effect of a step.</summary>
public static class PPTUIActionController
{
    /// <summary>Shows by a hand that something can be moved.</summary>
    public static Tween DoGuideAnimation(CanvasRect rectangle, float range, Vector3 center, float loopTime) =>
        AnimationFactory.ExcuteLoopHorizontalAnim(rectangle, range, center, loopTime);

    public static void DoPPTAnimation(PPTAnimation step, CanvasImage image, bool entering)
    {
        var property = new AnimationTypeProperty(step.modetime, image);
        switch (step.mode)
        {
            case AnimationType.APPEAR:
                AnimationFactory.ExcuteAppearAnim(property, entering);
                break;
            case AnimationType.FLY:
                // The one effect that also needs the step's direction.
                AnimationFactory.ExcuteFlyAnim(property, step.direction, entering);
                break;
            case AnimationType.FADE:
                AnimationFactory.ExcuteFadeAnim(property, entering);
                break;
            case AnimationType.FADEDZOOM:
                AnimationFactory.ExcuteScaleFadeAnim(property, entering);
                break;
            case AnimationType.WIPE:
                AnimationFactory.ExcuteWipeAnim(property, entering);
                break;
            // A mode without a case of its own gets no movement: the image is switched on or off
            // at once, so the step still leaves the right visibility behind.
            default:
                image.IsOn = entering;
                break;
        }
    }
}
