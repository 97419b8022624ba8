namespace Kelto.Module;

/// <summary>A view's pose before and after a move, as stored texts.</summary>
public sealed class RecordCameraChange(string past, string current)
{
    public string past { get; } = past;

    public string current { get; } = current;
}
