namespace Kelto.Module;

/// <summary>What a menu needs to come back to a state; undo records keep it.</summary>
public sealed class RecordMenuStateData
{
    public FunctionID MenuId { get; set; }

    public object? Data { get; set; }
}
