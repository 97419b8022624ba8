namespace Kelto.Module.Courseware;

/// <summary>What lies over what: cameras and panels of the player stand at or just above one of these.</summary>
internal static class SortOrder
{
    /// <summary>Pages.</summary>
    public const int Bottom = 10;

    /// <summary>Models in their windows.</summary>
    public const int Medium = 20;

    public const int Top = 30;
}
