namespace Velmor.Game.Menus;

// Which neighbouring commands make which combined spell.
partial class MenuData
{
    /// <summary>Stands for any weapon in a recipe.</summary>
    public const short WEAPON = 999;

    public const short FIRE = 439;
    public const short FROST = 440;
    public const short THUNDER = 441;
    public const short CURE = 444;
    public const short LIFE = 446;
    public const short FIRE_CHARGE = 1019;
    public const short ICE_CHARGE = 1023;
    public const short THUNDER_CHARGE = 1027;
    public const short HASTE = 1054;

    /// <summary>The first row that fits holds. Haste has to stay the first; the last only ends the table.</summary>
    public static readonly Unite[] s_Unite =
    [
        new(0, HASTE, 3, [LIFE, CURE, CURE]),
        new(1, FIRE_CHARGE, 2, [FIRE, WEAPON, 0]),
        new(1, ICE_CHARGE, 2, [FROST, WEAPON, 0]),
        new(1, THUNDER_CHARGE, 2, [THUNDER, WEAPON, 0]),
        new(0, 1060, 3, [FIRE, FIRE, FIRE]),
        new(0, 1061, 3, [FROST, FROST, FROST]),
        new(0, 1062, 3, [THUNDER, THUNDER, THUNDER]),
        new(0, 1020, 2, [FIRE, FIRE, 0]),
        new(0, 1024, 2, [FROST, FROST, 0]),
        new(0, 1028, 2, [THUNDER, THUNDER, 0]),
        new(0, 1050, 2, [FIRE, FROST, 0]),
        new(0, 1050, 2, [FIRE, THUNDER, 0]),
        new(0, 1050, 2, [FROST, FIRE, 0]),
        new(0, 1050, 2, [FROST, THUNDER, 0]),
        new(0, 1050, 2, [THUNDER, FIRE, 0]),
        new(0, 1050, 2, [THUNDER, FROST, 0]),
        new(0, 1045, 2, [FIRE, LIFE, 0]),
        new(0, 1045, 2, [FROST, LIFE, 0]),
        new(0, 1045, 2, [THUNDER, LIFE, 0]),
        new(0, 1032, 2, [LIFE, FIRE, 0]),
        new(0, 1032, 2, [LIFE, FROST, 0]),
        new(0, 1032, 2, [LIFE, THUNDER, 0]),
        new(0, 1074, 3, [LIFE, FIRE, FROST]),
        new(0, 1074, 3, [LIFE, FIRE, THUNDER]),
        new(0, 1074, 3, [LIFE, FROST, FIRE]),
        new(0, 1074, 3, [LIFE, FROST, THUNDER]),
        new(0, 1074, 3, [LIFE, THUNDER, FIRE]),
        new(0, 1074, 3, [LIFE, THUNDER, FROST]),
        new(-1, -1, -1, [-1, -1, -1]),
    ];

    /// <summary>Weapons that the pad's command menu doesn't take for <see cref="WEAPON"/>.</summary>
    public static readonly int[] UniteExceptionalItem = [85, 86, 87, 71, 75, 79, 88, 89];

    /// <param name="flg">1 where a spell charges a weapon.</param>
    /// <param name="id">The combined spell.</param>
    /// <param name="cnt">How many slots it takes.</param>
    /// <param name="item">The commands in the order of their slots; a pair ends with 0.</param>
    public readonly record struct Unite(short flg, short id, short cnt, short[] item);
}
