namespace Kelto.Module;

/// <summary>The view record of older marks: the pose and the parts that differ from their first state.</summary>
public sealed class allMarkCompress
{
    public touch_params touch_Params { get; set; } = new();

    public List<modelState> mdatas { get; set; } = [];

    public bool is_multi_Mode { get; set; }

    public bool isSpliteMode { get; set; }

    public string? right_layer { get; set; }

    public string? noneName { get; set; }

    public List<string>? selection { get; set; }

    public List<string>? littleModels { get; set; }
}
