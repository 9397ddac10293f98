/*
 * Picks the sprite anew each time the component is enabled, so a language changed in the meantime
 * shows only after the next enabling.
 */
using Velmor.Engine;
using Velmor.Game.Save;

namespace Velmor.Game.Ui;

/// <summary>Gives the image on its object the sprite of the text language, at that sprite's size.</summary>
public sealed class ImageLanguageChanger : Component
{
    [Setting] Sprite? JP;
    [Setting] Sprite? US;
    [Setting] Sprite? FR;
    [Setting] Sprite? GR;
    [Setting] Sprite? IT;
    [Setting] Sprite? SP;

    protected override void OnEnabled()
    {
        if (ApplicationController.Instance is not { } application) return;
        var image = Owner.GetOrAdd<Image>();
        // A language without a case keeps the present sprite, while a listed one whose field is
        // unset puts null on the image.
        image.Sprite = application.GetTextLanguage() switch
        {
            LanguageType.JP => JP,
            LanguageType.US => US,
            LanguageType.FR => FR,
            LanguageType.GR => GR,
            LanguageType.IT => IT,
            LanguageType.SP => SP,
            _ => image.Sprite,
        };
        image.SetNativeSize();
    }
}
