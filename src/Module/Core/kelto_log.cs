using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Writes one console line a call while the saved setting "PrintLog" is on.</summary>
public static class kelto_log
{
    private sealed class State
    {
        public string TimeNow { get; set; } = "";

        public bool SetFixPrint { get; set; }
    }

    private static State Current => World.Current.Single<State>();

    /// <summary>The time text of the newest line.</summary>
    public static string time_now => Current.TimeNow;

    /// <summary>Writes information and warnings whatever the setting says.</summary>
    public static bool SetFixPrint
    {
        get => Current.SetFixPrint;
        set => Current.SetFixPrint = value;
    }

    public static void kelto_write_log(object? logcontent) =>
        Write(LogKind.Info, logcontent, Set.isPrintLog() || SetFixPrint);

    /// <summary>For lines that take work to put together: that is done only when somebody reads them.</summary>
    public static void kelto_write_log(Func<string> logcontent)
    {
        if (Set.isPrintLog() || SetFixPrint)
        {
            kelto_write_log(logcontent());
        }
    }

    public static void LogWarning(object? logcontent) =>
        Write(LogKind.Warning, logcontent, Set.isPrintLog() || SetFixPrint);

    public static void error_log(object? logcontent) => Write(LogKind.Error, logcontent, Set.isPrintLog());

    private static void Write(LogKind kind, object? content, bool isOn)
    {
        if (isOn)
        {
            string now = DateTime.Now.ToString();
            Current.TimeNow = now;
            World.Current.Log.Add(kind, $"{now}:{content}");
        }
    }
}
