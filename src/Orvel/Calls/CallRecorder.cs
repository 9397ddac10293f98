using Velmor.Boundary.Core;

namespace Velmor.Orvel.Calls;

/// <summary>
/// Writes down what crosses the border while it is switched on: entries as they are called, and callbacks, marked with an
/// arrow, as the core makes them.
/// </summary>
public sealed class CallRecorder
{
    static readonly string[][] Callbacks = [.. Enum.GetNames<SignatureCode>().Select(NamesOf)];

    readonly List<string> calls = [];

    public bool On { get; set; }

    public IReadOnlyList<string> Calls => calls;

    public void Clear() => calls.Clear();

    internal void Entered(string entry)
    {
        if (On) calls.Add(entry);
    }

    internal void Asked(SignatureCode code, int index)
    {
        if (On) calls.Add(Callbacks[(int)code][index]);
    }

    static string[] NamesOf(string code)
    {
        var functions = typeof(SignatureCode).Assembly.GetType($"{typeof(SignatureCode).Namespace}.Func{code}")!;
        var count = (int)Enum.Parse(functions, "Max");
        return [.. Enumerable.Range(0, count).Select(index => "> " + Enum.GetName(functions, index))];
    }
}
