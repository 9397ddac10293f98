/*
 * Packs one texture with four figures, and a binary list of shapes made from them. Each shape is a
 * stack of layers, and each layer becomes a textured quad with its own blend, size and colour.
 * Write joins an entry, the quads and a table of the layers; the entry holds the lengths, so
 * shapes can follow each other without a separator. Figures and WriteQuad must agree on which cell
 * a figure number means.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Velmor.Boundary.Core;
using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content.Effects;

/// <summary>The sprites of the core's effects: the file that the core hands over shape by shape, and their one texture.</summary>
static class EffectShapes
{
    const string Texture = "signs";
    const byte Covers = 0, Adds = 1, Subtracts = 2, Darkens = 3;
    const int Haze = 0, ThickMark = 1, Mark = 2, Bubble = 3;

    /// <summary>What covers or adds is amplified: there 128 is full strength, and an alpha of 64.</summary>
    static readonly (string Name, Layer[] Layers)[] Shapes =
    [
        ("alarm",
        [
            new(Darkens, Haze, 1.5f, new(0, 0, 0, 110)),
            new(Subtracts, ThickMark, 1, new(190, 215, 215)),
            new(Adds, Haze, 1.9f, new(128, 40, 16, 34)),
            new(Covers, Mark, 1, new(128, 112, 60, 64)),
        ]),
        ("j_tama1", [new(Covers, Bubble, 1, new(110, 120, 128, 64))]),
    ];

    [Bundle(EffectModels.Bundle)]
    static void Pack(BundleMaker bundle)
    {
        bundle.Add($"{EffectModels.Bundle}_{Texture}", EffectModels.Paint(256, Figures));
        bundle.Add($"{EffectModels.Bundle}_shapes", new DataFile([.. Shapes.SelectMany(shape => Write(shape.Name, shape.Layers))]));
    }

    /// <summary>Four white figures, in the order of reading.</summary>
    static Color Figures(Vector2 place)
    {
        var cell = (place.X < 0 ? 0 : 1) + (place.Y > 0 ? 0 : 2);
        // Gives each quarter its own range from -1 to 1: the place (0.75, 0.25) lies in cell 1 and
        // becomes (0.5, -0.5).
        var at = (place - Vector2.CopySign(new Vector2(0.5f), place)) * 2;
        var cover = cell switch
        {
            Haze => MathF.Pow(MathF.Max(1 - at.LengthSquared(), 0), 2),
            ThickMark => Inside(FromMark(at) - 0.1f),
            Mark => Inside(FromMark(at)),
            _ => Inside(at.Length() - 0.95f) * (0.12f + MathF.Pow(at.Length(), 8))
                + Inside(Vector2.Distance(at, new(-0.4f, 0.45f)) - 0.13f),
        };
        return Color.White.WithAlpha(MathF.Min(cover, 1));

        // Turns a signed distance, negative inside, into a soft edge: 1 at -1/60, 0 at 1/60, about
        // two pixels wide in a cell of 128.
        static float Inside(float distance) => Math.Clamp(0.5f - distance * 30, 0, 1);
    }

    /// <summary>The distance from an exclamation mark.</summary>
    static float FromMark(Vector2 at)
    {
        var height = Math.Clamp(at.Y, -0.12f, 0.6f);
        // The stroke's radius grows with height, from about 0.12 to 0.24. The minimum below joins
        // it with the dot.
        var stroke = Vector2.Distance(at, new(0, height)) - (0.14f + height * 0.16f);
        return MathF.Min(stroke, Vector2.Distance(at, new(0, -0.62f)) - 0.19f);
    }

    static byte[] Write(string name, Layer[] layers)
    {
        byte[] list = [.. layers.SelectMany(WriteQuad)];
        // The quads are equally long, so the division gives the step from one to the next. It
        // needs at least one layer.
        var shape = WriteShape(layers, list.Length / layers.Length);
        var entry = new ShapeFileEntry { DisplayListSize = list.Length, ShapeSize = shape.Length };
        Encoding.ASCII.GetBytes(name, entry.Name);
        Encoding.ASCII.GetBytes(Texture, entry.Texture);
        return [.. MemoryMarshal.AsBytes([entry]), .. list, .. shape];
    }

    /// <summary>
    /// An opening byte, a count and four corners of 20 bytes make 83, which Block pads to 96.
    /// </summary>
    static byte[] WriteQuad(Layer layer) => Block(writer =>
    {
        const byte Quads = 0x80;
        const int Cell = 512;
        writer.Write(Quads);
        writer.Write((short)4);
        foreach (var (x, y) in ((int, int)[])[(0, 0), (1, 0), (1, 1), (0, 1)])
        {
            writer.Write(MemoryMarshal.AsBytes([new Vector3(x - 0.5f, 0.5f - y, 0) * layer.Size]));
            writer.Write(MemoryMarshal.AsBytes([layer.Color]));
            // Two cells of 512 span the texture: figure 2 has column 0 and row 1, so x runs from 0
            // to 512 and y from 512 to 1024.
            writer.Write((short)((layer.Figure % 2 + x) * Cell));
            writer.Write((short)((layer.Figure / 2 + y) * Cell));
        }
    });

    /// <summary>A header for one shape without steps, and that shape.</summary>
    static byte[] WriteShape(Layer[] layers, int bytesOfQuad) => Block(writer =>
    {
        writer.Write(MemoryMarshal.AsBytes<short>([0, 0, 1, 0, 0, 0, 0, 0]));
        writer.Write(MemoryMarshal.AsBytes<short>([0, (short)layers.Length, 0, 0]));
        // A layer's row holds its blend and the byte at which its quad starts in the list.
        foreach (var (index, layer) in layers.Index()) writer.Write(MemoryMarshal.AsBytes<int>([layer.Blend, index * bytesOfQuad]));
    });

    /// <summary>Blocks are padded to a multiple of 16.</summary>
    static byte[] Block(Action<BinaryWriter> write)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        write(writer);
        while (bytes.Length % 16 != 0) writer.Write((byte)0);
        return bytes.ToArray();
    }

    sealed record Layer(byte Blend, int Figure, float Size, Color32 Color);
}
