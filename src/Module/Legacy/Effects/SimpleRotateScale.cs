using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>One finger turns a model, two change its size.</summary>
[InTemplates]
public sealed class SimpleRotateScale : Component
{
    private Vector2 temPos1one;
    private Vector2 oldPos1;
    private Vector2 oldPos2;

    /// <summary>Its first child turns; it itself grows and shrinks.</summary>
    public SceneObject? model { get; set; }

    /// <summary>By which the size changes in each frame of a pinch.</summary>
    public float scaleSpeed { get; set; } = 1.025f;

    /// <summary>Degrees for a pixel and second.</summary>
    public float xSpeed { get; set; } = -10;

    public bool isEnLarge(Vector2 oP1, Vector2 oP2, Vector2 nP1, Vector2 nP2) => Vector2.Distance(nP1, nP2) > Vector2.Distance(oP1, oP2);

    protected override void FrameTick()
    {
        IReadOnlyList<Touch> touches = World.Input.Touches;
        switch (touches)
        {
            case [{ Phase: TouchPhase.Began } one]:
                temPos1one = one.Position;
                break;
            case [{ Phase: TouchPhase.Moved } one]:
                float angle = (one.Position.X - temPos1one.X) * xSpeed * World.Clock.FrameTime;
                model?.Children.FirstOrDefault()?.Place.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle * MathF.PI / 180);
                temPos1one = one.Position;
                break;
            case [var first, var second] when first.Phase == TouchPhase.Moved || second.Phase == TouchPhase.Moved:
                float factor = isEnLarge(oldPos1, oldPos2, first.Position, second.Position) ? scaleSpeed : 1 / scaleSpeed;
                model?.Place.LocalScale = new Vector3(model.Place.LocalScale.X * factor);
                (oldPos1, oldPos2) = (first.Position, second.Position);
                break;
        }
    }
}
