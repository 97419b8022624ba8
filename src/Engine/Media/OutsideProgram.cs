using System.ComponentModel;
using System.Diagnostics;

namespace Kelto.Engine;

/// <summary>Starts the installed programs that read films and speak texts, each in a process of its own.</summary>
internal static class OutsideProgram
{
    /// <summary>How long the film programs wait for a silent server where others wait for them.</summary>
    public const int MostSilentSeconds = 15;

    /// <summary>A missing program is an error that tells which package to install.</summary>
    public static Process Start(string program, string package, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            UseShellExecute = false,
            CreateNoWindow = true,
        };
        try
        {
            return Process.Start(start)!;
        }
        catch (Win32Exception)
        {
            throw new InvalidOperationException($"The program {program} is missing; install the package {package}.");
        }
    }

    /// <summary>Ends one that is no longer wanted.</summary>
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
