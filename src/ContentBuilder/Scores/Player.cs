using Velmor.Boundary.Vusk;

namespace Velmor.ContentBuilder.Scores;

/// <summary>One who plays an instrument, with a seat of his own and small liberties in time and strength.</summary>
sealed class Player(Instrument instrument, bool isFar)
{
    readonly Random luck = new(instrument.Name.Sum(letter => letter) + (isFar ? 1 : 0));

    // Both wander slowly from note to note.
    float lateness;
    float force;

    public Instrument Instrument => instrument;

    public bool IsFar => isFar;

    /// <summary>Who answers from afar sits on the other side.</summary>
    public float Pan => isFar ? -instrument.Pan : instrument.Pan;

    public float Depth => isFar ? 1 : instrument.Depth;

    public Random Luck => luck;

    /// <summary>Who accompanies drops a light stroke now and then.</summary>
    public bool LeavesOut(in Stroke stroke) => stroke.Tick % SoundImage.TicksPerBeat != 0 && luck.NextSingle() < 0.07f;

    /// <summary>By how many ticks his next stroke is late, and how strong it is.</summary>
    public (float Late, float Strength) Feel()
    {
        // Those who keep time are steadier.
        var liberty = instrument.IsDrum || instrument.IsBass ? 0.5f : 1;
        lateness = 0.8f * lateness + 0.9f * liberty * Chance();
        force = 0.85f * force + 0.06f * Chance();
        return (Math.Clamp(lateness + liberty * Chance(), -5, 5), 1 + Math.Clamp(force + 0.05f * Chance(), -0.25f, 0.25f));
    }

    /// <summary>Mostly near 0, and from -3 to 3.</summary>
    float Chance() => (luck.NextSingle() + luck.NextSingle() + luck.NextSingle() - 1.5f) * 2;
}
