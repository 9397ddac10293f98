using System.Runtime.InteropServices;

namespace Velmor.Vusk;

/// <summary>The tables of a bank or a configuration, read where they lie.</summary>
readonly unsafe struct Image
{
    readonly ImageHeader* header;

    Image(void* start) => header = (ImageHeader*)start;

    public ImageKind Kind => header->Kind;

    public ReadOnlySpan<byte> Bytes => new(header, header->Size);

    public ReadOnlySpan<CategoryRecord> Categories => Table<CategoryRecord>(ImageTable.Categories);

    public ReadOnlySpan<PresetRecord> Presets => Table<PresetRecord>(ImageTable.Presets);

    public ReadOnlySpan<InstrumentRecord> Instruments => Table<InstrumentRecord>(ImageTable.Instruments);

    public ReadOnlySpan<SoundRecord> Sounds => Table<SoundRecord>(ImageTable.Sounds);

    public ReadOnlySpan<RecordingRecord> Recordings => Table<RecordingRecord>(ImageTable.Recordings);

    public ReadOnlySpan<short> Samples => Table<short>(ImageTable.Samples);

    public ReadOnlySpan<PieceRecord> Pieces => Table<PieceRecord>(ImageTable.Pieces);

    public ReadOnlySpan<SectionRecord> Sections => Table<SectionRecord>(ImageTable.Sections);

    public ReadOnlySpan<LayerRecord> Layers => Table<LayerRecord>(ImageTable.Layers);

    public ReadOnlySpan<ModeRecord> Modes => Table<ModeRecord>(ImageTable.Modes);

    public ReadOnlySpan<NoteRecord> Notes => Table<NoteRecord>(ImageTable.Notes);

    public ReadOnlySpan<MarkerRecord> Markers => Table<MarkerRecord>(ImageTable.Markers);

    public ReadOnlySpan<EventRecord> Events => Table<EventRecord>(ImageTable.Events);

    public ReadOnlySpan<ActionRecord> Actions => Table<ActionRecord>(ImageTable.Actions);

    uint* Checks => (uint*)(header + 1);

    byte* Body => (byte*)(Checks + header->Stretches);

    /// <summary>Null unless a whole and sound image begins there.</summary>
    public static Image? Open(void* start)
    {
        var image = new Image(start);
        return start != null && image.HasSoundHeader() && image.HasSoundBody() && ImageRules.AreKeptBy(image) ? image : null;
    }

    /// <summary>The same image in a copy of its bytes.</summary>
    public Image CopyTo(void* place)
    {
        Bytes.CopyTo(new Span<byte>(place, Bytes.Length));
        return new Image(place);
    }

    public short* SamplesOf(in RecordingRecord recording) =>
        (short*)(Body + header->Tables[(int)ImageTable.Samples].Offset) + recording.First;

    ReadOnlySpan<T> Table<T>(ImageTable table) where T : unmanaged
    {
        var (offset, length) = header->Tables[(int)table];
        return MemoryMarshal.Cast<byte, T>(new ReadOnlySpan<byte>(Body + offset, length));
    }

    bool HasSoundHeader()
    {
        if (header->Magic != SoundImage.Magic || header->Version != SoundImage.Version) return false;
        if (header->Check != header->ExpectedCheck() || header->Stretches < 0) return false;
        var bodySize = (long)header->Stretches * SoundImage.Stretch;
        foreach (var (offset, length) in header->Tables)
            if (offset < 0 || length < 0 || offset % sizeof(int) != 0 || (long)offset + length > bodySize) return false;
        return header->Size == sizeof(ImageHeader) + (long)header->Stretches * sizeof(uint) + bodySize;
    }

    bool HasSoundBody()
    {
        for (var i = 0; i < header->Stretches; i++)
            if (SoundImage.CheckOf(new ReadOnlySpan<byte>(Body + i * SoundImage.Stretch, SoundImage.Stretch)) != Checks[i]) return false;
        return true;
    }
}
