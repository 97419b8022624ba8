using System.Diagnostics;

namespace Kelto.Drive;

/// <summary>A screen that exists only in memory, for machines without one and for pictures that are always alike.</summary>
internal static class VirtualScreen
{
    private const string Mark = "KELTO_VIRTUAL_SCREEN";

    /// <summary>True in the process that was started on the virtual screen.</summary>
    public static bool IsInside => Environment.GetEnvironmentVariable(Mark) is not null;

    /// <summary>Starts the screen, runs this program on it with the same arguments, and ends the screen.</summary>
    public static int RunAgain(string size, string[] arguments)
    {
        using Process screen = Start("Xvfb", ["-displayfd", "1", "-screen", "0", size + "x24", "-nolisten", "tcp", "-noreset"], readOutput: true);
        try
        {
            string number = screen.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The virtual screen doesn't start.");
            var again = new ProcessStartInfo(Environment.ProcessPath!, AsStarted(arguments)) { UseShellExecute = false };
            again.Environment["DISPLAY"] = ":" + number;
            again.Environment[Mark] = "1";
            again.Environment["SDL_VIDEO_DRIVER"] = "x11";
            using Process run = Process.Start(again)!;
            run.WaitForExit();
            return run.ExitCode;
        }
        finally
        {
            screen.Kill();
            screen.WaitForExit();
        }
    }

    /// <summary>Started as "dotnet Kelto.Drive.dll", the program's own file must be named again.</summary>
    private static IEnumerable<string> AsStarted(string[] arguments) =>
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet"
            ? [typeof(VirtualScreen).Assembly.Location, .. arguments]
            : arguments;

    private static Process Start(string program, string[] arguments, bool readOutput)
    {
        var start = new ProcessStartInfo(program, arguments)
        {
            UseShellExecute = false,
            RedirectStandardOutput = readOutput,
            RedirectStandardError = true,
        };
        try
        {
            Process started = Process.Start(start)!;
            started.ErrorDataReceived += static (_, _) => { };
            started.BeginErrorReadLine();
            return started;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new InvalidOperationException($"{program} is missing; install the package xvfb.");
        }
    }
}
