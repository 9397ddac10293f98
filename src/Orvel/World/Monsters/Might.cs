using Velmor.Orvel.Tables;

namespace Velmor.Orvel.World;

/// <summary>
/// How strong monsters are for a party. Their health grows a little more slowly than the party does, which cannot strike all at
/// once; their poise grows with it, or they would never get to strike.
/// </summary>
/// <param name="IsHard">The room was not made as an easy one.</param>
readonly record struct Might(int Members, bool IsHard)
{
    const int PercentForEachMore = 75, Crowd = 3;

    public int HealthOf(MonsterRow row) => Math.Min(row.Health * (100 + (Members - 1) * PercentForEachMore) / 100, ushort.MaxValue);

    public int PoiseOf(MonsterRow row) => row.Poise * Members;

    public int StrengthOf(MonsterRow row) => row.Strength + (IsHard && Members >= Crowd ? 1 : 0);
}
