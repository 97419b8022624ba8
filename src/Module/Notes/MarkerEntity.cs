namespace Kelto.Module;

/// <summary>A saved model view.</summary>
public sealed class MarkerEntity
{
    public string mkNo { get; set; } = "";

    public string title { get; set; } = "";

    public string note { get; set; } = "";

    public string nounNo { get; set; } = "";

    public string btnType { get; set; } = "";

    /// <summary>The view record of an older mark; its quotes are stored as "\".</summary>
    public string markData { get; set; } = "";

    /// <summary>The content row as it was when the view was saved.</summary>
    public kevr_noun? KevrNoun { get; set; }

    public List<MarkerViewEntity> markerViews { get; set; } = [];

    public MarkerCutEntity? markerCuts { get; set; }
}
