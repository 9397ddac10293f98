using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>A file that is read over some frames; a routine can wait for it.</summary>
public sealed class FileRead : IWaitable
{
    public bool IsDone => Bytes is not null || Error is not null;

    /// <summary>The file's bytes with a 0 behind them, as the core wants its files; null until they are there.</summary>
    public byte[]? Bytes { get; internal set; }

    /// <summary>Why the file can't be read.</summary>
    public VelmorException? Error { get; internal set; }

    /// <summary>The file as text, without the 0 behind it.</summary>
    public string Text => VelmorFile.ToText(Bytes.AsSpan(..^1));
}
