using System.Text.Json;

namespace Kelto.Module;

/// <summary>A saved view of the older framework: the pose, the parts that differ from their first state, menu and selection.</summary>
public abstract class SavedView<TPart>
{
    public touch_params touch_Params { get; set; } = new();

    public List<TPart> mdatas { get; set; } = [];

    public bool is_multi_Mode { get; set; }

    /// <summary>The parts stand apart, each where its entry says.</summary>
    public bool isSpliteMode { get; set; }

    /// <summary>The layers of the right menu.</summary>
    public string? right_layer { get; set; }

    /// <summary>The content's number.</summary>
    public string? noneName { get; set; }

    public List<string>? selection { get; set; }

    /// <summary>The lit regions of the small figure.</summary>
    public List<string>? littleModels { get; set; }
}

/// <summary>The form in which views are saved.</summary>
public sealed class allMarkCompress : SavedView<modelState>
{
    /// <summary>Reads a record whose quotes may be stored as "\"; none when it's broken or would give the model no size.</summary>
    public static allMarkCompress? Read(string text)
    {
        try
        {
            return text.Length > 0 && JsonSerializer.Deserialize<allMarkCompress>(text.Replace('\\', '"'))
                is { mdatas: not null, touch_Params.axis_scale: { } and not { x: 0, y: 0, z: 0 } } read ? read : null;
        }
        catch (JsonException failure)
        {
            kelto_log.error_log($"A mark can't be read: {failure.Message}");
            return null;
        }
    }
}

/// <summary>The older form, which is only read.</summary>
public sealed class allMark : SavedView<modelData>;
