using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

// Texts pass the platform's filter and then the game's own, strictly one text after another.
public abstract partial class ServiceManagerBase<T, Service, AccountType>
{
    readonly List<Routine> checks = [];
    Func<string, Action<string, bool, bool>, IEnumerator>? customWordFilter;
    Action<string, bool, bool>? onFinishFilterHandler;

    /// <summary>The game's filter for the next <see cref="FilterText"/>; null leaves it to the platform alone.</summary>
    public void SetWordFilter(Func<string, Action<string, bool, bool>, IEnumerator>? filter) => customWordFilter = filter;

    /// <summary>The handler gets the text, whether it was changed, and whether it held an improper word.</summary>
    public void SetOnFinishFilterHandler(Action<string, bool, bool>? callback) => onFinishFilterHandler = callback;

    /// <summary>One check, with the filter and the handler that are set now. Stopping the routine gives up its turn.</summary>
    public IEnumerator FilterText(string srcText) => Filter(new Verdict(srcText), customWordFilter, onFinishFilterHandler);

    IEnumerator Filter(
        Verdict verdict, Func<string, Action<string, bool, bool>, IEnumerator>? wordFilter, Action<string, bool, bool>? finish)
    {
        if (!string.IsNullOrEmpty(verdict.Text))
        {
            // The check is a routine of its own, so that the next one can wait for its end, whichever way that comes.
            var routines = Current.World.Routines;
            checks.RemoveAll(static earlier => earlier.IsDone);
            var check = routines.Start(Check([.. checks], verdict, wordFilter), null, checks.Add);
            try
            {
                if (!check.IsDone) yield return check;
            }
            finally
            {
                routines.Stop(check);
            }
            // A text that could not be checked is not a clean one.
            verdict.IsBad |= check.HasFailed;
        }
        finish?.Invoke(verdict.Text, verdict.IsChanged, verdict.IsBad);
    }

    IEnumerator Check(Routine[] earlier, Verdict verdict, Func<string, Action<string, bool, bool>, IEnumerator>? wordFilter)
    {
        foreach (var check in earlier)
            if (!check.IsDone) yield return check;
        (string? Text, bool IsChanged, bool IsBad) platform = default;
        yield return service.FilterText(verdict.Text, (text, isChanged, isBad) => platform = (text, isChanged, isBad));
        if (!string.IsNullOrEmpty(platform.Text)) verdict.Add(platform.Text, platform.IsChanged, platform.IsBad);
        if (wordFilter is not null) yield return wordFilter(verdict.Text, verdict.Add);
    }

    sealed class Verdict(string text)
    {
        internal string Text { get; private set; } = text;

        internal bool IsChanged { get; private set; }

        internal bool IsBad { get; set; }

        internal void Add(string filtered, bool isChanged, bool isBad)
        {
            Text = filtered;
            IsChanged |= isChanged;
            IsBad |= isBad;
        }
    }
}
