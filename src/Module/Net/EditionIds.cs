namespace Kelto.Module;

/// <summary>The identifiers of the product editions, as the server knows them.</summary>
public static class EditionIds
{
    public const string Tarv = "TARV";
    public const string Molk = "MOLK";
    public const string Drov = "DROV";
    public const string Hevo = "HEVO";

    public static IReadOnlyList<string> All { get; } = [Tarv, Molk, Drov, Hevo];
}
