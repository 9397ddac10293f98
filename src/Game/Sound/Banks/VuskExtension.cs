using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

/// <summary>Whether music runs. Here, paused music still does.</summary>
public static class VuskExtension
{
    public static bool IsMusicPlaying(this VuskMusic music) => music.State is VUSK_SOUND_STATE.PLAYING or VUSK_SOUND_STATE.PAUSED;

    public static bool IsMusicStopped(this VuskMusic music) => !music.IsMusicPlaying();

    /// <summary>Stops music that should have been stopped already; false when that was needed.</summary>
    public static bool EnsureMusicStopped(this VuskMusic music)
    {
        if (music.IsMusicStopped()) return true;
        music.World.Log.Info("BGMは再生中です。\norvel側での再生停止命令を取りこぼしていないか確認が必要です。");
        music.StopMusic(0);
        return false;
    }

    public static bool EnsureMusicPlaying(this VuskMusic music)
    {
        if (music.IsMusicPlaying()) return true;
        music.World.Log.Info("BGMは停止中です。\norvel側での再生命令を取りこぼしていないか確認が必要です。");
        return false;
    }

    public static void StopMusic(this VuskMusic music, float fadeTime) => music.Stop(fadeTime);
}
