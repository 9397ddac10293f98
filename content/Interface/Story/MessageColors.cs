using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>
/// The colours in which messages stress their words, as materials "Message0" to "Message12". They are written on parchment:
/// dark inks stand by themselves, light ones have a rim of ink.
/// </summary>
static class MessageColors
{
    static readonly (Color32 Face, Color32? Rim)[] Inks =
    [
        (Palette.Ink, Palette.Mist),
        (Palette.Dusk, null),
        (Palette.Ember, Palette.Ink),
        (Palette.Plum, null),
        (Palette.Fern, null),
        (Palette.Deep, null),
        (Pen.Mix(Palette.Marigold, Palette.Chestnut, 0.5f), null),
        (Palette.Ink, null),
        (Palette.FadedInk, null),
        (Palette.Brick, null),
        (Palette.Paper, Palette.Ink),
        (Palette.Bark, null),
        (Palette.Gold, Palette.Ink),
    ];

    [Bundle("fonts")]
    static void Mix(BundleMaker bundle)
    {
        for (var i = 0; i < Inks.Length; i++)
        {
            var ink = new Material(TextMaterial.Shader);
            ink.SetColor(TextMaterial.FaceColor, Inks[i].Face);
            if (Inks[i].Rim is { } rim)
            {
                ink.SetColor(TextMaterial.OutlineColor, rim);
                ink.SetFloat(TextMaterial.OutlineWidth, 0.22f);
            }
            bundle.Add($"Message{i}", ink);
        }
    }
}
