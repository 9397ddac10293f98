using System.Runtime.CompilerServices;
using Velmor.Boundary;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Entries;

/// <summary>
/// Leads an entry to the core of the current run. Nothing is thrown across the border: what goes wrong is logged, and the
/// entry answers neutrally, as it does while there is no core.
/// </summary>
static class Border
{
    public static void Do<T>(T asked, Action<Core, T> work, [CallerMemberName] string entry = "") =>
        Ask(new Errand<T>(asked, work), static (core, errand) =>
        {
            errand.Work(core, errand.Asked);
            return 0;
        }, 0, entry);

    public static TAnswer Ask<T, TAnswer>(T asked, Func<Core, T, TAnswer> work, TAnswer neutral, [CallerMemberName] string entry = "")
    {
        Core? core = null;
        try
        {
            var run = Run.Current;
            run.Get<CallRecorder>().Entered(entry);
            core = run.Get<Seat>().Core;
            return core == null ? neutral : work(core, asked);
        }
        catch (Exception error)
        {
            core?.Log.Error($"{entry}: {error}");
            return neutral;
        }
    }

    readonly record struct Errand<T>(T Asked, Action<Core, T> Work);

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
