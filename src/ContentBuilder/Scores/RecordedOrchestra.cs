/*
 * Records the instruments when it is made, writes them into the configuration with AddTo, and
 * turns a score into a music bank with BankOf. There a Performance makes the notes, LevelOf
 * reckons how loud they are together, and the volume of the piece evens that out. A layer names
 * its instrument by its place in the array, so configuration and banks must go by the same order
 * of instruments.
 */
using Velmor.Boundary.Vusk;
using Velmor.ContentBuilder.Sounds;

namespace Velmor.ContentBuilder.Scores;

/// <summary>The instruments with their recordings. They go into the configuration once; a music bank holds only notes.</summary>
sealed class RecordedOrchestra(Instrument[] instruments)
{
    const float Decibels = -26;

    readonly Dictionary<Instrument, Recording[]> recordings = instruments.ToDictionary(one => one, one => one.Record());

    public void AddTo(ImageWriter configuration)
    {
        foreach (var instrument in instruments)
        {
            // The record keeps only the first index and the count, so the recordings of an
            // instrument must be added without a gap.
            var indices = Array.ConvertAll(recordings[instrument], configuration.Add);
            configuration.Add(
                ImageTable.Instruments, new InstrumentRecord(new(instrument.Name), indices[0], indices.Length, instrument.Release));
        }
    }

    /// <summary>The bank of a score, as loud as every other.</summary>
    public byte[] BankOf(Score score, int category)
    {
        var performance = new Performance(score, instruments);
        // -26 dB is a level of about 0.05, so notes that reach 0.1 together get the volume 0.5.
        var volume = MathF.Pow(10, Decibels / 20) / LevelOf(performance, score);
        var full = new ModeRecord(new("full"), default);
        var gains = full.Gains;
        ((Span<float>)gains).Fill(1);

        var bank = new ImageWriter(ImageKind.Music);
        bank.Add(ImageTable.Pieces, new PieceRecord(new(score.Name), category, volume, score.Tempo, score.Beats));
        bank.Add<SectionRecord>(ImageTable.Sections, [.. performance.Sections]);
        bank.Add<LayerRecord>(ImageTable.Layers, [.. performance.Players.Select(LayerOf)]);
        bank.Add(ImageTable.Modes, full with { Gains = gains });
        bank.Add<NoteRecord>(ImageTable.Notes, [.. performance.Notes]);
        bank.Add<MarkerRecord>(ImageTable.Markers, [.. performance.Markers]);
        return bank.ToBytes();
    }

    LayerRecord LayerOf(Player player) => new(Array.IndexOf(instruments, player.Instrument), player.Pan, player.Depth);

    /// <summary>Reckoned from the energies of the notes, which takes a thousandth of the time that playing them would.</summary>
    float LevelOf(Performance performance, Score score)
    {
        var beatSeconds = 60f / score.Tempo;
        var energy = performance.Notes.Sum(note =>
        {
            var player = performance.Players[note.Layer];
            var instrument = player.Instrument;
            var seconds = note.Ticks * beatSeconds / SoundImage.TicksPerBeat + instrument.Release / 10;
            var strength = note.Strength * LayerOf(player).Nearness;
            return strength * strength * EnergyOf(recordings[instrument][instrument.RecordingOf(note.Key)], seconds);
        });
        // The energies are added as if the notes were unrelated sounds. Divided by the seconds of
        // all sections, each played once, they give the mean, and its root is the level.
        return MathF.Sqrt(energy / (performance.Sections.Sum(section => section.Bars) * score.Beats * beatSeconds));
    }

    static float EnergyOf(Recording recording, float seconds)
    {
        const int Stride = 61;
        var (samples, rate, loopStart, _) = recording;
        var sum = 0f;
        // Each sample that is read stands for 61. Without a loop a recording ends with its
        // samples; with 1000 samples and a loop from 400, i = 1037 reads 400 + 637 % 600 = 437.
        for (var i = 0; i < seconds * rate && (i < samples.Length || loopStart >= 0); i += Stride)
        {
            var sample = samples[i < samples.Length ? i : loopStart + (i - loopStart) % (samples.Length - loopStart)];
            sum += sample * sample;
        }
        return sum * Stride / rate;
    }
}
