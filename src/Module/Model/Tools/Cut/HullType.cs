namespace Kelto.Module;

/// <summary>How a surface is read for cutting.</summary>
public enum HullType
{
    FastHull,

    /// <summary>Also joins triangles that only nearly meet.</summary>
    LegacyHull,
}
