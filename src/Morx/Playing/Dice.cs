namespace Velmor.Morx;

/// <summary>Chance that is the same in every run.</summary>
struct Dice(uint seed)
{
    uint state = seed * 0x9E3779B9;

    /// <summary>From 0 to 1.</summary>
    public float Share()
    {
        state = state * 747796405 + 2891336453;
        var mixed = (state >> (int)(state >> 28) + 4 ^ state) * 277803737;
        return ((mixed >> 22 ^ mixed) >> 8) / (float)(1 << 24);
    }

    /// <summary>From -1 to 1.</summary>
    public float Swing() => Share() * 2 - 1;

    public float In(Spread spread) => spread.At(Share());
}
