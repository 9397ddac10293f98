using System.Runtime.CompilerServices;

namespace Velmor.Vusk.Entries;

/// <summary>Does an entry's work on what a handle names, in turn with the mixing. A handle that names no T is refused.</summary>
static unsafe class On<T> where T : class
{
    public static TAnswer Ask<TAsked, TAnswer>(
        ulong handle, TAsked asked, Func<T, TAsked, TAnswer> work, TAnswer neutral, [CallerMemberName] string entry = "") =>
        Border.Ask((handle, asked, work, neutral), static (host, a) =>
        {
            lock (host.Turn) return host.Engine?.Find(a.handle) is T found ? a.work(found, a.asked) : a.neutral;
        }, neutral, entry);

    /// <summary>Zero for a dead handle.</summary>
    public static TAnswer Get<TAnswer>(ulong handle, Func<T, TAnswer> read, [CallerMemberName] string entry = "") where TAnswer : struct =>
        Ask(handle, read, static (found, read) => read(found), default, entry);

    public static int Try<TAsked>(ulong handle, TAsked asked, Func<T, TAsked, bool> work, [CallerMemberName] string entry = "") =>
        Ask(handle, (asked, work), static (found, a) => a.work(found, a.asked), false, entry) ? Border.Done : Border.Refused;

    public static int Do<TAsked>(ulong handle, TAsked asked, Action<T, TAsked> work, [CallerMemberName] string entry = "") =>
        Try(handle, (asked, work), static (found, a) =>
        {
            a.work(found, a.asked);
            return true;
        }, entry);

    /// <summary>Writes the answer where the caller wants it; nothing is written when there is none.</summary>
    public static int Write<TAsked, TAnswer>(
        ulong handle, TAnswer* dest, TAsked asked, Func<T, TAsked, TAnswer?> read, [CallerMemberName] string entry = "")
        where TAnswer : unmanaged
    {
        if (dest == null || Ask(handle, asked, read, null, entry) is not { } answer) return Border.Refused;
        *dest = answer;
        return Border.Done;
    }

    public static int Write<TAnswer>(ulong handle, TAnswer* dest, Func<T, TAnswer> read, [CallerMemberName] string entry = "")
        where TAnswer : unmanaged =>
        Write(handle, dest, read, static (found, read) => (TAnswer?)read(found), entry);
}
