using System.Diagnostics.CodeAnalysis;
using Velmor.Game.Foundation;

namespace Velmor.Game.Save;

/// <summary>What the player has chosen in the options menu.</summary>
public sealed class OptionSettings
{
    public byte m_OptBGM_Vol;
    public byte m_OptSE_Vol;
    public byte m_OptVoice_Vol;
    public byte m_OptBattleVoice_Vol;

    /// <summary>The text language in force.</summary>
    public LanguageType m_OptTextLanguage;

    /// <summary>The text language that the player has chosen; it takes effect at the next start.</summary>
    public LanguageType m_LocalOptTextLanguage;

    public VoiceType m_OptVoiceLanguage;

    /// <summary>0 is high, 1 is low.</summary>
    public byte m_OptDrawingQuality;

    public byte m_OptPositionMark;
    public byte m_OptBattleName;
    public byte m_OptInvitationNotice;
    public byte m_OptMiniMap;
    public byte m_OptCrossPlatformPlay;

    /// <summary>The phrase at each place of the chat.</summary>
    public byte[] m_OptFixedFormChatTBL;

    public string m_PlayerName = "";

    public OptionSettings() => RestoreDefault();

    /// <summary>Puts every option back. The player's name is none and stays.</summary>
    [MemberNotNull(nameof(m_OptFixedFormChatTBL))]
    public void RestoreDefault()
    {
        m_OptBGM_Vol = byte.MaxValue;
        m_OptSE_Vol = byte.MaxValue;
        m_OptVoice_Vol = byte.MaxValue;
        m_OptBattleVoice_Vol = 1;
        m_OptTextLanguage = LanguageType.DEFAULT_TYPE;
        m_LocalOptTextLanguage = LanguageType.DEFAULT_TYPE;
        m_OptVoiceLanguage = VoiceType.DEFAULT_TYPE;
        m_OptDrawingQuality = 1;
        m_OptPositionMark = 1;
        m_OptBattleName = 1;
        m_OptInvitationNotice = 1;
        m_OptMiniMap = 1;
        m_OptCrossPlatformPlay = 1;
        m_OptFixedFormChatTBL = [.. MasterDataManager.m_Default_FixedFormChatTBL];
    }
}
