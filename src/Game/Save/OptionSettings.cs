using Velmor.Game.Foundation;

namespace Velmor.Game.Save;

/// <summary>What the player has chosen in the options menu.</summary>
public sealed class OptionSettings
{
    public byte m_OptBGM_Vol = 255;
    public byte m_OptSE_Vol = 255;
    public byte m_OptVoice_Vol = 255;
    public byte m_OptBattleVoice_Vol = 1;

    /// <summary>The text language in force.</summary>
    public LanguageType m_OptTextLanguage = LanguageType.DEFAULT_TYPE;

    /// <summary>The text language that the player has chosen; it takes effect at the next start.</summary>
    public LanguageType m_LocalOptTextLanguage = LanguageType.DEFAULT_TYPE;

    public VoiceType m_OptVoiceLanguage = VoiceType.DEFAULT_TYPE;

    /// <summary>0 is high, 1 is low.</summary>
    public byte m_OptDrawingQuality = 1;

    public byte m_OptPositionMark = 1;
    public byte m_OptBattleName = 1;
    public byte m_OptInvitationNotice = 1;
    public byte m_OptMiniMap = 1;
    public byte m_OptCrossPlatformPlay = 1;

    /// <summary>The phrase at each place of the chat.</summary>
    public byte[] m_OptFixedFormChatTBL = [.. MasterDataManager.m_Default_FixedFormChatTBL];

    public string m_PlayerName = "";
}
