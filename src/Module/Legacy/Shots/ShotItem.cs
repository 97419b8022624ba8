namespace Kelto.Module;

/// <summary>The picture of a saved view, with all that opens the view again. It is stored as JSON in this order.</summary>
public sealed class ShotItem
{
    /// <summary>The file of the picture.</summary>
    public string ShotCutPath { get; set; } = "";

    /// <summary>The view record (<see cref="allMarkCompress"/>) as JSON.</summary>
    public string mkdata { get; set; } = "";

    public string markNo { get; set; } = "";

    public string nounNo { get; set; } = "";

    /// <summary>The content number, or what the scene was opened with.</summary>
    public string content { get; set; } = "";

    public string sceneType { get; set; } = "";

    /// <summary>Where a newer record of the view lies.</summary>
    public string newMkdataUrl { get; set; } = "";

    /// <summary>The edition that made it.</summary>
    public string business { get; set; } = "";

    public string appVersion { get; set; } = "";

    public MarkerEntity? MarkerEntity { get; set; }

    /// <summary>How the model moves by itself on a page: 0 stands still, 1 turns.</summary>
    public int animModeIndex { get; set; }
}
