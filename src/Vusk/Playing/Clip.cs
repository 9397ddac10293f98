/*
 * Plays one recording, found by its number in the bank: Load picks it and sets up the playhead,
 * which Seek and Render then move on.
 */
namespace Velmor.Vusk;

/// <summary>A sound effect or a voice: one recording of a sound bank.</summary>
sealed class Clip(Mixer mixer, Random luck) : Sound(mixer)
{
    RecordingRecord recording;
    Playhead playhead;

    public override float Length => (float)recording.Length / recording.Rate;

    public override bool Loops => recording.LoopStart >= 0;

    protected override bool HasNoBeginning => recording.LoopStart == 0;

    protected override int? Load(int number)
    {
        foreach (ref readonly var sound in Bank.Image.Sounds)
        {
            if (sound.Number != number) continue;
            recording = Bank.Image.Recordings[sound.Recording];
            // The luck gives -1 up to 1, so a spread of 0.1 plays at 0.9 to 1.1 of the pitch.
            // Drawn once per load, it stays the same through loops.
            playhead = new Playhead(Bank.Image, recording, 1 + sound.PitchSpread * (luck.NextDouble() * 2 - 1));
            Level = sound.Volume;
            Source.InnerRange = sound.InnerRange;
            Source.AudibleRange = sound.AudibleRange;
            return sound.Category;
        }
        return null;
    }

    protected override void Seek(double seconds) => playhead.Skip(seconds * SoundHost.Rate);

    protected override bool Render(Block voice, float pitch)
    {
        playhead.Read(voice.Left, pitch);
        return !playhead.HasEnded;
    }
}
