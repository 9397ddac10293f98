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
    Vector2 remainder;

    public Mixer(Image configuration)
    {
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

    public Listener Listener { get; set; } = Listener.AtOrigin;

    /// <summary>The recent peaks of left and right.</summary>
    public Vector2 Levels => analyser.Peaks;

    public static ulong EffectHandle(int bus, int slot) => Handles.Make(HandleKind.Effect, bus, slot);

    public Category? FindCategory(int number)
    {
        foreach (var category in categories)
            if (category.Number == number) return category;
        return null;
    }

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
    public void LetSink(Vector2 last) => remainder += last;

    public void Mix(ReadOnlySpan<Sound> sounds, Span<float> output)
    {
        var length = output.Length / 2;
        dry.Clear(length);
        sent.Clear(length);
        master.Clear(length);
        AddRemainder();

        var formerVolume = Volume.Value;
        Volume.Advance(dry.Seconds);
        Pitch.Advance(dry.Seconds);
        foreach (var category in categories) category.Advance(dry.Seconds);
        foreach (var sound in sounds)
            if (sound.HasBegun) sound.Mix(voice, dry, sent.Left);

        room.Answer(sent.Left, dry);
        Block.Add(dry.Left, master.Left, formerVolume, Volume.Value);
        Block.Add(dry.Right, master.Right, formerVolume, Volume.Value);
        limiter.Pass(master, output);
        analyser.Hear(output);
    }

    void AddRemainder()
    {
        const float Kept = 0.96f, Nothing = 1e-5f;
        for (var i = 0; i < dry.Length && remainder != Vector2.Zero; i++)
        {
            remainder = remainder.Length() < Nothing ? Vector2.Zero : remainder * Kept;
            dry.Left[i] = remainder.X;
            dry.Right[i] = remainder.Y;
        }
    }
}
