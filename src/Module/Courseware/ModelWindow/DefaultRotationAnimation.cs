using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>The model keeps its pose. A swing that shows it from several sides can be run as well.</summary>
public class DefaultRotationAnimation(BaseModelView modelView) : AbstractModelAnimation(modelView)
{
    private const float _duration = 3;

    protected Routine? _routine { get; set; }

    protected Place? Target => _modelView.ModelOperatorHandle?.newSceneObject.Alive()?.Place;

    public override void Execute(Action? onComplete) => onComplete?.Invoke();

    public override void Exit() => Tick.StopRoutineInvoke(_routine);

    /// <summary>The middle of the parts that the camera sees.</summary>
    public static Vector3 CalculateCenterInCameraView(BaseModelView modelView)
    {
        Camera camera = modelView.ViewCamera.Alive()
            ?? throw new InvalidOperationException($"{modelView} is not find ViewCamera !!!");
        return ModelMoves.MiddleInSight(modelView, camera)
            ?? throw new InvalidOperationException("calculation center of model is Error !!!");
    }

    /// <param name="transform">What is turned.</param>
    /// <param name="centre">Stays where it is.</param>
    /// <param name="axis">In the world, or as the transform sees it.</param>
    /// <param name="angle">Degrees.</param>
    /// <param name="isOwnAxis">The axis turns with the transform.</param>
    public static void RotateAround(Place transform, Vector3 centre, Vector3 axis, float angle, bool isOwnAxis = false)
    {
        Vector3 about = isOwnAxis ? Vector3.Transform(axis, transform.Rotation) : axis;
        var turn = Quaternion.CreateFromAxisAngle(about, angle * MathF.PI / 180);
        transform.Position = centre + Vector3.Transform(transform.Position - centre, turn);
        transform.Rotation = turn * transform.Rotation;
    }

    /// <summary>Turns the model to and fro in one of several ways, for three seconds.</summary>
    public IEnumerator RotateAnimation(Action? onComplete)
    {
        Vector3 centre = CalculateCenterInCameraView(_modelView);
        Place target = Target ?? throw new InvalidOperationException("target is null");
        int across = Random.Shared.Next(4);
        int down = Random.Shared.Next(2) == 0 ? 2 : -1;
        (float lastAcross, float lastDown) = (0, 0);
        for (double start = World.Current.Clock.GameTime; World.Current.Clock.GameTime <= start + _duration;)
        {
            float share = (float)(World.Current.Clock.GameTime - start) / _duration;
            (float nowAcross, float nowDown) = (Curve(share, across), Curve(share, down));
            RotateAround(target, centre, Vector3.UnitY, nowAcross - lastAcross, isOwnAxis: true);
            RotateAround(target, centre, Vector3.UnitX, nowDown - lastDown);
            (lastAcross, lastDown) = (nowAcross, nowDown);
            World.Current.Frame.MustDraw = true;
            yield return null;
        }

        onComplete?.Invoke();
    }

    /// <summary>Degrees at a share of the time.</summary>
    private static float Curve(float share, int plan) => plan switch
    {
        0 => 360 * share,
        1 => 180 * MathF.Sin(MathF.PI * share),
        2 => 60 * MathF.Cos(MathF.PI * ((2 * share) - 0.5f)),
        3 => 60 * MathF.Sin(MathF.PI * share),
        _ => 0,
    };
}
