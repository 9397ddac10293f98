using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Text;

/// <summary>The line of a keyboard or keypad that shows what has been typed, with its caret and counter.</summary>
public sealed class EntryField : Component
{
    const float spaceHelfSize = 18f;
    const float SecondsPerCaretFrame = 0.066f;

    [Setting] Label inputText = null!;
    [Setting] Label countText = null!;

    /// <summary>Stands behind the text and gives the spaces at its end the room that a label doesn't.</summary>
    [Setting] LayoutElement lastSpacerElement = null!;

    /// <summary>The caret, which shows while there is room for more.</summary>
    [Setting] Image crystalCursor = null!;
    [Setting] Sprite[] crystalImages = [];

    Vector2? home;

    /// <summary>Moves the line away from its place in the template.</summary>
    public void SetOffset(Vector2 offset)
    {
        var rect = Get<UiRect>()!;
        home ??= rect.AnchoredPosition;
        rect.AnchoredPosition = home.Value + offset;
    }

    public void Show(string text, int maxNum)
    {
        inputText.SetLiteralText(text);
        countText.Text = $"{text.Length}/{maxNum}";
        crystalCursor.Enabled = text.Length < maxNum;
        lastSpacerElement.MinWidth = text.Reverse().Select(SpaceWidth).TakeWhile(width => width > 0).Sum();
    }

    protected override void OnFrame() =>
        crystalCursor.Sprite = crystalImages[(int)(World.Clock.UnscaledNow / SecondsPerCaretFrame) % crystalImages.Length];

    static float SpaceWidth(char c) => c switch
    {
        ' ' or '\u00A0' => spaceHelfSize,
        '\u3000' => 2 * spaceHelfSize,
        _ => 0,
    };
}
