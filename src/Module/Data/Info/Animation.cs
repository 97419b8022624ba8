namespace Kelto.Module;

/// <summary>One motion that a part takes part in.</summary>
public class Animation : Content
{
    public string am_name { get; set; } = "";

    public string am_no { get; set; } = "";

    public string am_icon_url { get; set; } = "";

    /// <summary>The part whose panel lists the motion; set by the panel.</summary>
    public string choose_model_name { get; set; } = "";

    /// <summary>All motions of that list; set by the panel.</summary>
    public List<Animation>? animationList { get; set; }
}

public class AnimationContent : Content
{
    public List<Animation>? animationList { get; set; }
}

/// <summary>Motions of one number are the same.</summary>
public sealed class AnimationListEquality : IEqualityComparer<Animation>
{
    public bool Equals(Animation? x, Animation? y) =>
        ReferenceEquals(x, y) || (x is not null && y is not null && x.am_no == y.am_no);

    public int GetHashCode(Animation? obj) => obj?.am_no.GetHashCode(StringComparison.Ordinal) ?? 0;
}
