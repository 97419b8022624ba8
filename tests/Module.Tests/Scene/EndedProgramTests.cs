using System.Runtime.CompilerServices;

namespace Kelto.Module.Tests;

public class EndedProgramTests
{
    /// <summary>A timer, a thread or a static list that still knows the program would keep its models and pictures.</summary>
    [Fact]
    public async Task Nothing_holds_a_program_that_has_ended()
    {
        WeakReference world = await Task.Run(RunOnce);
        DateTime end = DateTime.UtcNow.AddMinutes(3);
        while (world.IsAlive)
        {
            Assert.True(DateTime.UtcNow < end, "The program is still held.");
            await Task.Delay(500); // answers on their way end first
            GC.Collect();
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference RunOnce()
    {
        using var program = new RunningServer(withPages: true);
        return new WeakReference(program.World);
    }
}
