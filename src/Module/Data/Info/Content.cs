using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What one information menu opens; each kind of information has its own class.</summary>
public class Content
{
    public string title { get; set; } = "";

    public JsonNode? data { get; set; }
}

public class TextContent : Content
{
    public string text { get; set; } = "";
}

public class SingleVideoContent : Content
{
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
public class SSPContent : Content
{
    public string mod_name { get; set; } = "";

    public string ch_name { get; set; } = "";

    public string en_name { get; set; } = "";

    public string load_model_list { get; set; } = "";

    public string start_model { get; set; } = "";

    public string qr { get; set; } = "";

    public string qg { get; set; } = "";

    public string qb { get; set; } = "";

    public string stop_model { get; set; } = "";

    public string zr { get; set; } = "";

    public string zg { get; set; } = "";

    public string zb { get; set; } = "";

    public string start_desc { get; set; } = "";

    public string stop_desc { get; set; } = "";

    public string camera_params { get; set; } = "";
}

/// <summary>The vessels or nerves that supply a part.</summary>
public class XGSJContent : Content
{
    public new string title { get; set; } = "";

    public string highModelName { get; set; } = "";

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
    public string Title { get; set; } = "";

    public string ImgUrl { get; set; } = "";

    public string Description { get; set; } = "";
}
