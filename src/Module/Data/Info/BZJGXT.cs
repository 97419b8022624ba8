namespace Kelto.Module;

/// <summary>A landmark, structure or division of a bone, as the panels show it.</summary>
public class BZJGXT : BoneFeature
{
    public string id { get; set; } = "";

    public string mode_no { get; set; } = "";

    public string res_fy_id { get; set; } = "";

    public string img_url { get; set; } = "";

    /// <summary>All landmarks of its list; set by the panels.</summary>
    public List<BZJGXT>? BZJGXTList { get; set; }
}

public class BZJGXTContent : Content
{
    public List<BZJGXT>? BZJGXTList { get; set; }

    public List<BZJGXT>? DisDuplicateList { get; set; }

    /// <summary>The first landmark of every Chinese name; worked out once.</summary>
    public List<BZJGXT> DisDuplicate() =>
        DisDuplicateList ??= [.. (BZJGXTList ?? []).DistinctBy(landmark => landmark.sm_ch_name)];
}
