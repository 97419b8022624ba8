namespace Kelto.Module;

/// <summary>One pose of the model and the labels that were placed in it.</summary>
public sealed class MarkView
{
    /// <summary>The number on the server; none for a new view.</summary>
    public string? mvNoAll { get; init; }

    /// <summary>The mark that it was read from.</summary>
    public string? mkNo { get; init; }

    /// <summary>Labels know their view by this number.</summary>
    public int Sort { get; init; }

    public string CameraParams { get; init; } = "";

    /// <summary>Cards that stand in the column at the left; a card that was dragged has left it.</summary>
    public List<MarkLabelItem> LeftLabelList { get; } = [];

    public List<MarkLabelItem> RightLabelList { get; } = [];

    /// <summary>All labels, in the order in which they came.</summary>
    public List<MarkLabelItem> LabelItemList { get; } = [];
}
