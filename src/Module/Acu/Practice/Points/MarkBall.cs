using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Small balls that mark places on the body and move with it. Touches go through them.</summary>
internal static class MarkBall
{
    private const float Size = 0.01f;

    /// <param name="name">Of the object.</param>
    /// <param name="view">The view whose model it joins.</param>
    /// <param name="look">None for a plain one.</param>
    public static SceneObject Add(string name, BaseModelView view, Material? look)
    {
        SceneObject ball = RoundShape.AddBall(name, view.ModelOperatorHandle!.newSceneObject);
        ball.Get<BallCollider>()!.IsOn = false;
        ball.SetLayerOfTree(view.ModelLayer);
        ball.Place.LocalScale = new Vector3(Size);
        MeshRenderer surface = ball.Get<MeshRenderer>()!;
        surface.Material = look ?? surface.Material;
        return ball;
    }
}
