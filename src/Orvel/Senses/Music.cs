using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Senses;

/// <summary>The one piece of music that plays.</summary>
sealed unsafe class Music(CoreCallbacks client)
{
    CoreMusic? playing;

    /// <summary>Plays a piece; given some frames, the one before fades into it.</summary>
    public void Play(CoreMusic piece, int frames = 0)
    {
        if (piece == playing) return;
        var load = new LoadSoundValue { no = (int)piece };
        client.Call(FuncVP.LoadSoundParam, ref load);
        if (frames > 0 && playing != null)
        {
            var cross = new CrossPlayBgmParam { no = (int)piece, time = frames };
            client.Call(FuncVP.CrossPlayBgm, ref cross);
        }
        else
        {
            var play = new SoundPlayStatusValue { no = (int)piece };
            client.Call(FuncVP.GetPlaySoundStatusParam, ref play);
        }
        playing = piece;
    }

    /// <summary>Lets the piece go on to its next section.</summary>
    public void Rise()
    {
        if (playing is not { } piece) return;
        var next = new PlayNextBgmValue { no = (int)piece };
        client.Call(FuncVP.PlayNextBgmParam, ref next);
    }

    public void Stop(int frames)
    {
        playing = null;
        var fade = new FadeOutBgmParam { frame = frames };
        client.Call(frames == 0 ? FuncVP.StopBgmParam : FuncVP.FadeOutBgmParam, ref fade);
    }

    /// <summary>Lets the piece end with its place.</summary>
    public void Leave()
    {
        const int Frames = 30;
        Stop(Frames);
    }

    /// <summary>The client may change the music between scripts, so each asks for its own anew.</summary>
    public void Forget() => playing = null;
}
