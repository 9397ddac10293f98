using Velmor.Engine;

namespace Velmor.Game.Sound;

// The developer's mixing desk: while it is on, these fields own the base volumes and the three mutes.
partial class AudioManager
{
    [Setting] public bool isDebug;
    [Setting] public bool debugMuteMusic;
    [Setting] public bool debugMuteSe;
    [Setting] public bool debugMuteVoice;
    [Setting] public float music_volume = 1;
    [Setting] public float se_volume = 1;
    [Setting] public float se_battle_volume = 1;
    [Setting] public float se_magic_volume = 1;
    [Setting] public float se_monster_volume = 1;
    [Setting] public float se_boss_volume = 1;
    [Setting] public float se_event_volume = 1;
    [Setting] public float se_footstep_volume = 1;
    [Setting] public float se_ambient_volume = 1;
    [Setting] public float voice_battle_volume = 1;
    [Setting] public float voice_event_volume = 1;
    [Setting] public float voice_narration_volume = 1;
    [Setting] public float se_map_volume = 1;
    [Setting] public float se_system_volume = 1;
    [Setting] public float pc_voice_battle_volume = 1;
    [Setting] public float se_ambient2_volume = 1;
    [Setting] public float pc_voice_menu_volume = 1;
    [Setting] public float npc_voice_town_volume = 1;
    [Setting] public float se_map2_volume = 1;
    [Setting] public float se_hit_magic_volume = 1;
    [Setting] public float se_hit_monster_volume = 1;
    [Setting] public float se_hit_player_volume = 1;
    [Setting] public float se_event_boss_volume = 1;
    [Setting] public float letterzibbit_volume = 1;
    [Setting] public float voice_zibbit_volume = 1;

    public void SetDebugCategoryVolume()
    {
        soundDataController.SetCategoryMasterVolume(SoundCategory.music, music_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se, se_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_battle, se_battle_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_magic, se_magic_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_monster, se_monster_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_boss, se_boss_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_event, se_event_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_footstep, se_footstep_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_ambient, se_ambient_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.voice_battle, voice_battle_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.voice_event, voice_event_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.voice_narration, voice_narration_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_map, se_map_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_system, se_system_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.sample_voice, pc_voice_battle_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_ambient2, se_ambient2_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.pc_voice_menu, pc_voice_menu_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.npc_voice_town, npc_voice_town_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_map2, se_map2_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_hit_magic, se_hit_magic_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_hit_monster, se_hit_monster_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_hit_player, se_hit_player_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.se_event_boss, se_event_boss_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.letterzibbit, letterzibbit_volume);
        soundDataController.SetCategoryMasterVolume(SoundCategory.voice_zibbit, voice_zibbit_volume);
    }

    public void SetDebugMute()
    {
        SetMute(SoundVolumeType.BGM, debugMuteMusic);
        SetMute(SoundVolumeType.SE, debugMuteSe);
        SetMute(SoundVolumeType.VOICE, debugMuteVoice);
    }
}
