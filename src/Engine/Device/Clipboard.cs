namespace Kelto.Engine;

/// <summary>The text that is copied and pasted. The window connects it with the system; without one it stays in the program.</summary>
public sealed class Clipboard
{
    private string kept = "";

    public static string Text
    {
        get => Current.Read?.Invoke() ?? Current.kept;
        set
        {
            Current.kept = value;
            Current.Write?.Invoke(value);
        }
    }

    internal Func<string>? Read { get; set; }

    internal Action<string>? Write { get; set; }

    internal static Clipboard Current => World.Current.Single<Clipboard>();
}
