namespace Velmor.Orvel.World;

/// <summary>The chance of the game: the same seed gives the same throws everywhere.</summary>
sealed class Dice(int seed)
{
    uint state = Scatter(seed);

    public int Seed { get; private set; } = seed;

    public void Restart(int seed)
    {
        Seed = seed;
        state = Scatter(seed);
    }

    /// <summary>A number from 0 up to but not including the count.</summary>
    public int Throw(int count)
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)((ulong)state * (uint)count >> 32);
    }

    // Zero would stay zero for ever.
    static uint Scatter(int seed) => (uint)seed * 2654435761u | 1;
}
