/*
 * Builds a complete PNG in memory: the signature, then the IHDR, IDAT and IEND chunks in that
 * order, each framed by WriteChunk. Compress supplies the pixels as one zlib stream of 8-bit RGBA
 * rows.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Velmor.Engine;

/// <summary>Writes pictures as PNG files.</summary>
public static class Png
{
    const byte RedGreenBlueAlpha = 6;

    public static byte[] Write(Picture picture)
    {
        var file = new MemoryStream();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A]);
        // The last three bytes stay 0: deflate, standard filtering, no interlacing.
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), picture.Height);
        header[8] = 8;
        header[9] = RedGreenBlueAlpha;
        WriteChunk(file, "IHDR"u8, header);
        WriteChunk(file, "IDAT"u8, Compress(picture));
        WriteChunk(file, "IEND"u8, []);
        return file.ToArray();
    }

    static byte[] Compress(Picture picture)
    {
        var packed = new MemoryStream();
        // Disposing it writes the stream's end, so packed is read only afterwards.
        using (var zlib = new ZLibStream(packed, CompressionLevel.Fastest))
        {
            // Byte 0 stays 0, meaning an unfiltered row; a width of 2 gives 1 + 2 * 4 = 9 bytes.
            var row = new byte[1 + picture.Width * 4];
            for (var y = 0; y < picture.Height; y++)
            {
                for (var x = 0; x < picture.Width; x++)
                {
                    var pixel = picture.Pixels[y * picture.Width + x];
                    (row[x * 4 + 1], row[x * 4 + 2], row[x * 4 + 3], row[x * 4 + 4]) = (pixel.R, pixel.G, pixel.B, pixel.A);
                }
                zlib.Write(row);
            }
        }
        return packed.ToArray();
    }

    static void WriteChunk(MemoryStream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        // The checksum covers kind and data but not the length, so it starts here.
        var start = (int)file.Length;
        file.Write(kind);
        file.Write(data);
        BinaryPrimitives.WriteUInt32BigEndian(number, Crc(file.GetBuffer().AsSpan(start, 4 + data.Length)));
        file.Write(number);
    }

    static uint Crc(ReadOnlySpan<byte> data)
    {
        var crc = uint.MaxValue;
        foreach (var b in data)
        {
            crc ^= b;
            // Bits leave lowest first, hence the mirrored CRC-32 polynomial; the shift binds
            // tighter than the XOR.
            for (var i = 0; i < 8; i++) crc = (crc & 1) != 0 ? crc >> 1 ^ 0xEDB88320 : crc >> 1;
        }
        return ~crc;
    }
}
