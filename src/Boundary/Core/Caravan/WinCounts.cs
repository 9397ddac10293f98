namespace Velmor.Boundary.Core;

/// <summary>Counts of won fights in one global word, four bits for each dungeon.</summary>
public static class WinCounts
{
    const int Bits = 4, Most = 15;

    public static int Of(long counts, int dungeon) => (int)(counts >> Bits * dungeon) & Most;

    public static long Add(long counts, int dungeon) => Of(counts, dungeon) == Most ? counts : counts + (1L << Bits * dungeon);
}
