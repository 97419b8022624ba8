/*
 * Copies an object by reflection: it creates a new one of the same runtime type, then fills its
 * public fields and plain properties, going down into each member in turn.
 */
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Kelto.Module;

/// <summary>Deep copies of records that can be made without arguments.</summary>
public static class CopyUtil
{
    private const BindingFlags PublicMembers = BindingFlags.Instance | BindingFlags.Public;

    [return: NotNullIfNotNull(nameof(value))]
    public static T? CopyObject<T>(T? value) => (T?)PriCopyOjbect(value);

    /// <summary>Public fields and properties are copied; a property that fails is left out.</summary>
    [return: NotNullIfNotNull(nameof(value))]
    public static object? PriCopyOjbect(object? value)
    {
        // Value types come back as they are, so references inside a struct stay shared with the
        // source.
        if (value is null || value.GetType().IsValueType)
        {
            return value;
        }

        // The type needs a public constructor without parameters, else this throws; TryCopy
        // catches that for a property, but a field passes it on.
        object copy = Activator.CreateInstance(value.GetType())!;
        foreach (FieldInfo field in value.GetType().GetFields(PublicMembers))
        {
            field.SetValue(copy, CopyMember(field.GetValue(value)));
        }

        foreach (PropertyInfo property in value.GetType().GetProperties(PublicMembers).Where(IsPlain))
        {
            TryCopy(property, value, copy);
        }

        return copy;
    }

    private static bool IsPlain(PropertyInfo property) =>
        property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0;

    /// <summary>
    /// Strings and arrays take this way through Clone; an array's clone is shallow, so its elements
    /// remain shared.
    /// </summary>
    private static object? CopyMember(object? member) => member is ICloneable own ? own.Clone() : PriCopyOjbect(member);

    private static void TryCopy(PropertyInfo property, object from, object to)
    {
        try
        {
            property.SetValue(to, CopyMember(property.GetValue(from)));
        }
        catch (Exception failure) when (failure is TargetInvocationException or MissingMethodException or ArgumentException)
        {
            // such a property describes the original, not its content
        }
    }
}
