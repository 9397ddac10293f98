using System.Collections;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>The place of a keyboard or keypad above a screen. The panel takes no input while it fades in or out.</summary>
public sealed class FadingPanel : Component
{
    const float FadeSeconds = 0.5f;

    [Setting] CanvasGroup group = null!;
    [Setting] EntryPanel panel = null!;

    Tween? fade;

    /// <summary>What was entered last; empty when the player went back.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Ends when the panel has gone again.</summary>
    /// <param name="open">Sets the panel up. It gets what the panel is to call for going back, and with a text.</param>
    public IEnumerator Ask(Action<Action, Action<string>> open)
    {
        string? answer = null;
        try
        {
            PadHelpControllerFast.Instance?.Hide(isAnim: false);
            group.Alpha = 0;
            panel.Enabled = false;
            Owner.Active = true;
            open(() => answer = "", text => answer = text);
            yield return Fade(1);
            PadHelpControllerFast.Instance?.SetText(PadHelpText.CreateChara_InputName, isAnim: false, isMobile: false);
            panel.Enabled = true;
            while (answer is null) yield return null;
            Text = answer;
            panel.Enabled = false;
            PadHelpControllerFast.Instance?.Hide(isAnim: false);
            yield return Fade(0);
        }
        finally
        {
            fade?.Kill();
            World.Get<InputState>().SetTyping(panel, false);
            if (this.Exists()) Owner.Active = false;
        }
    }

    IEnumerator Fade(float alpha)
    {
        var hasEnded = false;
        fade = group.FadeTo(alpha, FadeSeconds).Then(() => hasEnded = true);
        while (true)
        {
            if (alpha > 0) panel.TypeAhead();
            if (hasEnded) yield break;
            yield return null;
        }
    }
}
