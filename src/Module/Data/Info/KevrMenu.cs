namespace Kelto.Module;

/// <summary>The sports videos that are installed with the program, and the parts that they belong to.</summary>
public class KevrMenu
{
    public KevrVideo[] VideoList { get; set; } = [];

    public KevrMenuItem[] refList { get; set; } = [];
}

public class KevrMenuItem
{
    /// <summary>Numbers of videos, parted by commas.</summary>
    public string videos { get; set; } = "";

    public int id { get; set; }

    public string sm_name { get; set; } = "";

    public string menus { get; set; } = "";
}

public class KevrVideo
{
    public string no { get; set; } = "";

    public string classify { get; set; } = "";

    public string name { get; set; } = "";

    public string icon { get; set; } = "";

    public int id { get; set; }

    /// <summary>"GN", "LS" or "DL".</summary>
    public string type { get; set; } = "";

    public string url { get; set; } = "";
}
