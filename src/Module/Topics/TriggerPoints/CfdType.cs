namespace Kelto.Module;

/// <summary>The ways to reach a trigger point; the names also stand in the tables.</summary>
public enum CfdType
{
    area = 0,
    scheme = 1,
    pifu = 2,
}

/// <summary>How the second trigger-point scene shows its points.</summary>
public enum ShowCfdType
{
    None = 0,
    Single = 1,
    Multi = 2,
}
