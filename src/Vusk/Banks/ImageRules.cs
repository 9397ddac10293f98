using Velmor.Boundary;

namespace Velmor.Vusk;

/// <summary>What the tables of an image must keep to, so that playing it needs no further checks.</summary>
static class ImageRules
{
    const int MostLayers = 16, MostMarkers = 8, ShortestRecording = 4, HighestRate = 192000;
    const float Loudest = 16, Endless = float.PositiveInfinity;

    public static bool AreKeptBy(Image image) =>
        All(image, image.Recordings, static (image, recording) =>
            recording is { Length: >= ShortestRecording, Rate: > 0 and <= HighestRate, Hertz: 0 or (>= 8 and <= HighestRate) }
            && recording.LoopStart <= recording.Length - ShortestRecording
            && IsWithin(recording.First, recording.Length, image.Samples.Length))
        && All(image, image.Sounds, static (image, sound) =>
            sound is { Volume: >= 0 and <= Loudest, PitchSpread: >= 0 and < 1 }
            && sound is { InnerRange: >= 0 and < Endless, AudibleRange: >= 0 and < Endless }
            && IsWithin(sound.Recording, 1, image.Recordings.Length))
        && All(image, image.Instruments, static (image, instrument) =>
            instrument is { Recordings: > 0, Release: > 0 and < Endless }
            && IsWithin(instrument.FirstRecording, instrument.Recordings, image.Recordings.Length))
        && All(image, image.Categories, static (_, category) => category is { Number: >= 0 and <= ushort.MaxValue, Send: >= 0 and <= 1 })
        && (image.Kind == ImageKind.Music ? HasSoundPiece(image) : image.Pieces.IsEmpty);

    static bool HasSoundPiece(Image image) =>
        image.Pieces is [{ Tempo: >= 10 and <= 600, BeatsPerBar: > 0 and <= 32, Volume: >= 0 and <= Loudest }]
        && image is { Sections.Length: > 0 and <= byte.MaxValue, Modes.Length: > 0 and <= byte.MaxValue, Layers.Length: <= MostLayers }
        && All(image, image.Sections, static (image, section) =>
            section.Bars is > 0 and <= ushort.MaxValue
            && section.Next < image.Sections.Length
            && IsWithin(section.FirstNote, section.Notes, image.Notes.Length))
        && All(image, image.Layers, static (_, layer) => layer is { Instrument: >= 0, Pan: >= -1 and <= 1, Depth: >= 0 and <= 1 })
        && All(image, image.Modes, static (image, mode) => AreSound(image, mode.Gains))
        && All(image, image.Notes, static (image, note) =>
            note is { Tick: >= 0, Key: < 128, Strength: >= 0 and <= Loudest } && note.Layer < image.Layers.Length)
        && All(image, image.Markers, static (image, marker) =>
            marker is { Marker: >= 0 and < MostMarkers, Tick: >= 0 }
            && (uint)marker.Section < image.Sections.Length
            && marker.Tick < image.Sections[marker.Section].Bars * new Meter(image.Pieces[0].Tempo, image.Pieces[0].BeatsPerBar).Bar);

    static bool AreSound(Image image, Array16<float> gains) => All<float>(image, gains, static (_, gain) => gain is >= 0 and <= Loudest);

    static bool IsWithin(int first, int count, int length) => first >= 0 && count >= 0 && (long)first + count <= length;

    static bool All<T>(Image image, ReadOnlySpan<T> records, Func<Image, T, bool> isSound)
    {
        foreach (var record in records)
            if (!isSound(image, record)) return false;
        return true;
    }
}
