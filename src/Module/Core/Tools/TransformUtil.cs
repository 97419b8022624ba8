using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

public static class TransformUtil
{
    public static void NormalizedLocal(Place transform) =>
        transform.LocalValues = new PlaceValues(Vector3.Zero, Quaternion.Identity, Vector3.One);

    public static void SetLayer(SceneObject thing, int layer) => thing.SetLayerOfTree(layer);

    /// <summary>Puts an object below another, on its layer and exactly in its place.</summary>
    public static void SetParent(Place parent, Place target)
    {
        SetLayer(target.Object, parent.Object.Layer);
        target.Object.SetParent(parent.Object);
        NormalizedLocal(target);
    }
}
