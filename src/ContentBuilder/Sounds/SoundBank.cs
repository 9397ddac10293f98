using Velmor.Boundary.Vusk;

namespace Velmor.ContentBuilder.Sounds;

/// <summary>
/// How a sound is mixed: its category, the decibels of its loudest fifth of a second, and by how much its pitch varies.
/// The ranges count from the camera, which stands about as far from the player as the inner one reaches.
/// </summary>
public readonly record struct Role(int Category, float Decibels, float PitchSpread = 0, float InnerRange = 190, float AudibleRange = 560);

/// <summary>A bank of sound effects or voices, each brought to the loudness of its role.</summary>
public sealed class SoundBank
{
    const float LoudestPeak = 0.8f;

    readonly ImageWriter image = new(ImageKind.Sounds);

    public SoundBank Add(int number, string name, Recording recording, Role role)
    {
        var full = recording.Times(1 / recording.Peak);
        var volume = MathF.Min(LoudestPeak, MathF.Pow(10, role.Decibels / 20) / full.Level(0.2f));
        var index = image.Add(full);
        image.Add(ImageTable.Sounds,
            new SoundRecord(new(name), number, role.Category, index, volume, role.InnerRange, role.AudibleRange, role.PitchSpread));
        return this;
    }

    public byte[] ToBytes() => image.ToBytes();
}
