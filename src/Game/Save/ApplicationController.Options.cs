using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Sound;
using Velmor.Game.Web;

namespace Velmor.Game.Save;

// What the options menu shows and the saves keep.
partial class ApplicationController
{
    const int HighQuality = 3;
    const int LowQuality = 4;

    /// <summary>What was in force before the options menu let other volumes and voices be heard; null while it does not.</summary>
    public (byte Music, byte Effects, byte Voices, byte BattleVoice)? BeforePreview { get; set; }

    /// <summary>The volumes and the switch of the battle voices as saves keep them: a preview may never be confirmed.</summary>
    public (byte Music, byte Effects, byte Voices, byte BattleVoice) ConfirmedSound =>
        BeforePreview ?? (Get_OptBGM_Vol(), Get_OptSE_Vol(), Get_OptVoice_Vol(), Get_OptBattleVoice());

    /// <summary>Draws finely (0) or quickly (1) from now on.</summary>
    public static void SetQualitySettings(byte quality)
    {
        if (Instance is not { } application) return;
        // First the level: the camera's new picture is smoothed as that says.
        DrawingSystem.Of(application.World).QualityLevel = quality == 1 ? LowQuality : HighQuality;
        application.Set_OptDrawingQuality(quality);
        QualityObjectChange.ObjectChangeAll(quality == 0);
        MorxQualityChange.QualityChangeAll(quality == 0);
    }

    public byte Get_OptBGM_Vol() => optionSettings.m_OptBGM_Vol;

    public void Set_OptBGM_Vol(byte volume)
    {
        optionSettings.m_OptBGM_Vol = volume;
        ApplyVolume(volume, AudioManager.SoundVolumeType.BGM);
    }

    public byte Get_OptSE_Vol() => optionSettings.m_OptSE_Vol;

    public void Set_OptSE_Vol(byte volume)
    {
        optionSettings.m_OptSE_Vol = volume;
        ApplyVolume(volume, AudioManager.SoundVolumeType.SE);
    }

    public byte Get_OptVoice_Vol() => optionSettings.m_OptVoice_Vol;

    public void Set_OptVoice_Vol(byte volume)
    {
        optionSettings.m_OptVoice_Vol = volume;
        ApplyVolume(volume, AudioManager.SoundVolumeType.VOICE);
    }

    /// <summary>Puts the player's volumes in force again after the title, which sounds in full.</summary>
    public void ApplyVolumes()
    {
        ApplyVolume(optionSettings.m_OptBGM_Vol, AudioManager.SoundVolumeType.BGM);
        ApplyVolume(optionSettings.m_OptSE_Vol, AudioManager.SoundVolumeType.SE);
        ApplyVolume(optionSettings.m_OptVoice_Vol, AudioManager.SoundVolumeType.VOICE);
    }

    public byte Get_OptBattleVoice() => optionSettings.m_OptBattleVoice_Vol;

    public void Set_OptBattleVoice(byte on)
    {
        optionSettings.m_OptBattleVoice_Vol = on;
        AudioManager.Instance?.SetBattleVoice(on != 0);
    }

    public VoiceType Get_OptVoiceLanguage() => optionSettings.m_OptVoiceLanguage;

    public void Set_OptVoiceLanguage(VoiceType voice) => optionSettings.m_OptVoiceLanguage = voice;

    public byte Get_OptDrawingQuality() => optionSettings.m_OptDrawingQuality;

    public void Set_OptDrawingQuality(byte quality)
    {
        optionSettings.m_OptDrawingQuality = quality;
        MorxQualityChange.IsHigh = quality != 1;
        QualityObjectChange.IsHigh = quality != 1;
        ResolutionConverter.Instance?.ReApply();
    }

    public byte Get_OptPositionMark() => optionSettings.m_OptPositionMark;

    public void Set_OptPositionMark(byte on) => optionSettings.m_OptPositionMark = on;

    public byte Get_OptBattleName() => optionSettings.m_OptBattleName;

    public void Set_OptBattleName(byte on) => optionSettings.m_OptBattleName = on;

    public byte Get_OptInvitationNotice() => optionSettings.m_OptInvitationNotice;

    public void Set_OptInvitationNotice(byte on) => optionSettings.m_OptInvitationNotice = on;

    public byte Get_OptMiniMap() => optionSettings.m_OptMiniMap;

    public void Set_OptMiniMap(byte on) => optionSettings.m_OptMiniMap = on;

    public byte Get_OptCrossPlatformPlay() => optionSettings.m_OptCrossPlatformPlay;

    public void Set_OptCrossPlatformPlay(byte on)
    {
        optionSettings.m_OptCrossPlatformPlay = on;
        NetworkManager.Sequencer?.UserUpdate.ClosedPlatform = on == 0;
    }

    public string Get_LocalPlayerName() => optionSettings.m_PlayerName;

    public void Set_LocalPlayerName(string name) => optionSettings.m_PlayerName = name;

    /// <summary>How many places the chat has for phrases.</summary>
    public int Get_OptFixedFormChatTBL_Size() => optionSettings.m_OptFixedFormChatTBL.Length;

    /// <summary>The phrase at a place of the chat; 255 where there is no place.</summary>
    public byte Get_OptFixedFormChat(int index) => IsPlace(index) ? optionSettings.m_OptFixedFormChatTBL[index] : byte.MaxValue;

    public void Set_OptFixedFormChat(int index, byte id)
    {
        if (IsPlace(index)) optionSettings.m_OptFixedFormChatTBL[index] = id;
        else World.Log.Error("Swap_FixedFormChatTBL() IDX Error...");
    }

    public void Swap_FixedFormChatTBL(int a, int b)
    {
        var table = optionSettings.m_OptFixedFormChatTBL;
        if (!IsPlace(a)) World.Log.Error("Swap_FixedFormChatTBL() Idx_A Error...");
        else if (!IsPlace(b)) World.Log.Error("Swap_FixedFormChatTBL() Idx_B Error...");
        else (table[a], table[b]) = (table[b], table[a]);
    }

    /// <summary>Puts the phrases of the chat back in their first order. The other options stay.</summary>
    public void RestoreDefaultOption() => optionSettings.m_OptFixedFormChatTBL = [.. MasterDataManager.m_Default_FixedFormChatTBL];

    static void ApplyVolume(byte volume, AudioManager.SoundVolumeType type) =>
        AudioManager.Instance?.SetVolume(volume / (float)byte.MaxValue, type);

    bool IsPlace(int index) => index >= 0 && index < optionSettings.m_OptFixedFormChatTBL.Length;
}
