namespace Kelto.Module;

/// <summary>The cut pieces that belong to a saved model view.</summary>
public sealed class MarkerCutEntity
{
    /// <summary>Names the folder and the archive.</summary>
    public string timeStamp { get; set; } = "";

    public string zipUrl { get; set; } = "";

    /// <summary>Kilobytes.</summary>
    public string zipSize { get; set; } = "";

    /// <summary>Names of pieces and their position numbers in turn.</summary>
    public string cutList { get; set; } = "";
}
