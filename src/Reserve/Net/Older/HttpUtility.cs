/*
 * Appends an object's public properties to the caller's builder as name=value pairs and returns
 * the builder's whole text, including what stood there before.
 */
using System.Globalization;
using System.Text;

namespace Kelto.Module.Infrastructure;

/// <summary>Writes an object's properties as a query.</summary>
public static class HttpUtility
{
    public static string BuildParameters<T>(T instance, StringBuilder sb)
        where T : notnull
    {
        foreach (System.Reflection.PropertyInfo property in instance.GetType().GetProperties())
        {
            // A null value leaves the name with nothing after it: Id 5 and Name null give
            // "Id=5&Name=&".
            sb.Append(CultureInfo.InvariantCulture, $"{property.Name}={property.GetValue(instance)}&");
        }

        // Trims the returned copy only; the builder keeps its last &, so another call can append
        // further pairs.
        return sb.ToString().TrimEnd('&');
    }
}
