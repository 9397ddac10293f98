using System.Collections;
using System.Text;

namespace Velmor.Game.Foundation;

/// <summary>Reads whole files.</summary>
public static class VelmorFile
{
    const int BytesPerFrame = 524_288;

    /// <summary>Reads a file over as many frames as its size needs.</summary>
    public static FileRead ReadFileAsync(string path)
    {
        var read = new FileRead();
        Current.World.Routines.Start(Read(path, read));
        return read;
    }

    /// <summary>The same as a routine; the callback gets null when the file can't be read.</summary>
    public static IEnumerator ReadFileCo(string path, Action<byte[]?> callback)
    {
        var read = ReadFileAsync(path);
        yield return read;
        callback(read.Bytes);
    }

    /// <summary>Reads a small file inside this call, without a 0 behind it; null when there is none.</summary>
    public static byte[]? ReadAllBytes(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    public static bool Exists(string filepath) => File.Exists(filepath);

    /// <summary>Reads a text inside this call.</summary>
    /// <exception cref="VelmorException">It can't be read.</exception>
    public static string ReadText(string path)
    {
        try
        {
            return ToText(File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw CannotRead(path, e);
        }
    }

    internal static string ToText(ReadOnlySpan<byte> utf8) =>
        Encoding.UTF8.GetString(utf8.StartsWith(Encoding.UTF8.Preamble) ? utf8[3..] : utf8);

    static IEnumerator Read(string path, FileRead read)
    {
        using var file = Open(path, read);
        if (file is null) yield break;
        var bytes = new byte[file.Length + 1];
        for (var at = 0; at < bytes.Length - 1;)
        {
            var length = Math.Min(BytesPerFrame, bytes.Length - 1 - at);
            if (!Fill(file, bytes.AsSpan(at, length), path, read)) yield break;
            at += length;
            yield return null;
        }
        read.Bytes = bytes;
    }

    static FileStream? Open(string path, FileRead read)
    {
        try
        {
            return File.OpenRead(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            read.Error = CannotRead(path, e);
            return null;
        }
    }

    static bool Fill(FileStream file, Span<byte> part, string path, FileRead read)
    {
        try
        {
            file.ReadExactly(part);
            return true;
        }
        catch (IOException e)
        {
            read.Error = CannotRead(path, e);
            return false;
        }
    }

    static VelmorException CannotRead(string path, Exception cause) => new(ErrorCode.FileReadError, $"Cannot open a file: {path}", cause);
}
