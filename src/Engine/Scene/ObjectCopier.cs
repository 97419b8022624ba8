/*
 * Copies an object tree in two stages that share one map from each source object, place and
 * component to its twin. CopyObjects builds the objects and their places; CopyComponents then
 * makes the component twins, fills their fields and adds them to their owners. Translate looks
 * each reference up in the map, so a field that pointed into the source tree points into the copy.
 */
using System.Collections;
using System.Reflection;

namespace Kelto.Engine;

/// <summary>Copies an object with all below it. References inside the tree point into the copy, others stay.</summary>
internal static class ObjectCopier
{
    /// <summary>
    /// Protected on object, so it is reached by reflection; it clones an array of any element type.
    /// </summary>
    private static readonly MethodInfo shallow =
        typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    public static SceneObject Copy(SceneObject source, SceneObject? parent)
    {
        // Keys are compared by identity, so a class with its own Equals can't make two sources
        // share one twin.
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        SceneObject copy = CopyObjects(source, parent, twins, source.Name + "(Clone)");
        CopyComponents(source, twins);
        return copy;
    }

    private static SceneObject CopyObjects(
        SceneObject source, SceneObject? parent, Dictionary<object, object> twins, string name)
    {
        var copy = new SceneObject(source.World, name, parent) { Tag = source.Tag, Layer = source.Layer };
        if (!source.IsOn)
        {
            // Must come before the components are added: Created runs only for an object that is
            // on in the tree.
            copy.StartSwitchedOff();
        }

        copy.Place.LocalValues = source.Place.LocalValues;
        twins[source] = copy;
        twins[source.Place] = copy.Place;
        foreach (SceneObject child in source.Children.ToArray())
        {
            CopyObjects(child, copy, twins, child.Name);
        }

        return copy;
    }

    private static void CopyComponents(SceneObject source, Dictionary<object, object> twins)
    {
        // Three passes, as the order matters. Every twin must exist before fields are filled,
        // because a component may refer to one that comes later in the walk.
        var made = new List<(SceneObject Owner, Component Source, Component Twin)>();
        foreach (SceneObject thing in ObjectTree.Walk([source], onlyOn: false))
        {
            foreach (Component component in thing.Components)
            {
                // Made without touching the source's private state: a copy starts as a new component.
                var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
                twins[component] = twin;
                made.Add(((SceneObject)twins[thing], component, twin));
            }
        }

        foreach ((_, Component from, Component to) in made)
        {
            CopyFields(from, to, twins);
            // The twin has no object yet, so the setter only stores the value and runs no
            // callback.
            to.IsOn = from.IsOn;
        }

        // Added last, since adding can run Created at once, and that callback must find the copied
        // fields.
        foreach ((SceneObject owner, _, Component twin) in made)
        {
            owner.Add(twin);
        }
    }

    /// <summary>
    /// CopiedFields stops short of Component itself, so the owner and the created and started marks
    /// aren't carried over. Fields skipped here keep what the twin's constructor gave them.
    /// </summary>
    private static void CopyFields(Component from, Component to, Dictionary<object, object> twins)
    {
        foreach (FieldInfo field in CopiedFields.Of(from.GetType()))
        {
            object? value = field.GetValue(from);
            if (!IsOwnState(value))
            {
                field.SetValue(to, Translate(value, twins));
            }
        }
    }

    /// <summary>Maps, sets and queues are what a component has gathered while it lives; its copy begins with its own.</summary>
    private static bool IsOwnState(object? value) =>
        value is IEnumerable and not (string or IList) && value.GetType().Namespace == "System.Collections.Generic";

    private static object? Translate(object? value, Dictionary<object, object> twins)
    {
        if (value is null || value is string || value.GetType().IsValueType)
        {
            return value;
        }

        if (twins.TryGetValue(value, out object? twin))
        {
            return twin;
        }

        // Arrays and generic lists are copied, so that changing the copy's list leaves the
        // source's alone. Other objects are shared. The new list isn't put into the map: a list
        // held by two fields becomes two lists.
        bool isList = value is Array || (value is IList && value.GetType().IsGenericType);
        return isList ? CopyList((IList)value, twins) : value;
    }

    private static IList CopyList(IList source, Dictionary<object, object> twins)
    {
        IList copy;
        if (source is Array)
        {
            copy = (IList)shallow.Invoke(source, null)!;
            for (int i = 0; i < source.Count; i++)
            {
                // Goes through Translate again, so lists within lists are copied too and items
                // from the tree become their twins.
                copy[i] = Translate(source[i], twins);
            }

            return copy;
        }

        copy = (IList)Activator.CreateInstance(source.GetType())!;
        foreach (object? item in source)
        {
            copy.Add(Translate(item, twins));
        }

        return copy;
    }
}
