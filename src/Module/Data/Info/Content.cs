/*
 * Plain data holders, one class for each kind of information, that pass what a menu opens to
 * whatever shows it. EntryContent.Make fills the text, video, vessel and tooth classes from menu
 * entries; the lists stay null until someone sets them.
 */
using System.ComponentModel.DataAnnotations.Schema;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What one information menu opens; each kind of information has its own class.</summary>
public class Content
{
    /// <summary>
    /// Kept out of the column mapping, as is the JSON below.
    /// </summary>
    [NotMapped]
    public string title { get; set; } = "";

    [NotMapped]
    public JsonNode? data { get; set; }
}

public class TextContent : Content
{
    public string text { get; set; } = "";
}

public class SingleVideoContent : Content
{
    /// <summary>
    /// Hides the base title instead of overriding it, so the two hold separate values: code that
    /// has the object as a Content reads the base one, which setting this leaves unchanged.
    /// </summary>
    public new string title { get; set; } = "";

    public string video_url { get; set; } = "";

    public string icon_url { get; set; } = "";
}

public class Video : Content
{
    public new string title { get; set; } = "";

    public string video_url { get; set; } = "";

    public string icon_url { get; set; } = "";
}

public class VideoListContent : Content
{
    public List<Video>? vodeoList { get; set; }
}

/// <summary>Where a muscle begins and ends, as coloured areas of the bones.</summary>
public class SSPContent : MuscleEnds;

/// <summary>The vessels or nerves that supply a part.</summary>
public class XGSJContent : Content
{
    public new string title { get; set; } = "";

    public string highModelName { get; set; } = "";

    /// <summary>
    /// Comes from the text of the menu entry, while camera_params below comes from its icon_url.
    /// </summary>
    public string moedl_list { get; set; } = "";

    public string camera_params { get; set; } = "";
}

public class OralPouMianContent : Content
{
    public List<Oral>? oralList { get; set; }
}

/// <summary>One cross-section of a tooth.</summary>
public class Oral
{
    public string id { get; set; } = "";

    public string sm_name { get; set; } = "";

    public string model_name { get; set; } = "";

    public string model_type { get; set; } = "";

    public string camera_params { get; set; } = "";
}

public class LabelListContent : Content
{
    public string LabelTitle { get; set; } = "";

    public List<string>? LabelList { get; set; }

    public List<string>? LabelChList { get; set; }
}

public class JgcsPhotoContent : Content
{
    /// <summary>
    /// Differs from the inherited title by case alone; they are two properties, and setting one
    /// leaves the other.
    /// </summary>
    public string Title { get; set; } = "";

    public string ImgUrl { get; set; } = "";

    public string Description { get; set; } = "";
}
