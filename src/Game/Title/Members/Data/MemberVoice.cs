using System.Numerics;
using Velmor.Game.Sound;

namespace Velmor.Game.Title;

/// <summary>Lets a member speak in a menu.</summary>
public sealed class MemberVoice
{
    public const int Voices = 4;

    const int SetOutSample = 4;

    static readonly int[] voiceIds = [1, 2, 8, 9];

    /// <summary>How often each voice has been heard.</summary>
    readonly int[] selectVoiceNos = new int[Voices];

    /// <summary>What a member says who is chosen; nothing while the player has switched these voices off.</summary>
    public static void SetOut(CharaData member)
    {
        AudioManager.Instance?.ReleaseBattleVoice();
        Play(member.Model, member.VoiceType, SetOutSample);
    }

    /// <summary>Each voice goes through its samples in turn.</summary>
    public int NextSample(int voice) => voiceIds[selectVoiceNos[voice]++ % voiceIds.Length];

    /// <summary>Plays the next sample of a voice, even when the player has switched these voices off.</summary>
    public void Audition(int model, int voice)
    {
        if (AudioManager.Instance is not { } audio) return;
        var wasOn = audio.IsPlayBattleVoice();
        audio.SetBattleVoice(true);
        Play(model, voice, NextSample(voice));
        audio.SetBattleVoice(wasOn);
    }

    static void Play(int model, int voice, int sample)
    {
        if (AudioManager.Instance is not { } audio) return;
        var bank = audio.LoadPcVoice($"C{model:000}", voice + 1);
        audio.PlayBattleVoice(bank, sample, is3dPositioning: false, Vector3.Zero, externalId: 0);
    }
}
