namespace Velmor.Orvel.World;

/// <summary>What a spell does where the ring lies. Kind is its colour in the client's hint, effect its picture.</summary>
readonly record struct Spell(int Kind, int Effect, int Power = 0, int Heal = 0, bool Revives = false, bool Clears = false, int Ailment = -1)
{
    const int Fire = 1, Frost = 2, Thunder = 3, Gravity = 4, Holy = 5, Raise = 6, Haste = 7, Cure = 10, Clear = 11;

    // By item: the stones first, then what joined commands make.
    static readonly Dictionary<int, Spell> Spells = new()
    {
        [439] = new(Fire, 2, Power: 6),
        [440] = new(Frost, 3, Power: 6),
        [441] = new(Thunder, 4, Power: 7),
        [444] = new(Cure, 5, Heal: 4),
        [445] = new(Clear, 6, Clears: true),
        [446] = new(Raise, 7, Heal: 8, Revives: true),
        [1019] = new(Fire, 2, Power: 12),
        [1020] = new(Fire, 2, Power: 11),
        [1023] = new(Frost, 3, Power: 12),
        [1024] = new(Frost, 3, Power: 11),
        [1027] = new(Thunder, 4, Power: 13),
        [1028] = new(Thunder, 4, Power: 12),
        [1032] = new(Holy, 8, Power: 9),
        [1045] = new(Holy, 8, Power: 9),
        [1050] = new(Gravity, 9, Power: 14),
        [1054] = new(Haste, 10, Heal: 4, Clears: true),
        [1060] = new(Fire, 2, Power: 18),
        [1061] = new(Frost, 3, Power: 18),
        [1062] = new(Thunder, 4, Power: 19),
        [1074] = new(Holy, 11, Power: 20),
    };

    /// <summary>A blow gathered with the weapon's own strength.</summary>
    public static Spell Blow(int strength) => new(0, 12, Power: strength / 2 + 2);

    public static bool Find(int item, out Spell spell) => Spells.TryGetValue(item, out spell);
}
