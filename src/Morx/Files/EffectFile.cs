/*
 * Turns the bytes of an effect file into checked records and works out how far its particles can
 * reach. A new file is Loading until FileStore calls Read, which settles on Loaded or Error.
 * Emitters and Radius are set only after all checks pass, but Variants and TextureLabels fill
 * along the way and may be partly filled after an error. FileStore reads a file once; a second
 * Read would append to both lists again.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Velmor.Morx;

/// <summary>An effect file on its way from bytes to emitters, shared by the instances that play it.</summary>
sealed class EffectFile(string name, byte[] bytes)
{
    /// <summary>No emitter of a sound file asks for more; a damaged one must not eat the memory.</summary>
    const int MostParticles = 4096;
    const float MostDensity = 16;
    const int Parts = 16;

    public string Name => name;

    public int Bytes => bytes.Length;

    public eFileStatus Status { get; private set; } = eFileStatus.Loading;

    public int Users { get; set; }

    public EmitterRecord[] Emitters { get; private set; } = [];

    /// <summary>The first one holds from the start.</summary>
    public List<VariantRecord> Variants { get; } = [];

    public List<string> TextureLabels { get; } = [];

    /// <summary>No particle gets farther from the effect's middle.</summary>
    public float Radius { get; private set; }

    /// <summary>The most particles that an emitter has at once.</summary>
    public int CapacityOf(in EmitterRecord emitter)
    {
        var density = 1f;
        foreach (var variant in Variants) density = MathF.Max(density, variant.Density);
        // Only particles born within one lifetime live together. Rate 10, density 2, life 3 and
        // duration 1.5 give 30; a count of 5 makes 35, and 36 with the spare one. The spare is
        // added after the clamp, so the result lies between 1 and 4097.
        var flowing = emitter.Rate * density * MathF.Min(emitter.Life.Most, emitter.Duration);
        return (int)Math.Clamp(emitter.Count + MathF.Ceiling(flowing), 0, MostParticles) + 1;
    }

    public void Read() => Status = TryRead() ? eFileStatus.Loaded : eFileStatus.Error;

    static bool TryTake<T>(ReadOnlySpan<byte> body, List<T> into) where T : struct
    {
        if (body.Length != Unsafe.SizeOf<T>()) return false;
        into.Add(MemoryMarshal.Read<T>(body));
        return true;
    }

    /// <summary>
    /// NaN fails the comparisons, and the last line stops an infinite life or delay. An infinite
    /// duration passes, since CapacityOf takes the shorter of life and duration.
    /// </summary>
    static bool IsSound(EmitterRecord emitter) =>
        Enum.IsDefined(emitter.Form) && Enum.IsDefined(emitter.Figure) && Enum.IsDefined(emitter.Blend)
        && emitter is { Part: >= 0 and < Parts, Count: >= 0 and <= MostParticles, Rate: >= 0 and <= MostParticles, Texture: >= 0 }
        && emitter is { Life.Least: > 0, Duration: >= 0, Drag: >= 0 } && emitter.Life.Most >= emitter.Life.Least
        && emitter.Grow.IsSound && emitter.Tall.IsSound && emitter.Alpha.IsSound && emitter.Hollow.IsSound
        && float.IsFinite(emitter.Delay + emitter.Life.Most);

    static float RadiusOf(EmitterRecord emitter)
    {
        // Adds up the largest value of each part as if all pointed the same way, so the bound is
        // generous. Gravity 10 over a life of 2 adds 20.
        var life = emitter.Life.Most;
        var flight = (emitter.Speed.Extent + emitter.Rise.Extent + emitter.Drift.Length()) * Particle.Travel(emitter.Drag, life);
        var size = emitter.Size.Extent * emitter.Grow.Peak * MathF.Max(1, emitter.Stretch * emitter.Tall.Peak);
        return emitter.Place.Length() + emitter.Radius.Extent + emitter.Height.Extent + emitter.Reach.Length() + flight + size
            + MathF.Abs(emitter.Gravity) * life * life / 2;
    }

    bool TryRead()
    {
        var emitters = new List<EmitterRecord>();
        var isSealed = false;
        for (var chunks = new ChunkReader(bytes); chunks.MoveNext();)
        {
            // Set anew for each chunk, so only a seal in last place counts. Its checksum covers
            // the bytes before it, and a seal without a number never matches.
            isSealed = chunks.Tag == Chunk.Seal && (uint?)chunks.Number == Chunk.Checksum(bytes.AsSpan(0, chunks.Start));
            if (chunks.Tag == Chunk.Emitter && !TryTake(chunks.Body, emitters)) return false;
            if (chunks.Tag == Chunk.Variant && !TryTake(chunks.Body, Variants)) return false;
            if (chunks.Tag == Chunk.TextureLabel) TextureLabels.Add(chunks.Text ?? "");
        }
        if (!isSealed || Variants is not [{ Trigger: 0 }, ..] || !emitters.TrueForAll(IsSound)) return false;
        if (!Variants.TrueForAll(variant => variant.Density is >= 0 and <= MostDensity)) return false;
        Emitters = [.. emitters];
        // A file without emitters is valid and gets radius 0.
        Radius = emitters.Select(RadiusOf).DefaultIfEmpty().Max();
        return true;
    }
}
