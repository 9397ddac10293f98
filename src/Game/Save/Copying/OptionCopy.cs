namespace Velmor.Game.Save;

/// <summary>Options and progress flags between the application and the save data. Most belong to a slot, a few to all slots.</summary>
static class OptionCopy
{
    public static void ToApplication(SaveData saved, GameDat game, ApplicationController application)
    {
        for (var id = 0; id < SaveDataConst.ImitationCount; id++) application.SetImitationOpenFlg(id, game.ImitationTBL![id]);
        if (game.SoundVolOpt is [var music, var effects, var voices, ..])
        {
            application.Set_OptBGM_Vol(music);
            application.Set_OptSE_Vol(effects);
            application.Set_OptVoice_Vol(voices);
        }
        application.Set_OptVoiceLanguage(game.VoiceLanguage);
        application.Set_OptPositionMark(game.PcMark);
        application.Set_OptBattleName(game.BattleName);
        application.Set_OptInvitationNotice(game.InvitationNotice);
        application.Set_OptMiniMap(game.MiniMap);
        application.Set_OptCrossPlatformPlay(game.CrossPlatformPlay);
        application.Set_OptBattleVoice(game.BattleVoice);
        ApplicationController.SetQualitySettings(game.DrawingQuality);
        PhrasesToApplication(saved, application);
    }

    /// <summary>The phrases of the chat, which all slots share.</summary>
    public static void PhrasesToApplication(SaveData saved, ApplicationController application)
    {
        foreach (var (place, phrase) in (saved.FixedFormChat_TBL ?? []).Index()) application.Set_OptFixedFormChat(place, phrase);
    }

    /// <summary>All but the position mark, which is saved as the core has it.</summary>
    public static void ToRecord(ApplicationController application, GameDat game)
    {
        for (var id = 0; id < SaveDataConst.ImitationCount; id++) game.ImitationTBL![id] = application.GetImitationOpenFlg(id);
        game.TutorialFlg = [.. application.GetOpenedTutorialFlag()];
        var mark = game.PcMark;
        OptionsToRecord(application, game);
        game.PcMark = mark;
    }

    /// <summary>The player's choices alone.</summary>
    public static void OptionsToRecord(ApplicationController application, GameDat game)
    {
        game.PcMark = application.Get_OptPositionMark();
        var sound = application.ConfirmedSound;
        game.SoundVolOpt = [sound.Music, sound.Effects, sound.Voices];
        game.VoiceLanguage = application.Get_OptVoiceLanguage();
        game.BattleName = application.Get_OptBattleName();
        game.InvitationNotice = application.Get_OptInvitationNotice();
        game.MiniMap = application.Get_OptMiniMap();
        game.CrossPlatformPlay = application.Get_OptCrossPlatformPlay();
        game.BattleVoice = sound.BattleVoice;
        game.DrawingQuality = application.Get_OptDrawingQuality();
    }

    public static void ToSaveData(ApplicationController application, SaveData saved)
    {
        saved.DspLangType = application.Get_LocalOptDisplayLanguage();
        saved.SelectServer = application.GetSelectServer();
        saved.FixedFormChat_TBL = [.. application.optionSettings.m_OptFixedFormChatTBL];
    }
}
