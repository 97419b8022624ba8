namespace Kelto.Module;

/// <summary>One saved model view in the mark library.</summary>
public sealed class MarkerData
{
    public string? mkId { get; set; }

    public string? mkNo { get; set; }

    public string? title { get; set; }

    public string? note { get; set; }

    public string? labels { get; set; }

    public string? iconUrl { get; set; }

    public string? nounNo { get; set; }

    public string? createTime { get; set; }
}
