using Velmor.Boundary;
using Velmor.ContentBuilder.Sounds;

namespace Velmor.Vusk.Tests;

/// <summary>An engine with sounds whose level can be read off the output: each is one steady value.</summary>
public abstract unsafe class EngineTest : IDisposable
{
    protected const int Effects = 2, Others = 5, Cave = 3;
    protected const int Loop = 0, Second = 1, OtherLoop = 2;
    protected const float Level = 0.25f, Inner = 10, Audible = 110;

    protected EngineTest(uint voices = 8)
    {
        Rig = new(Configuration(), voices);
        Bank = Rig.Load(SoundImageBytes());
    }

    protected Rig Rig { get; }

    protected VuskEntries Call => Rig.Call;

    protected ulong Bank { get; }

    public void Dispose()
    {
        Rig.Dispose();
        Assert.Empty(Rig.Faults);
        GC.SuppressFinalize(this);
    }

    /// <summary>Its one instrument is a sine of 400 Hz.</summary>
    protected static byte[] Configuration()
    {
        var image = new ImageWriter(ImageKind.Configuration);
        image.Add<CategoryRecord>(ImageTable.Categories, new(new("music"), 1, 0), new(new("se"), Effects, 1), new(new("other"), Others, 0));
        image.Add(ImageTable.Presets, new PresetRecord(new("cave"), Cave, 0.5f, 1, 0.3f));
        var sine = image.Add(new Recording([.. Enumerable.Range(0, 80).Select(i => MathF.Sin(i * MathF.Tau / 80) / 4)], 32000, 0, 400));
        image.Add(ImageTable.Instruments, new InstrumentRecord(new("sine"), sine, 1, 0.01f));
        image.Add<EventRecord>(ImageTable.Events, new(new("calm"), 4), new(new("hush"), 7));
        image.Add<ActionRecord>(ImageTable.Actions,
            new(7, ActionKind.Stop, Others, 0, 0), new(7, ActionKind.SetVolume, Effects, 0.5f, 1),
            new(4, ActionKind.Suspend, Effects, 0, 0));
        return image.ToBytes();
    }

    protected static byte[] SoundImageBytes(int secondsRecording = 1, float secondsRange = Audible)
    {
        var image = new ImageWriter(ImageKind.Sounds);
        var steady = new Recording([.. Enumerable.Repeat(Level * 2, 8000)], 8000);
        image.Add(steady with { LoopStart = 0 });
        image.Add(steady);
        image.Add<SoundRecord>(ImageTable.Sounds,
            new(new("loop"), Loop, Effects, 0, 0.5f, Inner, Audible, 0),
            new(new("second"), Second, Effects, secondsRecording, 0.5f, Inner, secondsRange, 0),
            new(new("other"), OtherLoop, Others, 0, 0.5f, Inner, Audible, 0));
        return image.ToBytes();
    }

    /// <summary>
    /// Sections of one second, each one long note: an opening on 220 Hz, a loop on 440, an end on 880. The loop has two points of
    /// marker 3 or another, after a quarter and three quarters of a second.
    /// </summary>
    protected ulong LoadMusic(int instrument = 0, float lastMarker = 0.75f, int marker = 3)
    {
        const int Bar = 2 * SoundImage.TicksPerBeat;
        var image = new ImageWriter(ImageKind.Music);
        image.Add(ImageTable.Pieces, new PieceRecord(new("piece"), 1, 1, Tempo: 120, BeatsPerBar: 2));
        image.Add<SectionRecord>(
            ImageTable.Sections, new(new("opening"), 1, 1, 0, 1), new(new("loop"), 1, 1, 1, 1), new(new("end"), 1, -1, 2, 1));
        image.Add<NoteRecord>(ImageTable.Notes, new(0, Bar, 0, 57, 1), new(0, Bar, 0, 69, 1), new(0, Bar, 0, 81, 1));
        image.Add<MarkerRecord>(ImageTable.Markers, new(1, Bar / 4, marker), new(1, (int)(Bar * lastMarker), marker));
        image.Add(ImageTable.Layers, new LayerRecord(instrument, 0, 0));
        var full = new Array16<float>();
        full[0] = 1;
        image.Add<ModeRecord>(ImageTable.Modes, new(new("full"), full), new(new("silent"), default));
        return Rig.Load(image.ToBytes());
    }

    protected ulong CategoryOf(int number)
    {
        ulong category;
        Call.vuskGetCategoryHandle(&category, number);
        return category;
    }

    protected VUSK_SOUND_STATE StateOf(ulong sound) => Call.vuskSoundGetState(sound);

    /// <summary>The left channel at the end of that time, as a share of a sound's own level.</summary>
    protected float GainAfter(double seconds) => Rig.Listen(seconds)[^2] / Level;
}
