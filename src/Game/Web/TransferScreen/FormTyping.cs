using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>Lets the machine's own keyboard type into the marked field of a form, without the one on the screen.</summary>
sealed class FormTyping(World world)
{
    static readonly List<KeyboardController.InputMode> Password =
        [KeyboardController.InputMode.PASS_EN, KeyboardController.InputMode.PASS_NUM];

    InputState Input => world.Get<InputState>();

    /// <summary>The marked field was typed into: the next confirmation goes on, and doesn't open it.</summary>
    public bool HasTyped { get; private set; }

    /// <summary>Reads this frame's keys for a transfer code. Null when nothing has changed.</summary>
    public string? ReadCode(string text, int most) => Read(text, most, static c => char.IsAsciiDigit(c) ? c : null);

    /// <summary>The same for a password, in the characters that the keyboard on the screen offers.</summary>
    public string? ReadPassword(string text, int most) => Read(text, most, static c => KeyTables.Offered(Password, c));

    /// <summary>No field is marked, or something else has the keys.</summary>
    public void Rest()
    {
        HasTyped = false;
        Input.SetTyping(this, false);
    }

    string? Read(string text, int most, Func<char, char?> offered)
    {
        Input.SetTyping(this, true);
        var typed = string.Concat(Input.TypedText.Select(offered).OfType<char>());
        var deletes = text.Length > 0 && PadController.Instance?.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_Y) == true;
        if (typed.Length == 0 && !deletes) return null;
        // Without that, typing into a full field would do nothing.
        if (!HasTyped && !deletes && text.Length >= most) text = "";
        HasTyped = true;
        text = (deletes ? text[..^1] : text) + typed;
        return text.Length > most ? text[..most] : text;
    }
}
