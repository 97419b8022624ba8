using System.Diagnostics;
using System.Reflection;

[assembly: CollectionBehavior(MaxParallelThreads = 4)]

namespace Kelto.Walks;

/// <summary>
/// Follows a script through the real window. The build makes a class of each script beside this file, so that walks
/// run side by side and each can be asked for by its name.
/// </summary>
public abstract class WalkTests(string script)
{
    private static readonly TimeSpan longest = TimeSpan.FromMinutes(5);

    [Fact]
    public async Task RunsWithoutFault()
    {
        string path = Path.Combine(Told("Scripts"), script + ".txt");
        var start = new ProcessStartInfo("dotnet", [Told("Drive"), path, "--out", Path.Combine(Told("Pictures"), script)])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using Process walk = Process.Start(start)!;
        using var limit = new CancellationTokenSource(longest);
        try
        {
            Task<string> said = walk.StandardOutput.ReadToEndAsync(limit.Token);
            string faults = await walk.StandardError.ReadToEndAsync(limit.Token);
            await walk.WaitForExitAsync(limit.Token);
            Assert.True(walk.ExitCode == 0, $"{faults}\n{await said}");
        }
        finally
        {
            if (!walk.HasExited)
            {
                walk.Kill(entireProcessTree: true);
            }
        }
    }

    private static string Told(string name) => typeof(WalkTests).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .First(item => item.Key == name).Value!;
}
