using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

/// <summary>The messages of one frame and the memory in which the core reads and marks them.</summary>
sealed unsafe class RemoteMessageBuffer : IDisposable
{
    const int FirstSize = 10240;
    const int Alignment = 8;

    nint block;
    nint start;
    int size;

    public RemoteMessageBuffer() => Reserve(FirstSize);

    public List<MessageBase> Messages { get; } = [];

    /// <summary>Writes the messages back to back.</summary>
    public byte* Pack()
    {
        int total = 0;
        foreach (var message in Messages)
            total += message.Record.Length;
        Reserve(total);

        var room = new Span<byte>((void*)start, size);
        foreach (var message in Messages)
        {
            message.Record.CopyTo(room);
            room = room[message.Record.Length..];
        }
        return (byte*)start;
    }

    /// <summary>Ends the messages that the core has marked as taken and hands out the others.</summary>
    public void TakeBack(List<MessageBase> untaken)
    {
        nint at = start;
        foreach (var message in Messages)
        {
            if (((RemoteMessageHeader*)at)->result != 0)
                message.Push();
            else
                untaken.Add(message);
            at += message.Record.Length;
        }
        Messages.Clear();
    }

    public void Clear()
    {
        foreach (var message in Messages)
            message.Push();
        Messages.Clear();
    }

    public void Dispose()
    {
        Marshal.FreeHGlobal(block);
        block = 0;
    }

    void Reserve(int wanted)
    {
        if (size >= wanted)
            return;
        block = HeapAllocHelper.ReAllocHGlobal(block, wanted, Alignment, out start, out int allocated);
        size = allocated - (int)(start - block);
    }
}
