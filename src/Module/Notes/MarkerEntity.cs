using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Kelto.Module;

/// <summary>A saved model view, as the server keeps it.</summary>
public sealed class MarkerEntity : IJsonOnDeserialized
{
    public string mkNo { get; set; } = "";

    public string title { get; set; } = "";

    public string note { get; set; } = "";

    public string labels { get; set; } = "";

    public string btnType { get; set; } = "";

    public string iconUrl { get; set; } = "";

    public string nounNo { get; set; } = "";

    /// <summary>The window in pixels when the view was saved; none means the present one.</summary>
    public int? width { get; set; }

    public int? height { get; set; }

    /// <summary>The content row as it was when the view was saved.</summary>
    public kevr_noun? KevrNoun { get; set; }

    /// <summary>The view record of an older mark; its quotes are stored as "\".</summary>
    public string markData { get; set; } = "";

    /// <summary>What a view of one topic keeps besides.</summary>
    public JsonNode? ParamsData { get; set; }

    public List<MarkerViewEntity> markerViews { get; set; } = [];

    public List<MarkerImgEntity> markerImgs { get; set; } = [];

    public List<MarkerDrawEntity> markerDraws { get; set; } = [];

    public MarkerCutEntity? markerCuts { get; set; }

    /// <summary>
    /// What is read comes from a server or a courseware. A picture in it that has no address names a file of this device, which
    /// the next saving would send, whichever it is.
    /// </summary>
    void IJsonOnDeserialized.OnDeserialized()
    {
        markerImgs?.RemoveAll(static laid => laid is not { url.Length: > 0 });
        markerDraws?.RemoveAll(static drawn => drawn is not { iconUrl.Length: > 0 });
    }
}
