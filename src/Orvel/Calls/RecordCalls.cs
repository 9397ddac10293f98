using Velmor.Boundary.Core;

namespace Velmor.Orvel.Calls;

/// <summary>Callbacks that read, and often answer in, a record of the core.</summary>
static unsafe class RecordCalls
{
    /// <summary>Whether a task is over; an id below 1 tells that there was nothing to do.</summary>
    public static bool IsDone(this CoreCallbacks client, long task) => task <= 0 || client.Call(FuncIL.IsAsyncTaskCompleted, task) != 0;

    public static void Call<T>(this CoreCallbacks client, FuncVP index, ref T record) where T : unmanaged
    {
        fixed (T* address = &record)
            client.Call(index, address);
    }

    public static int Call<T>(this CoreCallbacks client, FuncIP index, ref T record) where T : unmanaged
    {
        fixed (T* address = &record)
            return client.Call(index, address);
    }

    public static long Call<T>(this CoreCallbacks client, FuncLP index, ref T record) where T : unmanaged
    {
        fixed (T* address = &record)
            return client.Call(index, address);
    }

    public static int Call<T>(this CoreCallbacks client, FuncIOP index, int handle, ref T record) where T : unmanaged
    {
        fixed (T* address = &record)
            return client.Call(index, handle, address);
    }

    public static void Call<T>(this CoreCallbacks client, FuncVOP index, int handle, ref T record) where T : unmanaged
    {
        fixed (T* address = &record)
            client.Call(index, handle, address);
    }
}
