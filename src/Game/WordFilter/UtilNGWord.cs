using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.WordFilter;

/// <summary>Looks for improper words in what players have written. Destroying it ends its checks without an answer.</summary>
public sealed class UtilNGWord : Component
{
    /// <summary>How texts may be shown, by what was written. What is here stays for the whole run.</summary>
    static Dictionary<string, string> Checked => Run.Current.Get<CheckedTexts>();

    /// <summary>True when the form in which a text may be shown is known already.</summary>
    public static bool IsCheckedText(string? text, [NotNullWhen(true)] out string? outText)
    {
        outText = string.IsNullOrEmpty(text) ? "" : Checked.GetValueOrDefault(text);
        return outText is not null;
    }

    /// <summary>A text as it may be shown, as far as that is known.</summary>
    public static string GetCheckedText(string text) => IsCheckedText(text, out var known) ? known : text;

    /// <summary>The game's own filter: it never changes a text, and calls it bad if it holds a word of the present language.</summary>
    public static IEnumerator ZvekFilter(string text, Action<string, bool, bool> ret)
    {
        var language = ApplicationController.Instance?.GetTextLanguage() ?? LanguageType.NONE;
        ret(text, false, IsImproper(text, language));
        yield break;
    }

    /// <summary>Answers true for a clean text; false once the player has closed the notice about an improper one.</summary>
    public void CheckInputNGWord(string text, Action<bool> callback) => Check(text, ZvekFilter, (_, isChanged, isBad) =>
    {
        if (isChanged || isBad) ShowNotice(() => callback(false));
        else callback(true);
    });

    /// <summary>Answers the text as the platform lets it be shown.</summary>
    public void CheckChangeNGWord(string text, Action<string> callback)
    {
        if (IsCheckedText(text, out var known))
        {
            callback(known);
            return;
        }
        Check(text, null, (shown, _, _) =>
        {
            Checked.TryAdd(text, shown);
            callback(shown);
        });
    }

    /// <summary>Looks with the marks first, since some words have one in them, and then without.</summary>
    internal static bool IsImproper(string text, LanguageType language)
    {
        var tables = WordTables.Of(language);
        var plain = WordForms.ChangeCheckString(text, language);
        return Finds(plain) || Finds(WordForms.GetClearMarkStrings(plain));

        bool Finds(string form) =>
            tables.Finds(form) || (language == LanguageType.JP && WordTables.Hiragana.Finds(WordForms.GetWordsHiragana(form)));
    }

    static void ShowNotice(Action closed) => DialogBoxController.EasyShow(
        GameTextManager.GetText(KeyboardText.ImproperContent), GameTextManager.GetText(MenuText.Load_Close), closed,
        DialogBoxController.AndroidBackButtonAssign.Accept);

    void Check(string text, Func<string, Action<string, bool, bool>, IEnumerator>? wordFilter, Action<string, bool, bool> finish)
    {
        var manager = ServiceManager.Instance;
        manager.SetOnFinishFilterHandler(finish);
        manager.SetWordFilter(wordFilter);
        StartRoutine(manager.FilterText(text));
    }

    sealed class CheckedTexts : Dictionary<string, string>;
}
