/*
 * Reads the two binary blocks of an animated shape into arrays, once, in the constructor. Each
 * reader moves the one cursor of its BinaryData forward, so the order of the calls is the file
 * format, down to the order of arguments. The display list gives batches of vertices, the shape
 * block gives steps and shapes, and each sprite of a shape points to a batch by number. A block
 * that is null leaves its lists empty.
 */
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>An animated shape of the core's effects: batches of vertices, sprites that use them, and the steps that show those.</summary>
public sealed class EffectShapeData
{
    const int Alignment = 16, BytesOfQuad = 96, CommandBits = 0xF8;

    public EffectShapeData(string name, IReadOnlyList<string> textureNames, byte[]? bytesDisplayList, byte[]? bytesShape)
    {
        shapeName = name;
        textureName = textureNames.Count > 0 ? textureNames[0] : "";
        if (bytesDisplayList is not null) ParseDisplayList(new BinaryData(bytesDisplayList));
        if (bytesShape is not null) ParseShapes(new BinaryData(bytesShape));
    }

    public string shapeName { get; }

    public string textureName { get; }

    public List<DislplayListHeader> dislplayListHeader { get; } = [];

    public ANMS_HEADER qanmHeader { get; private set; }

    public ANMS_SEQ[] qanmSeq { get; private set; } = [];

    public SHP3_SHAPE[] shapes3 { get; private set; } = [];

    /// <summary>
    /// The array is filled at once and in order, so the cursor stands behind the last element on
    /// return. A count of 0 gives an empty array, a negative one throws.
    /// </summary>
    static T[] ReadMany<T>(BinaryData data, int count, Func<BinaryData, T> read) =>
        [.. Enumerable.Range(0, count).Select(_ => read(data))];

    static progShapeDislplayList ReadVertex(BinaryData data) => new(
        data.Get4Float(), data.Get4Float(), data.Get4Float(), data.GetByte(), data.GetByte(), data.GetByte(), data.GetByte(),
        data.Get2Short(), data.Get2Short());

    static ANMS_SEQ ReadStep(BinaryData data)
    {
        var step = new ANMS_SEQ(data.Get2Short(), data.Get2Short(), data.GetChar());
        // Three unused bytes follow each step and must be passed over to reach the next.
        data.AddDataIndex(3);
        return step;
    }

    static SHP3_SHAPE ReadShape(BinaryData data)
    {
        var (flag, counter) = (data.Get2Short(), data.Get2Short());
        data.AddDataIndex(3);
        // The format byte stands before the sprites, and arguments are evaluated from left to
        // right, so swapping these two would misread both.
        var shape = new SHP3_SHAPE(flag, counter, data.GetByte(), ReadMany(data, counter, ReadSprite));
        data.offsetPadding(Alignment);
        return shape;
    }

    static SHP3_SPRITE ReadSprite(BinaryData data)
    {
        var (alpha, alphafix, texture) = (data.GetByte(), data.GetByte(), data.GetByte());
        data.AddDataIndex(1);
        // The data hold a byte offset. A batch of four vertices takes 3 + 4 * 20 = 83 bytes,
        // padded to 96, so offset 192 means batch 2.
        return new(alpha, alphafix, texture, data.Get4Int() / BytesOfQuad);
    }

    void ParseDisplayList(BinaryData data)
    {
        while (data.GetCurrentIndex() < data.GetSize())
        {
            var command = data.GetByte();
            // The lowest three bits are masked out, so 0x9A counts as 0x98. Any other command,
            // such as 0, ends the reading and keeps the batches found so far.
            if ((command & CommandBits) is not (0x80 or 0x90 or 0x98 or 0xA0 or 0xA8 or 0xB0 or 0xB8)) return;
            dislplayListHeader.Add(new(command, ReadMany(data, data.Get2Short(), ReadVertex)));
            data.offsetPadding(Alignment);
        }
    }

    void ParseShapes(BinaryData data)
    {
        var header = new ANMS_HEADER(
            data.GetByte(), data.GetByte(), data.Get2Short(), data.Get2Short(), data.Get2Short(), data.Get2Short(), data.Get2Short(),
            data.GetByte(), size: 0);
        data.AddDataIndex(1);
        // The size lies behind a skipped byte, so it is read after the rest of the header and
        // added to a copy.
        qanmHeader = header with { size = data.Get2UShort() };
        qanmSeq = ReadMany(data, header.seqc, ReadStep);
        // The shapes begin at the next aligned position after the steps.
        data.offsetPadding(Alignment);
        shapes3 = ReadMany(data, header.shc, ReadShape);
    }

    public readonly record struct DislplayListHeader(byte dataFormat, progShapeDislplayList[] shapeDislplayList);

    public readonly record struct progShapeDislplayList(float x, float y, float z, byte r, byte g, byte b, byte a, short u, short v);

    /// <summary>"shc" counts the shapes, "seqc" the steps.</summary>
    public readonly record struct ANMS_HEADER(
        byte id, byte ver, short flag, short shc, short seqc, short x, short y, byte save_format, ushort size);

    /// <summary>Shows shape "sha" for "wait" frames.</summary>
    public readonly record struct ANMS_SEQ(short sha, short wait, char flag);

    public readonly record struct SHP3_SHAPE(short flag, short counter, byte save_format, SHP3_SPRITE[] sprite);

    public readonly record struct SHP3_SPRITE(byte alpha, byte alphafix, byte TexNo, int displayListIndex);
}
