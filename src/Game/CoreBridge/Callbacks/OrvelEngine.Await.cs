using Velmor.Boundary;

namespace Velmor.Game.CoreBridge;

// Functions that are still to be written.
partial class OrvelEngine
{
    delegate long DelegateAwaited();

    /// <summary>Functions that the core may call but that are still to be written.</summary>
    public static IReadOnlyList<string> AwaitedFunctions => Run.Current.Get<NativeFunctions>().Awaited;

    // Until the function exists, the core gets an answer that lets it go on. A function without arguments serves all ways of
    // calling, since on 64-bit machines the caller clears its arguments itself.
    static void Await(Enum index, string target, long answer = 0)
    {
        var functions = Run.Current.Get<NativeFunctions>();
        functions.Awaited.Add(target);
        QuendPluginIF.SetFunction(index, Native<DelegateAwaited>(() =>
        {
            functions.ReportAwaited(target);
            return answer;
        }));
    }
}
