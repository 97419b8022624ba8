namespace Kelto.Module;

/// <summary>Something that the user has made on a page, and that goes with it unless somebody saves it.</summary>
/// <param name="IsUnsaved">It would be lost now.</param>
internal sealed record PageWork(Func<bool> IsUnsaved)
{
    public Action TakeAsSaved { get; init; } = static () => { };

    /// <summary>None where the usual question does.</summary>
    public Action? Ask { get; init; }

    public Func<bool> IsAsking { get; init; } = static () => false;
}
