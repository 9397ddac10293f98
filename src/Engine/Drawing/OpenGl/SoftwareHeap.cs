using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>
/// A software driver takes many megabytes from the C heap in every frame and frees them again. Left alone, the GNU library hands
/// them back to the system each time, and fetching them anew page by page takes longer than all the rest of the frame.
/// </summary>
static unsafe class SoftwareHeap
{
    // The numbers of "mallopt".
    const int TrimThreshold = -1;
    const int TopPad = -2;
    const int MapThreshold = -3;

    const int Megabyte = 1 << 20;

    /// <summary>Gives back what lies between textures and meshes that are still there; the heap never does so by itself.</summary>
    internal static void ReleaseFreedMemory()
    {
        if (Find("malloc_trim") is not 0 and var address) ((delegate* unmanaged<nuint, int>)address)(0);
    }

    /// <summary>Asks the heap to keep freed memory for the next frame. Nothing happens with another C library.</summary>
    internal static void KeepFreedMemory()
    {
        var address = Find("mallopt");
        if (address == 0) return;
        var set = (delegate* unmanaged<int, int, int>)address;
        set(TrimThreshold, 256 * Megabyte);
        set(TopPad, 16 * Megabyte);
        set(MapThreshold, 32 * Megabyte);
    }

    static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library)
        && NativeLibrary.TryGetExport(library, function, out var address) ? address : 0;
}
