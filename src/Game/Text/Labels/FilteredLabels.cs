using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.WordFilter;

namespace Velmor.Game.Text;

/// <summary>The labels that wait for the word filter. It checks one text at a time, in the order of the requests.</summary>
/// <param name="check">Masks a text and answers, at once or on a later frame.</param>
sealed class FilteredLabels(Action<string, Action<string>> check)
{
    const string FilterHolder = "/AppController";

    readonly Queue<Request> checkStack = new();

    public FilteredLabels() : this(CheckOnController) { }

    internal void Show(Label label, string written)
    {
        // A row of a list may be given another text before the answer for the last one has come.
        foreach (var request in checkStack)
            if (request.Label == label) request.Label = null;

        if (UtilNGWord.IsCheckedText(written, out var known))
        {
            label.SetLiteralText(known);
            return;
        }
        label.Text = "";
        checkStack.Enqueue(new Request(written) { Label = label });
        if (checkStack.Count == 1) CheckNextQtx();
    }

    static void CheckOnController(string written, Action<string> answer) =>
        Current.World.Find(FilterHolder)!.GetOrAdd<UtilNGWord>().CheckChangeNGWord(written, answer);

    void CheckNextQtx() => check(checkStack.Peek().Written, OnChecked);

    void OnChecked(string masked)
    {
        checkStack.Dequeue().Label.OrNull()?.SetLiteralText(masked);
        if (checkStack.Count > 0) CheckNextQtx();
        // At once: a filter that lived to the end of the frame could be given a check that it never answers.
        else Current.World.Find(FilterHolder)?.Get<UtilNGWord>()?.DestroyNow();
    }

    sealed record Request(string Written)
    {
        internal Label? Label { get; set; }
    }
}
