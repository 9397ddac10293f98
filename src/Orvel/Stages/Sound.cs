using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Stages;

/// <summary>Music and effects that scripts and the world ask for.</summary>
sealed class Sound(Core core)
{
    const int Music = 0, Effect = 1;

    int playing;

    public void PlayMusic(int number)
    {
        if (number == playing) return;
        playing = number;
        var load = new LoadSoundValue { no = number, type = Music };
        core.Client.Call(FuncVP.LoadSoundParam, ref load);
        var play = new SoundPlayStatusValue { no = number, type = Music };
        core.Client.Call(FuncVP.GetPlaySoundStatusParam, ref play);
    }

    public void FadeMusic(int frames)
    {
        playing = 0;
        var fade = new FadeOutBgmParam { frame = frames };
        core.Client.Call(FuncVP.FadeOutBgmParam, ref fade);
    }

    public void Play(int number)
    {
        var play = new SoundPlayStatusValue { no = number, type = Effect };
        core.Client.Call(FuncVP.GetPlaySoundStatusParam, ref play);
    }

    /// <summary>A new script begins in silence.</summary>
    public void Forget() => playing = 0;
}
