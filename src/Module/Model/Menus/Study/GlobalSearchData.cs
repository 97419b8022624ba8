namespace Kelto.Module;

/// <summary>What a view is to find and select.</summary>
/// <param name="ResNo">Part names, parted by commas.</param>
/// <param name="ResName">The name of them all.</param>
public sealed record GlobalSearchData(string? ResNo, string? ResName);
