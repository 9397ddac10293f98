using Velmor.Engine;

namespace Velmor.Game.Save;

// The languages of texts and voices. British English has no texts of its own.
partial class ApplicationController
{
    LanguageType? launchLanguage;

    /// <summary>The language in which the text tables are loaded.</summary>
    public LanguageType CurrentGameTextLanguage { get; set; }

    public bool IsJpVoice => EqualsVoiceType(VoiceType.ja);

    /// <summary>The text language in force.</summary>
    public LanguageType GetTextLanguage() => WithTexts(optionSettings.m_OptTextLanguage);

    public LanguageType Get_OptDisplayLanguage() => GetTextLanguage();

    /// <summary>The text language that the player has chosen for the next start.</summary>
    public LanguageType Get_LocalOptDisplayLanguage() => WithTexts(optionSettings.m_LocalOptTextLanguage);

    public void Set_LocalOptTextLanguage(LanguageType language) => optionSettings.m_LocalOptTextLanguage = language;

    /// <summary>Puts a text language in force. False when it was already.</summary>
    public bool Set_OptTextLanguage(LanguageType language)
    {
        Set_LocalOptTextLanguage(language);
        if (language == optionSettings.m_OptTextLanguage) return false;
        optionSettings.m_OptTextLanguage = language;
        return true;
    }

    /// <summary>Puts the language that the command line names in force, and in the place of the device's.</summary>
    public void SetLaunchLanguage(LanguageType language)
    {
        launchLanguage = language;
        Set_OptTextLanguage(language);
    }

    /// <summary>Takes the language of the save data, if they name one and the command line doesn't.</summary>
    public void SetSavedLanguage(LanguageType language)
    {
        if (launchLanguage is null && language is > LanguageType.NONE and < LanguageType.MAX) Set_OptTextLanguage(language);
    }

    /// <summary>Takes the device's language where there are texts in it.</summary>
    public void SetInitialTextLanguage() => Set_OptTextLanguage(launchLanguage ?? World.Get<Device>().Language switch
    {
        "fr" => LanguageType.FR,
        "de" => LanguageType.GR,
        "it" => LanguageType.IT,
        "es" => LanguageType.SP,
        _ => LanguageType.US,
    });

    public VoiceType GetVoiceLanguage() => optionSettings.m_OptVoiceLanguage;

    public bool EqualsVoiceType(VoiceType voice) => GetVoiceLanguage() == voice;

    static LanguageType WithTexts(LanguageType language) => language == LanguageType.UK ? LanguageType.US : language;
}
