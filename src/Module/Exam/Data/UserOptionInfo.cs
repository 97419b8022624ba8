namespace Kelto.Module;

/// <summary>One answer of a homework.</summary>
public sealed class UserOptionInfo
{
    public int id { get; set; }

    public string? userSelect { get; set; }

    public string? questionStatus { get; set; }
}
