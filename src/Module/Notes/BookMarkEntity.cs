namespace Kelto.Module;

/// <summary>A bookmark of the older 3D edition with the view that it saved.</summary>
public class BookMarkEntity
{
    public Mark3D? Mark3D { get; set; }

    public bookmark? Bookmark { get; set; }
}

public class Mark3D
{
    public string camera_Params { get; set; } = "";

    public mm[] mms { get; set; } = [];

    public bool is_multi_Mode { get; set; }

    public bool isSpliteMode { get; set; }
}

/// <summary>The saved state of one part.</summary>
public class mm
{
    public string name { get; set; } = "";

    public vector3? pos { get; set; }

    public bool isselect { get; set; }

    public bool isTrans { get; set; }

    public bool isActive { get; set; }

    public bool isSignShow { get; set; }
}
