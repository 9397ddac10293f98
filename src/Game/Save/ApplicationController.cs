using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Save;

/// <summary>
/// The state of the running application that is not the core's: options, languages, the chosen server region, save slots,
/// and what the world map opens by itself.
/// </summary>
public sealed class ApplicationController : SingletonSkribFast<ApplicationController>
{
    const int HighQuality = 3;
    const int LowQuality = 4;

    [Setting] Template? touchPad = null;
    RegionType selectServer = RegionType.Default;
    bool tutorialLoadingFlag;

    public OptionSettings optionSettings { get; } = new();

    /// <summary>A sphere that map queries move and resize to find a safe place.</summary>
    public SphereCollider tempCollider { get; private set; } = null!;

    /// <summary>The entry of the save window that was loaded; -1 for none.</summary>
    public int LoadSlotNo { get; set; } = -1;

    /// <summary>The entry that the save window offers first.</summary>
    public int SaveSlotNo { get; set; } = 1;

    /// <summary>The language in which the text tables are loaded.</summary>
    public LanguageType CurrentGameTextLanguage { get; set; }

    /// <summary>The world map opens the diary when it appears.</summary>
    public bool DiaryAutoOpenFlg { get; set; }

    /// <summary>The world map opens the load window when it appears.</summary>
    public bool SaveLoadAutoOpenFlg { get; set; }

    /// <summary>The world map opens the window for saving after the ending when it appears.</summary>
    public bool ClearSaveAutoOpenFlg { get; set; }

    /// <summary>The caravan member to keep as player 1 in the next save; -1 for none.</summary>
    public int ClearSaveCaravanNo { get; set; } = -1;

    /// <summary>Where on the world map the caravan was last shown.</summary>
    public int LastCaravanPosition { get; set; }

    public bool IsJpVoice => EqualsVoiceType(VoiceType.ja);

    public void ResetLoadSlot() => LoadSlotNo = -1;

    /// <summary>The text language in force. British English has no texts of its own.</summary>
    public LanguageType GetTextLanguage() => WithTexts(optionSettings.m_OptTextLanguage);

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

    /// <summary>Takes the device's language where there are texts in it.</summary>
    public void SetInitialTextLanguage() => Set_OptTextLanguage(World.Get<Device>().Language switch
    {
        "fr" => LanguageType.FR,
        "de" => LanguageType.GR,
        "it" => LanguageType.IT,
        "es" => LanguageType.SP,
        _ => LanguageType.US,
    });

    public bool EqualsVoiceType(VoiceType voice) => optionSettings.m_OptVoiceLanguage == voice;

    public RegionType GetSelectServer() => selectServer;

    public void SetSelectServer(RegionType region) => selectServer = region;

    /// <summary>Draws finely (0) or quickly (1).</summary>
    public void SetQualitySettings(byte quality)
    {
        optionSettings.m_OptDrawingQuality = quality;
        DrawingSystem.Of(World).QualityLevel = quality == 1 ? LowQuality : HighQuality;
    }

    /// <summary>The phrase at a place of the chat; 255 where there is no place.</summary>
    public byte Get_OptFixedFormChat(int index) => IsPlace(index) ? optionSettings.m_OptFixedFormChatTBL[index] : byte.MaxValue;

    public void Set_OptFixedFormChat(int index, byte id)
    {
        if (IsPlace(index)) optionSettings.m_OptFixedFormChatTBL[index] = id;
        else World.Log.Error($"Set_OptFixedFormChat() there is no place {index}");
    }

    public void Swap_FixedFormChatTBL(int a, int b)
    {
        var table = optionSettings.m_OptFixedFormChatTBL;
        if (!IsPlace(a)) World.Log.Error("Swap_FixedFormChatTBL() Idx_A Error...");
        else if (!IsPlace(b)) World.Log.Error("Swap_FixedFormChatTBL() Idx_B Error...");
        else (table[a], table[b]) = (table[b], table[a]);
    }

    /// <summary>Puts the phrases of the chat back in their first order. The other options stay.</summary>
    public void RestoreDefaultOption() => optionSettings.m_OptFixedFormChatTBL = OptionSettings.DefaultFixedFormChat();

    /// <summary>True while the tutorial's loading screen is up.</summary>
    public bool GetTutorialLoadingFlag() => tutorialLoadingFlag;

    public void SetTutorialLoadingFlag(bool flag) => tutorialLoadingFlag = flag;

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        Owner.KeepAcrossScenes();
        if (touchPad.Exists()) World.Copy(touchPad.Root, Owner);
        tempCollider = Owner.AddChild("SafeHitSphere").Add<SphereCollider>();
    }

    bool IsPlace(int index) => index >= 0 && index < optionSettings.m_OptFixedFormChatTBL.Length;

    static LanguageType WithTexts(LanguageType language) => language == LanguageType.UK ? LanguageType.US : language;
}
