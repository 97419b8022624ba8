namespace Kelto.Module;

/// <summary>An SQL text with "?" placeholders and the values for them, in order.</summary>
public sealed record SqlStatement(string Text, params object?[] Values)
{
    /// <summary>What a builder answers when there is nothing to run.</summary>
    public static SqlStatement None { get; } = new("");

    public bool IsEmpty => string.IsNullOrWhiteSpace(Text);

    /// <summary>As many placeholders as there are values, parted by commas.</summary>
    public static string Places(int count) => string.Join(",", Enumerable.Repeat("?", count));

    /// <summary>A name from outside as an identifier that can't end early.</summary>
    public static string Quoted(string name) => $"\"{name.Replace("\"", "\"\"")}\"";

    public override string ToString() => Text;
}
