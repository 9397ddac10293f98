using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Game.Title;

/// <summary>One of the languages in which the legal texts can be read.</summary>
public sealed class TermsLanguageButton : Component
{
    [Setting] Label languageNameText = null!;
    [Setting] Image buttonImage = null!;
    [Setting] Sprite buttonOn = null!;
    [Setting] Sprite buttonOff = null!;

    [Setting] public TermsDialog.Language language { get; set; }

    public Action<TermsDialog.Language>? callback { get; set; }

    /// <summary>The first of the row's names in the language of the game. The Japanese one has no row.</summary>
    static TermsText? FirstName => ApplicationController.Instance?.GetTextLanguage() switch
    {
        LanguageType.JP => null,
        LanguageType.FR => TermsText.Btn_Text_Fra_Eng,
        LanguageType.IT => TermsText.Btn_Text_Ita_Eng,
        LanguageType.GR => TermsText.Btn_Text_Deu_Eng,
        LanguageType.SP => TermsText.Btn_Text_Esp_Eng,
        _ => TermsText.Btn_Text_Eng_Eng,
    };

    /// <param name="index">The button's place in the row.</param>
    public void UpdateLangageName(int index, TermsDialog.Language displayLangage)
    {
        buttonImage.Sprite = language == displayLangage ? buttonOn : buttonOff;
        languageNameText.Text = FirstName is { } first ? GameTextManager.GetText(first + index) : "";
    }

    public void OnClickLangageButton() => callback?.Invoke(language);

    protected override void OnCreated() => Get<Button>()?.Clicked.Add(OnClickLangageButton);
}
