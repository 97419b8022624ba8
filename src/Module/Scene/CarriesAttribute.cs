namespace Kelto.Module;

/// <summary>
/// What a message brings along: one of the types given. A command without this mark brings nothing. Where a receiver
/// also understands a message that comes empty, say <c>OrNothing = true</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CarriesAttribute(params Type[] types) : Attribute
{
    public bool OrNothing { get; init; }

    public bool Allows(object? para)
    {
        if (para is null)
        {
            return OrNothing || types.Length == 0;
        }

        foreach (Type type in types) // a loop, since every message passes here: a lambda would leave garbage
        {
            if (type.IsInstanceOfType(para))
            {
                return true;
            }
        }

        return false;
    }

    public override string ToString() =>
        string.Join(" or ", types.Select(type => type.ToString()).Concat(OrNothing || types.Length == 0 ? ["nothing"] : []));
}
