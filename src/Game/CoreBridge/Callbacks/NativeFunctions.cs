using System.Runtime.InteropServices;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

/// <summary>The functions that the core was given. They stay in memory as long as the run: the core holds only their addresses.</summary>
sealed class NativeFunctions
{
    readonly List<Delegate> kept = [];
    readonly HashSet<string> reported = [];

    public nint Keep(Delegate function)
    {
        kept.Add(function);
        return Marshal.GetFunctionPointerForDelegate(function);
    }

    /// <summary>Says what went wrong once for each function and kind of error: the core calls some of them all the time.</summary>
    public void ReportFailure(Enum index, Exception e)
    {
        if (reported.Add($"{index.GetType()}.{index} {e.GetType()}"))
            Current.Log.Error($"The core's call {index} failed: {e}");
    }
}
