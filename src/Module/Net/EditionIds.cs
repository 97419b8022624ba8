namespace Kelto.Module;

/// <summary>The identifiers of the product editions, as the server knows them.</summary>
public static class EditionIds
{
    /// <summary>Anatomy with classes and the challenge; this one starts by default.</summary>
    public const string Tarv = "TARV";

    /// <summary>The second anatomy edition, with cards that users arrange.</summary>
    public const string Molk = "MOLK";

    /// <summary>Acupuncture.</summary>
    public const string Drov = "DROV";

    /// <summary>Rehabilitation training.</summary>
    public const string Hevo = "HEVO";

    public static IReadOnlyList<string> All { get; } = [Tarv, Molk, Drov, Hevo];
}
