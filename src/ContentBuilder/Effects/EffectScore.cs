/*
 * Builds the bytes of an effect file from emitters, colour variants and texture labels. Write
 * appends tagged chunks to one growing list: lifetimes, triggers and names, then anchor points,
 * variants and emitters, and a checksum at the end. Add and AddText both go through AddBytes,
 * which frames and pads each body.
 */
using System.Collections.Immutable;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Velmor.Boundary.Morx;

namespace Velmor.ContentBuilder.Effects;

/// <summary>What an effect file holds.</summary>
sealed record EffectScore
{
    public const int FrameRate = 60;

    const int Endless = -1, CullingIsSet = 1;

    /// <summary>In the order of drawing.</summary>
    public ImmutableList<EmitterRecord> Emitters { get; init; } = [];

    /// <summary>The colours that hold until a trigger brings others.</summary>
    public VariantRecord First { get; init; } = new(0, Vector3.One, Vector3.One, 1);

    public ImmutableList<(string Name, VariantRecord Record)> Variants { get; init; } = [];

    /// <summary>
    /// The order matters: an emitter's Texture is a position in this list, counted from 1.
    /// </summary>
    public ImmutableList<string> TextureLabels { get; init; } = [];

    public byte[] Write()
    {
        var file = new List<byte>();
        Add(file, Chunk.Life, FramesOf(trigger: 0));
        Add(file, Chunk.Culling, CullingIsSet);
        // Trigger 1 is listed even when nothing starts on it; 0 is left out because its life is
        // already in Chunk.Life.
        int[] triggers = [.. Variants.Select(variant => variant.Record.Trigger).Concat(Emitters.Select(emitter => emitter.Trigger))
            .Prepend(1).Where(trigger => trigger > 0).Distinct()];
        // Trigger n sets bit n - 1: triggers 1, 2 and 4 give 1 + 2 + 8 = 11.
        Add(file, Chunk.Triggers, triggers.Aggregate(0, (bits, trigger) => bits | 1 << trigger - 1));
        foreach (var trigger in triggers) Add(file, Chunk.TriggerLife(trigger), FramesOf(trigger));
        AddText(file, Chunk.TriggerName(1), "end");
        foreach (var (name, record) in Variants) AddText(file, Chunk.TriggerName(record.Trigger), name);
        foreach (var label in TextureLabels) AddText(file, Chunk.TextureLabel, label);
        AddPoints(file);
        foreach (var variant in Variants.Select(variant => variant.Record).Prepend(First)) Add(file, Chunk.Variant, variant);
        foreach (var emitter in Emitters) Add(file, Chunk.Emitter, emitter);
        // The checksum covers the bytes written so far, so this chunk has to stay the last.
        Add(file, Chunk.Seal, Chunk.Checksum(CollectionsMarshal.AsSpan(file)));
        return [.. file];
    }

    /// <summary>
    /// Copies the value's memory as it is, so the layout of the struct is the format of the file.
    /// </summary>
    static void Add<T>(List<byte> file, uint tag, T body) where T : unmanaged =>
        AddBytes(file, tag, MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in body)));

    static void AddText(List<byte> file, uint tag, string text) => AddBytes(file, tag, Encoding.UTF8.GetBytes(text + '\0'));

    /// <summary>
    /// The header holds the length without padding: a body of 5 bytes is recorded as 5, though
    /// zeros follow until the file's length divides by 4.
    /// </summary>
    static void AddBytes(List<byte> file, uint tag, ReadOnlySpan<byte> body)
    {
        file.AddRange(MemoryMarshal.AsBytes([new MorxHeader(tag, (uint)body.Length)]));
        file.AddRange(body);
        while (file.Count % 4 != 0) file.Add(0);
    }

    void AddPoints(List<byte> file)
    {
        var points = Emitters.Where(emitter => emitter.Anchor is EmitterAnchor.Sender or EmitterAnchor.Receiver)
            .Select(emitter => (emitter.Anchor, Name: emitter.AnchorName.ToString())).Distinct().ToList();
        if (points.Count > 0) AddBytes(file, Chunk.Binder, []);
        foreach (var (kind, name) in points) AddText(file, kind == EmitterAnchor.Sender ? Chunk.SenderPoint : Chunk.ReceiverPoint, name);
    }

    /// <summary>
    /// Delay 0.5, duration 1 and life 0.5..0.75 end after 2.25 seconds, which is 135 frames; the
    /// latest emitter decides. One that lasts or stays makes the trigger endless, and a trigger
    /// without emitters gets 0.
    /// </summary>
    int FramesOf(int trigger)
    {
        var started = Emitters.FindAll(emitter => emitter.Trigger == trigger);
        if (started.Exists(emitter => emitter.Duration == EmitterRecord.Lasting || emitter.Traits.HasFlag(EmitterTraits.Stays)))
            return Endless;
        return (int)MathF.Ceiling(started.Select(e => e.Delay + e.Duration + e.Life.Most).DefaultIfEmpty().Max() * FrameRate);
    }
}
