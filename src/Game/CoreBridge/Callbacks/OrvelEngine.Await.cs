using Velmor.Boundary;

namespace Velmor.Game.CoreBridge;

// Functions that are still to be written.
partial class OrvelEngine
{
    delegate long DelegateAwaited();

    // Until the function exists, the core gets an answer that lets it go on. A function without arguments serves all ways of
    // calling, since on 64-bit machines the caller clears its arguments itself.
    public static void Await(Enum index, string target, long answer = 0)
    {
        var functions = Run.Current.Get<NativeFunctions>();
        QuendPluginIF.SetFunction(index, Native<DelegateAwaited>(() =>
        {
            functions.ReportAwaited(target);
            return answer;
        }));
    }
}
