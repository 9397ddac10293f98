using System.Runtime.InteropServices;

namespace Velmor.Vusk;

/// <summary>An image that the engine plays from: in the client's memory, or in a copy of its own.</summary>
sealed unsafe class Bank(Image image) : IDisposable
{
    void* ownMemory;

    public Image Image { get; } = image;

    public ulong Handle { get; set; }

    public static Bank Copy(Image image)
    {
        var memory = NativeMemory.Alloc((nuint)image.Bytes.Length);
        return new Bank(image.CopyTo(memory)) { ownMemory = memory };
    }

    /// <summary>Null when the file is missing, cut or damaged.</summary>
    public static Bank? Read(string path)
    {
        try
        {
            var file = File.ReadAllBytes(path);
            fixed (byte* start = file)
                return !SoundImage.IsCut(file) && Image.Open(start) is { } image ? Copy(image) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }

    public void Dispose()
    {
        NativeMemory.Free(ownMemory);
        ownMemory = null;
    }
}
