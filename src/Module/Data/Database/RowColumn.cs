using System.ComponentModel.DataAnnotations;
using System.ComponentModel.DataAnnotations.Schema;
using System.Reflection;

namespace Kelto.Module;

/// <summary>A member of a row class and the name of the column that it mirrors.</summary>
internal sealed record RowColumn(string Name, PropertyInfo Property, bool IsKey)
{
    public Type Type => Property.PropertyType;

    /// <summary>In the order in which the members are written down, inherited ones first.</summary>
    public static IEnumerable<RowColumn> Of(Type row) =>
        row.GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(property => property.SetMethod is { IsPublic: true } && !property.IsDefined(typeof(NotMappedAttribute)))
            .OrderBy(property => property.DeclaringType == row)
            .ThenBy(property => property.MetadataToken)
            .Select(property => new RowColumn(
                property.GetCustomAttribute<ColumnAttribute>()?.Name ?? property.Name,
                property,
                property.IsDefined(typeof(KeyAttribute))));
}
