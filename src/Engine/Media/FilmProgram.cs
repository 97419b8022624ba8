using System.ComponentModel;
using System.Diagnostics;

namespace Kelto.Engine;

/// <summary>Starts the programs that read films, each in a process of its own.</summary>
internal static class FilmProgram
{
    public static Process Start(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments)
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, UseShellExecute = false, CreateNoWindow = true,
        };
        try
        {
            return Process.Start(start)!;
        }
        catch (Win32Exception)
        {
            throw new InvalidOperationException($"Films need the program {program}; install the package ffmpeg.");
        }
    }

    /// <summary>Ends a reader that is no longer wanted.</summary>
    public static void End(Process process)
    {
        try
        {
            process.Kill();
        }
        catch (InvalidOperationException)
        {
            // It has ended by itself.
        }

        process.Dispose();
    }
}
