using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>On Linux the sound library writes a dozen lines of its own where there is no device; the game says it in one.</summary>
static unsafe partial class AlsaComplaints
{
    internal static void Silence()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = SetErrorHandler(&Ignore);
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then nobody complains either.
        }
    }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<void> handler);

    // It is called with the place, the error and a format's values; whoever calls clears them away.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore()
    {
    }
}
