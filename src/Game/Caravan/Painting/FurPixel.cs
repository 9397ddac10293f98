namespace Velmor.Game.Caravan;

/// <summary>A pixel of the fur's picture: colours from 0 to 15, and from 0 to 7 how much wool is left.</summary>
public readonly record struct FurPixel(int Red, int Green, int Blue, int Alpha)
{
    public const int FullColor = 15;
    public const int FullAlpha = 7;

    public ushort Packed => (ushort)(Alpha << 12 | Red << 8 | Green << 4 | Blue);

    public static FurPixel Of(ushort packed) =>
        new(packed >> 8 & FullColor, packed >> 4 & FullColor, packed & FullColor, packed >> 12 & FullAlpha);
}
