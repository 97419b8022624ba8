namespace Kelto.Module;

/// <summary>What the message that dyes muscles carries.</summary>
public sealed class MuscleData
{
    public bool IsShow { get; set; }

    /// <summary>"SD" for muscles that grow shorter, "YC" for those that grow longer.</summary>
    public string Type { get; set; } = "";

    public List<string> ModelList { get; set; } = [];
}
