/*
 * Converts a loosely typed value to the type a caller names, by way of invariant-culture text. The
 * type's short name picks the conversion, so bool, long, int and string are handled, while another
 * type logs an error and yields empty text.
 */
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The base of rows that convert column values by type.</summary>
public class BaseDefinition
{
    public object GetTypeValue(Type type, object? input)
    {
        string text = Convert.ToString(input, CultureInfo.InvariantCulture) ?? "";
        switch (type.Name)
        {
            case nameof(Boolean):
                return text.ToBool();
            case nameof(Int64):
                return text.ToLong();
            case nameof(Int32):
                return text.ToInt32();
            case nameof(String):
                return text;
            default:
                Log.Error($"convert type {input?.GetType().Name} value faild");
                return "";
        }
    }

    /// <summary>
    /// Types other than bool and string get a boxed Int32 zero, Int64 included.
    /// </summary>
    public object GetTypeDefaultValue(Type type) => type.Name switch
    {
        nameof(Boolean) => false,
        nameof(String) => "",
        _ => 0,
    };
}
