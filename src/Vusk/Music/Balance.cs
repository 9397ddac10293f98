using Velmor.Boundary;
using static Velmor.Boundary.Vusk.VUSK_MODE_STATE;

namespace Velmor.Vusk;

/// <summary>How loud the layers of a piece are: by its mode, and by what the client sets for each.</summary>
sealed class Balance
{
    Image score;
    Array16<Fade> byMode;
    Array16<Fade> byClient;
    Fade progress;
    bool isBlended;

    public int Mode { get; private set; }

    /// <summary>How far the latest change of mode has come, from 0 to 1.</summary>
    public float Progress => progress.Value;

    public VUSK_MODE_STATE State => progress.IsMoving ? MODE_STATE_FADING : isBlended ? MODE_STATE_BLEND : MODE_STATE_READY;

    public float GainOf(int layer) => byMode[layer].Value * byClient[layer].Value;

    public void Open(Image music)
    {
        score = music;
        ((Span<Fade>)byClient).Fill(new(1));
        SetMode(0, 0);
    }

    public bool SetVolume(int layer, float volume, float seconds) =>
        (uint)layer < score.Layers.Length && byClient[layer].To(volume, seconds);

    public bool SetMode(int mode, float seconds) => Blend(mode, 1, seconds);

    /// <summary>Goes a part of the way to another mode; only the whole way makes that the piece's mode.</summary>
    public bool Blend(int mode, float part, float seconds)
    {
        if ((uint)mode >= score.Modes.Length || part is not (>= 0 and <= 1)) return false;
        if (part == 1) Mode = mode;
        isBlended = part is > 0 and < 1;
        var from = score.Modes[Mode].Gains;
        var to = score.Modes[mode].Gains;
        for (var layer = 0; layer < score.Layers.Length; layer++) byMode[layer].To(float.Lerp(from[layer], to[layer], part), seconds);
        progress = new(0);
        return progress.To(part, seconds);
    }

    public void Advance(double seconds)
    {
        progress.Advance(seconds);
        for (var layer = 0; layer < score.Layers.Length; layer++)
        {
            byMode[layer].Advance(seconds);
            byClient[layer].Advance(seconds);
        }
    }
}
