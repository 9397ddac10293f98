using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Velmor.Boundary;

namespace Velmor.Morx;

/// <summary>
/// Leads an entry to the runtime of the current run. Before its start, and for a dead handle, the answer is neutral. Nothing is
/// thrown across the border: a fault is told and answered in the same way. What is to be done crosses as a record, since a lambda
/// here would take memory for each kind of entry.
/// </summary>
static unsafe class Border
{
    public static TAnswer? AskHost<T, TAnswer>(
        T asked, Func<Host, T, TAnswer> work, TAnswer? neutral = default, [CallerMemberName] string entry = "") =>
        Cross(new OfHost<T, TAnswer>(asked, work), neutral, entry);

    public static TAnswer? Ask<T, TAnswer>(
        T asked, Func<Runtime, T, TAnswer> work, TAnswer? neutral = default, [CallerMemberName] string entry = "") =>
        Cross(new OfRuntime<T, TAnswer>(asked, work, neutral), neutral, entry);

    public static void Do<T>(T asked, Action<Runtime, T> work, [CallerMemberName] string entry = "") =>
        Cross(new Order<T>(asked, work), 0, entry);

    public static TAnswer? Ask<TAnswer>(
        nint handle, Func<Instance, TAnswer> work, TAnswer? neutral = default, [CallerMemberName] string entry = "") =>
        Cross(new OfInstance<TAnswer>(handle, work, neutral), neutral, entry);

    public static void On<T>(nint handle, T asked, Action<Instance, T> work, [CallerMemberName] string entry = "") =>
        Cross(new InstanceOrder<T>(handle, asked, work), 0, entry);

    public static int Bit(bool value) => value ? 1 : 0;

    public static string Text(byte* text) => Marshal.PtrToStringUTF8((nint)text) ?? "";

    static TAnswer? Cross<TWork, TAnswer>(TWork work, TAnswer? neutral, string entry) where TWork : struct, IWork<TAnswer>
    {
        Host? host = null;
        try
        {
            host = Run.Current.Get<Host>();
            return work.Do(host);
        }
        catch (Exception error)
        {
            host?.Report($"{entry}: {error}");
            return neutral;
        }
    }

    interface IWork<TAnswer>
    {
        TAnswer? Do(Host host);
    }

    readonly record struct OfHost<T, TAnswer>(T Asked, Func<Host, T, TAnswer> Work) : IWork<TAnswer>
    {
        public TAnswer? Do(Host host) => Work(host, Asked);
    }

    readonly record struct OfRuntime<T, TAnswer>(T Asked, Func<Runtime, T, TAnswer> Work, TAnswer? Neutral) : IWork<TAnswer>
    {
        public TAnswer? Do(Host host) => host.Runtime is { } runtime ? Work(runtime, Asked) : Neutral;
    }

    readonly record struct OfInstance<TAnswer>(nint Handle, Func<Instance, TAnswer> Work, TAnswer? Neutral) : IWork<TAnswer>
    {
        public TAnswer? Do(Host host) => host.Runtime?.Find(Handle) is { } found ? Work(found) : Neutral;
    }

    readonly record struct Order<T>(T Asked, Action<Runtime, T> Work) : IWork<int>
    {
        public int Do(Host host)
        {
            if (host.Runtime is { } runtime) Work(runtime, Asked);
            return 0;
        }
    }

    readonly record struct InstanceOrder<T>(nint Handle, T Asked, Action<Instance, T> Work) : IWork<int>
    {
        public int Do(Host host)
        {
            if (host.Runtime?.Find(Handle) is { } found) Work(found, Asked);
            return 0;
        }
    }
}
