using System.Net;

namespace Velmor.Engine;

/// <summary>A body that tells how much of it has been sent.</summary>
sealed class UploadContent(byte[] body) : HttpContent
{
    const int ChunkSize = 16 * 1024;

    int sent;

    internal float Progress => body.Length == 0 ? 1f : (float)Sent / body.Length;

    internal int Sent => Volatile.Read(ref sent);

    /// <summary>Called on another thread after each piece.</summary>
    internal Action? Advanced { get; set; }

    protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context)
    {
        for (var at = 0; at < body.Length; at += ChunkSize)
        {
            var count = Math.Min(ChunkSize, body.Length - at);
            await stream.WriteAsync(body.AsMemory(at, count));
            Volatile.Write(ref sent, at + count);
            Advanced?.Invoke();
        }
    }

    protected override bool TryComputeLength(out long length)
    {
        length = body.Length;
        return true;
    }
}
