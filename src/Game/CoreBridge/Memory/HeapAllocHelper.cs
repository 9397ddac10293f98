using System.Runtime.InteropServices;

namespace Velmor.Game.CoreBridge;

/// <summary>Memory for records that the core reads. The answer is what must be freed; the core gets the aligned address.</summary>
public static class HeapAllocHelper
{
    public static nint AllocHGlobal(int size, int alignment, out nint alignedPtr, out int allocateSize)
    {
        allocateSize = size + Math.Max(alignment - 1, 0);
        nint block = Marshal.AllocHGlobal(allocateSize);
        alignedPtr = alignment > 1 ? (block + alignment - 1) / alignment * alignment : block;
        return block;
    }

    /// <summary>Exchanges a block for a new one; what the old one held is lost.</summary>
    public static nint ReAllocHGlobal(nint nowPtr, int size, int alignment, out nint alignedPtr, out int allocateSize)
    {
        nint block = AllocHGlobal(size, alignment, out alignedPtr, out allocateSize);
        Marshal.FreeHGlobal(nowPtr);
        return block;
    }
}
