namespace Kelto.Engine;

/// <summary>The program's console: information, warnings and errors, one call a line.</summary>
public static class Log
{
    public static void Info(string text) => World.Current.Log.Add(LogKind.Info, text);

    public static void Warning(string text) => World.Current.Log.Add(LogKind.Warning, text);

    public static void Error(string text) => World.Current.Log.Add(LogKind.Error, text);
}
