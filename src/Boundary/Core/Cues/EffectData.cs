namespace Velmor.Boundary.Core;

/// <summary>The data files of the core's effects.</summary>
public static class EffectData
{
    const int PerFile = 1000;

    /// <summary>The data id of an effect, and its number in that file.</summary>
    public static (int File, int Number) Split(CoreEffect effect) => Math.DivRem((int)effect, PerFile);

    public static ReadOnlySpan<byte> NameOf(int file) => file switch
    {
        0 => "field"u8,
        1 => "battle"u8,
        2 => "magic"u8,
        _ => "bubble"u8,
    };
}
