using Velmor.Game.Sound;

namespace Velmor.Game.Title;

/// <summary>The title's music plays its first 79 seconds in full, fades out over the rest, and begins again.</summary>
public sealed class TitleMusic
{
    const int Number = 144;
    const float RestartPoint = 79;
    const int SoundFramesPerSecond = 60;

    bool bgmFadeOuting;

    /// <summary>What the music needs now.</summary>
    /// <param name="FadeOutFrames">Not null when its fade begins.</param>
    public readonly record struct Cue(int? FadeOutFrames = null, bool Restarts = false);

    public void Update(AudioManager audio)
    {
        var cue = Next(audio.GetBgmElapsedTime(Number), audio.GetBgmPlayLength(Number), audio.IsBgmPlaying(Number));
        if (cue.FadeOutFrames is { } frames) audio.FadeOutBgm(frames);
        if (!cue.Restarts) return;
        audio.StopBGM();
        audio.PlayBGM(Number, 0, AudioManager.TitleFadeSeconds, 0);
    }

    public Cue Next(float elapsed, float length, bool isPlaying)
    {
        if (bgmFadeOuting)
        {
            bgmFadeOuting = isPlaying;
            return new Cue(Restarts: !isPlaying);
        }
        bgmFadeOuting = elapsed > RestartPoint;
        return bgmFadeOuting ? new Cue((int)((length - RestartPoint) * SoundFramesPerSecond)) : default;
    }
}
