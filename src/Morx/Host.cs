using System.Runtime.InteropServices;

namespace Velmor.Morx;

/// <summary>Where a run keeps its effects runtime, from one start of it to the next.</summary>
sealed class Host(Func<string, nint>? findDrawingFunction, Action<string> failed) : IDisposable
{
    nint lastHandle;
    nint text;

    public Runtime? Runtime { get; private set; }

    public void Start(Limits limits)
    {
        Stop();
        // Handles never repeat, so one from before a restart is as dead as any other.
        Runtime = new Runtime(limits, findDrawingFunction, () => ++lastHandle);
    }

    public void Stop()
    {
        Runtime?.Dispose();
        Runtime = null;
    }

    /// <summary>The text stays where it is until the next one is given out.</summary>
    public nint GiveOut(string answer)
    {
        Marshal.FreeCoTaskMem(text);
        return text = Marshal.StringToCoTaskMemUTF8(answer);
    }

    public void Report(string fault) => failed(fault);

    public void Dispose()
    {
        Stop();
        Marshal.FreeCoTaskMem(text);
        text = 0;
    }
}
