namespace Velmor.Engine;

/// <summary>A movie: a stage that moves by itself and is filmed while it plays, and its sound.</summary>
public sealed class VideoClip : DataAsset
{
    /// <summary>All that is seen, with the camera that films it.</summary>
    [Setting] public Template Stage { get; set; } = null!;

    /// <summary>How long it plays, in seconds.</summary>
    [Setting] public float Length { get; set; }

    /// <summary>One channel of 16-bit samples, <see cref="ISoundOutput.Rate"/> a second.</summary>
    [Setting] public DataFile? Sound { get; set; }
}
