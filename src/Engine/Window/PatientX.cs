using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Kelto.Engine;

/// <summary>
/// The X library ends a program at the first error, such as a graphics driver that is missing. While this lives, the
/// call that caused the error fails instead, and the program can tell what to install.
/// </summary>
internal sealed unsafe partial class PatientX : IDisposable
{
    private readonly nint before;
    private readonly bool isThere;

    public PatientX()
    {
        try
        {
            before = XSetErrorHandler(&Ignore);
            isThere = true;
        }
        catch (DllNotFoundException)
        {
            // Another kind of screen.
        }
    }

    public void Dispose()
    {
        if (isThere)
        {
            XSetErrorHandler((delegate* unmanaged[Cdecl]<nint, nint, int>)before);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
}
