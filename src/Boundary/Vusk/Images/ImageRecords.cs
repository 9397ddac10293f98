using System.Text;

namespace Velmor.Boundary.Vusk;

/// <summary>A name of up to 32 ASCII characters.</summary>
public struct ShortName
{
    Array32<byte> letters;

    /// <summary>Keeps as much of the text as fits.</summary>
    public ShortName(string text) => Encoding.ASCII.GetBytes(text.AsSpan(0, Math.Min(text.Length, 32)), letters);

    /// <summary>The characters, without zeros.</summary>
    [System.Diagnostics.CodeAnalysis.UnscopedRef]
    public readonly ReadOnlySpan<byte> Letters => ((ReadOnlySpan<byte>)letters).TrimEnd((byte)0);

    /// <summary>Whether it is exactly this one.</summary>
    public readonly bool Is(string? name) => name != null && Ascii.Equals(Letters, name);
}

/// <summary>A group of sounds with a volume of its own; the send is the share of them that reaches the room's reverb.</summary>
public record struct CategoryRecord(ShortName Name, int Number, float Send);

/// <summary>A room: how loud it answers, how many seconds it rings, and how dull it is, from 0 to 1.</summary>
public record struct PresetRecord(ShortName Name, int Number, float Wet, float Seconds, float Damping);

/// <summary>An instrument that all music shares: recordings at several pitches, and the seconds that a note takes to die.</summary>
public record struct InstrumentRecord(ShortName Name, int FirstRecording, int Recordings, float Release);

/// <summary>A sound of a bank. Each time it plays, its pitch is off by up to the spread.</summary>
public record struct SoundRecord(
    ShortName Name, int Number, int Category, int Recording, float Volume, float InnerRange, float AudibleRange, float PitchSpread);

/// <summary>A run of samples. From its end it goes back to the loop's start, unless that is negative. Hertz 0 has no pitch.</summary>
public record struct RecordingRecord(int First, int Length, int LoopStart, int Rate, float Hertz);

/// <summary>The one piece of a music bank; the tempo is beats in a minute.</summary>
public record struct PieceRecord(ShortName Name, int Category, float Volume, float Tempo, int BeatsPerBar);

/// <summary>A section of the piece, and the one that follows by itself: its own index to repeat, negative to end.</summary>
public record struct SectionRecord(ShortName Name, int Bars, int Next, int FirstNote, int Notes);

/// <summary>
/// One player of the piece: an instrument of the configuration, and its place from -1 (left) to 1 and from 0 (near) to 1 (far).
/// </summary>
public record struct LayerRecord(int Instrument, float Pan, float Depth)
{
    /// <summary>The share of it that is heard directly; the hall hears all of it.</summary>
    public readonly float Nearness => 1 - 0.55f * Depth;
}

/// <summary>How loud each layer is in one mode.</summary>
public record struct ModeRecord(ShortName Name, Array16<float> Gains);

/// <summary>A note, in ticks from the beginning of its section; key 69 is 440 Hz. A section's notes stand in order of time.</summary>
public record struct NoteRecord(int Tick, ushort Ticks, byte Layer, byte Key, float Strength);

/// <summary>A point of one of the markers 0 to 7, in ticks from the beginning of its section; all stand in order of time.</summary>
public record struct MarkerRecord(int Section, int Tick, int Marker);

/// <summary>A name under which the client can have several things done to the mix at once.</summary>
public record struct EventRecord(ShortName Name, int Number);

/// <summary>One thing that an event does, to a category or with a preset of that number; only volumes have a value.</summary>
public record struct ActionRecord(int Event, ActionKind Kind, int Target, float Value, float Seconds);

/// <summary>What an event can do.</summary>
public enum ActionKind
{
    SetVolume,
    Stop,
    Suspend,
    Resume,
    SetPreset,
}
