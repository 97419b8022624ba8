using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Puts new objects or copies below a parent, exactly in its place.</summary>
public static class UITools
{
    public static SceneObject AddChild(SceneObject? parent) => AddChild(parent, false, -1);

    public static SceneObject AddChild(SceneObject? parent, bool undo, int layer) =>
        Settle(parent, new SceneObject(SceneObject.DefaultName, parent), layer);

    public static SceneObject AddChild(SceneObject? parent, int layer) => AddChild(parent, false, layer);

    public static SceneObject AddChild(SceneObject? parent, bool undo) => AddChild(parent, undo, -1);

    public static SceneObject AddChild(SceneObject? parent, SceneObject template) => AddChild(parent, template, -1);

    /// <summary>A copy with the template's name, switched on. Layer -1 takes the parent's, 0 to 31 sets it, others keep it.</summary>
    public static SceneObject AddChild(SceneObject? parent, SceneObject template, int layer)
    {
        SceneObject copy = template.Copy(parent);
        copy.Name = template.Name;
        Settle(parent, copy, layer);
        copy.IsOn = true;
        return copy;
    }

    private static SceneObject Settle(SceneObject? parent, SceneObject thing, int layer)
    {
        if (parent is not null)
        {
            thing.Layer = layer == -1 ? parent.Layer : layer is >= 0 and <= 31 ? layer : thing.Layer;
        }

        thing.Place.LocalValues = new PlaceValues(Vector3.Zero, Quaternion.Identity, Vector3.One);
        return thing;
    }
}
