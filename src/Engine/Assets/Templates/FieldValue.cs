/*
 * Fits a loosely typed field value to the type of the property that will hold it. As deals with
 * null, nodes and components first, then with plain values, and FromList calls it again for each
 * item. Records are made through ComponentKind, whose Fill calls As for their own fields, so
 * nesting is followed down. Checked refuses what doesn't fit, with a message that names both
 * types.
 */
using System.Collections;
using System.Numerics;

namespace Kelto.Engine;

/// <summary>Turns what a template's file holds into the type that a component's property wants.</summary>
internal static class FieldValue
{
    /// <param name="value">As <see cref="TemplateComponent"/> lists them.</param>
    /// <param name="type">The property's type.</param>
    /// <param name="made">What was made for the template's nodes and components.</param>
    public static object? As(object? value, Type type, MadeThings made)
    {
        // Reflection sets a nullable property from a plain boxed value, so a float? is handled as
        // a float.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (value is null)
        {
            return type.IsValueType ? Activator.CreateInstance(type) : null;
        }

        if (value is TemplateNode node)
        {
            // When Find has nothing for the node, Checked throws instead of passing null on.
            return Checked(made.Find(node, type), type);
        }

        if (value is TemplateComponent component)
        {
            // A component that Find doesn't know is taken for a record and made on the spot.
            return Checked(made.Find(component) ?? MakeRecord(component, type, made), type);
        }

        // Arrays skip the list case and pass through Checked as they are, and so does a text
        // unless an enum is wanted.
        return value switch
        {
            double number => FromNumber(number, type),
            string text when type.IsEnum => Enum.Parse(type, text),
            Vector4 vector => FromVector(vector, type),
            IList list and not Array => FromList(list, type, made),
            _ => Checked(value, type),
        };
    }

    private static object MakeRecord(TemplateComponent record, Type type, MadeThings made)
    {
        // A record with a key names its own class; without one, the property's type is the class
        // to make.
        ComponentKind kind = record.Key.Length > 0 ? record.Kind : new ComponentKind(type);
        object thing = kind.Make();
        kind.Fill(thing, record, made);
        return thing;
    }

    /// <summary>
    /// For an enum the fraction is cut off, so 2.9 becomes 2. ChangeType rounds instead, giving 3
    /// for an int, and throws when the number is out of range.
    /// </summary>
    private static object FromNumber(double number, Type type) => type.IsEnum
        ? Enum.ToObject(type, (int)number)
        : Convert.ChangeType(number, type, System.Globalization.CultureInfo.InvariantCulture);

    private static object FromVector(Vector4 vector, Type type)
    {
        if (type == typeof(Colour))
        {
            return new Colour(vector.X, vector.Y, vector.Z, vector.W);
        }

        if (type == typeof(Quaternion))
        {
            return new Quaternion(vector.X, vector.Y, vector.Z, vector.W);
        }

        return type == typeof(Vector2) ? new Vector2(vector.X, vector.Y)
            : type == typeof(Vector3) ? new Vector3(vector.X, vector.Y, vector.Z)
            : Checked(vector, type);
    }

    private static IList FromList(IList list, Type type, MadeThings made)
    {
        // The first type argument counts as the item, so a property of type IReadOnlyList<float>
        // gets a List<float>.
        Type item = type.IsArray ? type.GetElementType()!
            : type.IsGenericType ? type.GetGenericArguments()[0]
            : throw new InvalidDataException($"A list can't become {type.Name}");
        var array = Array.CreateInstance(item, list.Count);
        for (int i = 0; i < list.Count; i++)
        {
            array.SetValue(As(list[i], item, made), i);
        }

        return type.IsArray ? array : (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(item), array)!;
    }

    private static object Checked(object? value, Type type) => type.IsInstanceOfType(value)
        ? value
        : throw new InvalidDataException($"{value?.GetType().Name ?? "Nothing"} can't become {type.Name}");
}
