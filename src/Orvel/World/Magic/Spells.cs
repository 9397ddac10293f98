namespace Velmor.Orvel.World;

/// <summary>The spells by the item that stands in the command list: stones, arts, and what joined commands make.</summary>
static class Spells
{
    public const int Focus = 1004, FirstJoined = 1019;

    const float Wide = 34, Widest = 44;

    static readonly Spell Fire = new(School.Fire, Power: 6);
    static readonly Spell Frost = new(School.Frost, Power: 6);
    static readonly Spell Thunder = new(School.Thunder, Power: 7);
    static readonly Spell Heal = new(School.Heal, Heal: 4);
    static readonly Spell Clear = new(School.Clear) { Clears = true };
    static readonly Spell Life = new(School.Life, Heal: 8) { Revives = true };
    static readonly Spell Holy = new(School.Holy, Power: 12);
    static readonly Spell Weight = new(School.Weight, Power: 14);

    static readonly (int First, int Last, Spell Spell)[] Rows =
    [
        (422, 422, Fire),
        (423, 423, Frost),
        (424, 424, Thunder),
        (425, 425, Heal),
        (426, 426, Life),
        (427, 427, Clear),
        (428, 428, Holy),
        (429, 429, Weight),
        (439, 439, Fire),
        (440, 440, Frost),
        (441, 441, Thunder),
        (442, 442, Weight),
        (444, 444, Heal),
        (445, 445, Clear),
        (446, 446, Life),
        (Focus, Focus, new(School.Focus, Power: 2) { IsFocus = true }),
        (1019, 1019, new(School.Fire, Power: 6, Ailment: Ailment.Burning) { IsFocus = true }),
        (1020, 1022, new(School.Fire, Power: 11, Ailment: Ailment.Burning, Radius: Wide)),
        (1023, 1023, new(School.Frost, Power: 6, Ailment: Ailment.Frozen) { IsFocus = true }),
        (1024, 1026, new(School.Frost, Power: 11, Ailment: Ailment.Frozen, Radius: Wide)),
        (1027, 1027, new(School.Thunder, Power: 9) { IsFocus = true }),
        (1028, 1030, new(School.Thunder, Power: 14, Radius: Wide)),
        (1031, 1044, new(School.Slow, Power: 4, Ailment: Ailment.Slowed, Radius: Wide)),
        (1045, 1049, Holy),
        (1050, 1053, Weight),
        (1054, 1059, new(School.Haste, Heal: 4, Ailment: Ailment.Hastened) { Clears = true }),
        (1060, 1060, new(School.Fire, Power: 18, Ailment: Ailment.Burning, Radius: Widest)),
        (1061, 1061, new(School.Frost, Power: 18, Ailment: Ailment.Frozen, Radius: Widest)),
        (1062, 1062, new(School.Thunder, Power: 22, Radius: Widest)),
        (1063, 1074, new(School.Stop, Power: 8, Ailment: Ailment.Stopped, Radius: Wide)),
    ];

    public static Spell? Find(int item)
    {
        foreach (var (first, last, spell) in Rows)
        {
            if (item >= first && item <= last) return spell;
        }
        return null;
    }
}
