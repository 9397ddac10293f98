using System.Runtime.CompilerServices;
using Velmor.Boundary;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Entries;

/// <summary>
/// Leads an entry to the core of the current run. Nothing is thrown across the border: what goes wrong is logged, and the
/// entry answers neutrally, as it does while there is no core. What is to be done crosses as a record, since a lambda here would
/// take memory for each kind of entry.
/// </summary>
static class Border
{
    public static void Do<T>(T asked, Action<Core, T> work, [CallerMemberName] string entry = "") =>
        Cross(new Errand<T>(asked, work), 0, entry);

    public static TAnswer Ask<T, TAnswer>(T asked, Func<Core, T, TAnswer> work, TAnswer neutral, [CallerMemberName] string entry = "") =>
        Cross(new Question<T, TAnswer>(asked, work), neutral, entry);

    static TAnswer Cross<TWork, TAnswer>(TWork work, TAnswer neutral, string entry) where TWork : struct, IWork<TAnswer>
    {
        Core? core = null;
        try
        {
            var run = Run.Current;
            run.Get<CallRecorder>().Entered(entry);
            core = run.Get<Seat>().Core;
            return core == null ? neutral : work.Do(core);
        }
        catch (Exception error)
        {
            core?.Log.Error($"{entry}: {error}");
            return neutral;
        }
    }

    interface IWork<TAnswer>
    {
        TAnswer Do(Core core);
    }

    readonly record struct Errand<T>(T Asked, Action<Core, T> Work) : IWork<int>
    {
        public int Do(Core core)
        {
            Work(core, Asked);
            return 0;
        }
    }

    readonly record struct Question<T, TAnswer>(T Asked, Func<Core, T, TAnswer> Work) : IWork<TAnswer>
    {
        public TAnswer Do(Core core) => Work(core, Asked);
    }

    /// <summary>Where the run keeps its core.</summary>
    public sealed class Seat : IDisposable
    {
        public Core? Core { get; set; }

        public void Dispose()
        {
            Core?.Dispose();
            Core = null;
        }
    }
}
