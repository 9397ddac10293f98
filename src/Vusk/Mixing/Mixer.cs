using System.Numerics;

namespace Velmor.Vusk;

/// <summary>Adds all sounds up, lets the room answer, and leads the sum through master volume and limiter.</summary>
sealed class Mixer
{
    public const int MasterBus = 0, RoomBus = 1;

    public Fade Volume = new(1);
    public Fade Pitch = new(1);

    readonly Image configuration;
    readonly Category[] categories;
    readonly Block voice = new(), dry = new(), sent = new(), master = new();
    readonly Reverb room = new();
    readonly Limiter limiter = new();
    readonly Analyser analyser = new();
    Remainder remainder;
    Fade gate = new(1);
    Motion ears;

    public Mixer(Image configuration, Reports reports)
    {
        Reports = reports;
        this.configuration = configuration;
        categories = [.. configuration.Categories.ToArray().Select(record => new Category(record))];
        Effects = new()
        {
            [EffectHandle(MasterBus, 0)] = limiter,
            [EffectHandle(MasterBus, 1)] = analyser,
            [EffectHandle(RoomBus, 0)] = room,
        };
    }

    public Dictionary<ulong, Effect> Effects { get; }

    public Reports Reports { get; }

    public Listener Listener { get; private set; } = Listener.AtOrigin;

    /// <summary>Whether it has been shut for a whole block, so that nothing is left in it.</summary>
    public bool IsStill { get; private set; }

    /// <summary>The recent peaks of left and right.</summary>
    public Vector2 Levels => analyser.Peaks;

    public static ulong EffectHandle(int bus, int slot) => Handles.Make(HandleKind.Effect, bus, slot);

    public Category? FindCategory(int number)
    {
        foreach (var category in categories)
            if (category.Number == number) return category;
        return null;
    }

    public void ListenFrom(Listener place, bool isMove)
    {
        ears.Go(place.Position - Listener.Position, isMove);
        Listener = place;
    }

    /// <summary>Opens or shuts the whole mix, as fast as it can be done without a click.</summary>
    public void Open(bool on) => gate.To(on ? 1 : 0, 0.01f);

    public bool SetPreset(int number, float seconds)
    {
        const int None = -1;
        if (number == None)
        {
            room.Reset(seconds);
            return true;
        }
        foreach (var preset in configuration.Presets)
        {
            if (preset.Number != number) continue;
            room.Set(preset, seconds);
            return true;
        }
        return false;
    }

    /// <summary>Takes the last value of a sound that breaks off and lets it sink to nothing, so that there is no click.</summary>
    public void LetSink(Vector2 last) => remainder.Add(last);

    public void Mix(ReadOnlySpan<Sound> sounds, Span<float> output)
    {
        var length = output.Length / 2;
        dry.Clear(length);
        sent.Clear(length);
        master.Clear(length);
        AddRemainder();

        var formerGain = Volume.Value * gate.Value;
        IsStill = gate.IsOut;
        Volume.Advance(dry.Seconds);
        gate.Advance(dry.Seconds);
        ears.Advance(dry.Seconds);
        Listener = Listener with { Velocity = ears.Velocity };
        Pitch.Advance(dry.Seconds);
        foreach (var category in categories) category.Advance(dry.Seconds);
        foreach (var sound in sounds)
            if (sound.HasBegun) sound.Mix(voice, dry, sent.Left);

        room.Answer(sent.Left, dry);
        var gain = Volume.Value * gate.Value;
        Block.Add(dry.Left, master.Left, formerGain, gain);
        Block.Add(dry.Right, master.Right, formerGain, gain);
        limiter.Pass(master, output);
        analyser.Hear(output);
    }

    void AddRemainder()
    {
        for (var i = 0; i < dry.Length && remainder.Next() is var value && value != Vector2.Zero; i++)
            (dry.Left[i], dry.Right[i]) = (value.X, value.Y);
    }
}
