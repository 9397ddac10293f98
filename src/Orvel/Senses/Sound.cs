using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Senses;

/// <summary>Sound effects and voices that scripts and the world ask for.</summary>
sealed unsafe class Sound(CoreCallbacks client)
{
    public const float Heard = 400, HeardFully = 40;
    const int Effect = 1, Voice = 2;
    const int FirstWithOwnBank = 4000;

    /// <summary>The client would go on with the last narration at the pages of any other text.</summary>
    public bool IsNarrating { get; private set; }

    /// <summary>Plays a sound that has no place; answers its handle.</summary>
    public int Play(CoreSound sound)
    {
        Load(sound);
        var play = new GetSeNoValue { no = (int)sound };
        return client.Call(FuncIP.PlaySeSoundStatusParam, ref play);
    }

    /// <summary>Plays a sound at a place; answers its handle.</summary>
    public int Play(CoreSound sound, Vector3 place)
    {
        Load(sound);
        var play = new SoundPlaySe3DStatusValue { no = (int)sound, r1 = Heard, r2 = HeardFully, pos = place };
        return client.Call(FuncIP.PlaySe3DSoundStatusParam, ref play);
    }

    public void Move(int handle, Vector3 place)
    {
        var move = new Sound3DPosValue { no = handle, pos = place };
        client.Call(FuncVP.Get3DSoundPosParam, ref move);
    }

    public void Stop(int handle)
    {
        const int Frames = 10;
        var fade = new FadeOutParam { no = handle, time = Frames, type = Effect };
        client.Call(FuncVP.GetFadeOutParam, ref fade);
    }

    /// <summary>Raises or lowers a sound that plays; 1 is its own pitch.</summary>
    public void Bend(CoreSound sound, float pitch)
    {
        const float Seconds = 0.5f;
        var bend = new PitchValue { no = (int)sound, pitch = pitch, time = Seconds, type = Effect };
        client.Call(FuncVP.GetChangePitchParam, ref bend);
    }

    public void Load(CoreSound sound)
    {
        if ((int)sound >= FirstWithOwnBank) Load((int)sound, Effect);
    }

    public void Speak(CoreVoice voice, bool on)
    {
        IsNarrating = on;
        if (on) Load((int)voice, Voice);
        var play = new SoundPlayStatusValue { no = (int)voice, type = Voice, status = on ? 0 : 1 };
        client.Call(FuncVP.GetPlaySoundStatusParam, ref play);
    }

    public void Pause(bool on)
    {
        const int Paused = 1;
        var pause = new GetSoundBoolValue { isFlg = on ? 1 : 0, type = Paused };
        client.Call(FuncVP.GetSoundBoolParam, ref pause);
    }

    /// <summary>
    /// In a staged scene all is heard wherever the camera goes. The others may fight on meanwhile; then nobody cries out, and nobody
    /// can speak either.
    /// </summary>
    public void Stage(bool on, bool amongFighters = false)
    {
        const int BattleVoices = 4;
        client.Call(FuncVI.Force3DSeTo2D, on ? 1 : 0);
        client.Call(FuncVII.SetSoundVolumeByType, BattleVoices, on && amongFighters ? 1 : 0);
    }

    /// <summary>Footsteps die away with every fade. Short of a new map, only the end of this mode brings them back.</summary>
    public void RestoreFootsteps() => client.Call(FuncVI.Force3DSeTo2D, 0);

    public void StopAll() => client.Call(FuncVP.StopAndFreeAllSe, null);

    void Load(int number, int type)
    {
        var load = new LoadSoundValue { no = number, type = type };
        client.Call(FuncVP.LoadSoundParam, ref load);
    }
}
