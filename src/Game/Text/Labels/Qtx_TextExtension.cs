using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Text;

/// <summary>Puts table texts, and what players have written, into labels.</summary>
public static class Qtx_TextExtension
{
    /// <summary>
    /// Shows a table's text with its button pictures. Values show as they are written, unless they are <see cref="Markup"/>.
    /// </summary>
    public static void SetGameText(this Label text, TextId id, params ReadOnlySpan<object?> args)
    {
        text.Text = text.HasTags ? GameTextManager.GetMarkup(id, args) : GameTextManager.GetText(id, args);
        if (text.Text.Contains("<sprite ")) text.Sprites = TextConvertManager.Instance?.GetPlatformSpriteAsset();
        text.Get<GameTextChanger>()?.SetParam(id.Type, id.Id, args);
    }

    /// <inheritdoc cref="SetGameText(Label, TextId, ReadOnlySpan{object})"/>
    public static void SetGameText(this Label text, GameTextType type, int id, params ReadOnlySpan<object?> args) =>
        text.SetGameText(new TextId(type, id), args);

    /// <summary>Shows a name exactly as it is written, whatever tags it seems to hold.</summary>
    public static void SetLiteralText(this Label text, string written) => text.Text = text.HasTags ? Label.Literal(written) : written;

    /// <summary>Shows what a player wrote once the word filter has masked it; until then the label is empty.</summary>
    public static void SetAndCheckNgWord(this Label text, string? written) => Run.Current.Get<FilteredLabels>().Show(text, written ?? "");
}
