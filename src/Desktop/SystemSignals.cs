using System.Runtime.InteropServices;

namespace Kelto.Desktop;

/// <summary>Whoever ends the program from outside lets it quit as a closed window does, with everything saved.</summary>
internal sealed class SystemSignals(Action quit) : IDisposable
{
    private readonly PosixSignalRegistration[] all =
    [
        .. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = true;
            quit();
        })),
    ];

    public void Dispose() => Array.ForEach(all, registration => registration.Dispose());
}
