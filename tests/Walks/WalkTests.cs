using System.Diagnostics;
using System.Reflection;

namespace Kelto.Walks;

/// <summary>Follows every script beside this file through the real window.</summary>
public sealed class WalkTests
{
    private static readonly TimeSpan longest = TimeSpan.FromMinutes(5);

    public static TheoryData<string> Scripts =>
        [.. Directory.GetFiles(Told("Scripts"), "*.txt").Select(path => Path.GetFileNameWithoutExtension(path)).Order()];

    [Theory]
    [MemberData(nameof(Scripts))]
    public async Task RunsWithoutFault(string script)
    {
        string path = Path.Combine(Told("Scripts"), script + ".txt");
        string pictures = Path.Combine(Path.GetTempPath(), "kelto-walks", script);
        var start = new ProcessStartInfo("dotnet", [Told("Drive"), path, "--out", pictures])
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
