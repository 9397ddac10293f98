using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Velmor.Boundary;

namespace Velmor.Morx;

/// <summary>
/// Leads an entry to the runtime of the current run. Before its start, and for a dead handle, the answer is neutral. Nothing is
/// thrown across the border: a fault is told and answered in the same way.
/// </summary>
static unsafe class Border
{
    public static TAnswer? AskHost<T, TAnswer>(
        T asked, Func<Host, T, TAnswer> work, TAnswer? neutral = default, [CallerMemberName] string entry = "")
    {
        Host? host = null;
        try
        {
            host = Run.Current.Get<Host>();
            return work(host, asked);
        }
        catch (Exception error)
        {
            host?.Report($"{entry}: {error}");
            return neutral;
        }
    }

    public static TAnswer? Ask<T, TAnswer>(
        T asked, Func<Runtime, T, TAnswer> work, TAnswer? neutral = default, [CallerMemberName] string entry = "") =>
        AskHost((asked, work, neutral), static (host, a) => host.Runtime is { } runtime ? a.work(runtime, a.asked) : a.neutral,
            neutral, entry);

    public static void Do<T>(T asked, Action<Runtime, T> work, [CallerMemberName] string entry = "") =>
        Ask((asked, work), static (runtime, a) =>
        {
            a.work(runtime, a.asked);
            return true;
        }, entry: entry);

    public static TAnswer? Ask<TAnswer>(
        nint handle, Func<Instance, TAnswer> work, TAnswer? neutral = default, [CallerMemberName] string entry = "") =>
        Ask((handle, work, neutral), static (runtime, a) => runtime.Find(a.handle) is { } found ? a.work(found) : a.neutral,
            neutral, entry);

    public static void On<T>(nint handle, T asked, Action<Instance, T> work, [CallerMemberName] string entry = "") =>
        Do((handle, asked, work), static (runtime, a) =>
        {
            if (runtime.Find(a.handle) is { } found) a.work(found, a.asked);
        }, entry);

    public static int Bit(bool value) => value ? 1 : 0;

    public static string Text(byte* text) => Marshal.PtrToStringUTF8((nint)text) ?? "";
}
