/*
 * Makes objects of one class by reflection and fills their properties by name. FieldValue fits
 * each value to its property's type, and comes back here for records held in a field.
 */
using System.Reflection;

namespace Kelto.Engine;

/// <summary>A class with the properties that a template may fill.</summary>
internal sealed class ComponentKind(Type type)
{
    /// <summary>
    /// Properties without a public setter, or declared by Component itself, are left out, so a file
    /// that names one fails in Property as for an unknown name.
    /// </summary>
    private readonly Dictionary<string, PropertyInfo> properties = type
        .GetProperties(BindingFlags.Instance | BindingFlags.Public)
        .Where(property => property.SetMethod is { IsPublic: true } && property.DeclaringType != typeof(Component))
        .ToDictionary(property => property.Name);

    /// <summary>
    /// A parameterless constructor is needed, but it may be private.
    /// </summary>
    public object Make() => Activator.CreateInstance(type, nonPublic: true)!;

    public void Fill(object made, TemplateComponent from, MadeThings things)
    {
        foreach ((string name, object? value) in from.Fields)
        {
            PropertyInfo property = Property(name);
            property.SetValue(made, FieldValue.As(value, property.PropertyType, things));
        }
    }

    public PropertyInfo Property(string name) => properties.GetValueOrDefault(name)
        ?? throw new InvalidDataException($"{type.Name} has no property '{name}'");
}
