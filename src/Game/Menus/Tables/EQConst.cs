/*
 * Splits an item's equipment bits into who wears it, in the low byte, and where it is worn, in the
 * high byte. ItemTable tests these masks to get a place and a first tribe, and MenuData turns the
 * two into an icon. For example, 0x804 is EQ_ARMOR2 with RACE_OSKR: it gives place 2 and tribe 2,
 * hence the helmet icon.
 */
namespace Velmor.Game.Menus;

/// <summary>The codes that the core's item table uses for equipment.</summary>
public static class EQConst
{
    // Who can wear it.
    public const int RACE_DOVN = 0x1;
    /// <summary>
    /// The bit's position is the tribe's index in MenuData.raceNames: 0x2 is bit 1, the second
    /// name.
    /// </summary>
    public const int RACE_PIMZ = 0x2;
    public const int RACE_OSKR = 0x4;
    public const int RACE_VRLN = 0x8;
    public const int RACE_BOY = 0x10;
    public const int RACE_GIRL = 0x20;
    public const int RACE_ALL = 0xF;
    public const int TRIBE_MASK = 0xF;
    public const int SEX_MASK = 0x30;
    public const int EQ_TRIBE_MASK = 0xFF;

    // Where it is worn.
    public const int EQ_WEAPON = 0x100;
    public const int EQ_SHIELD = 0x200;
    public const int EQ_ARMOR1 = 0x400;
    public const int EQ_ARMOR2 = 0x800;
    public const int EQ_ACCE1 = 0x1000;
    public const int EQ_ACCE2 = 0x2000;
    public const int EQ_POS_MASK = 0xFF00;
    public const int EQ_ACCE = 0x3000;
    /// <summary>
    /// Joins shield, ARMOR1 and ARMOR2, so it also matches what EQ_SUB_ARMOR matches, which is the
    /// same without ARMOR1.
    /// </summary>
    public const int EQ_ARMOR = 0xE00;
    public const int EQ_SUB_ARMOR = 0xA00;

    // The four places of a member.
    public const int EQTYPE_WEAPON = 0;
    public const int EQTYPE_ARMOR = 1;
    public const int EQTYPE_SUB_ARMOR = 2;
    public const int EQTYPE_ACCE = 3;

    // What it does beside its value.
    public const int BOOST_NONE = 0;
    /// <summary>
    /// The boosts index MenuData.attributeLabels, so the numbers and that array's order must change
    /// together.
    /// </summary>
    public const int BOOST_ENDURE_FIRE = 1;
    public const int BOOST_ENDURE_ICE = 2;
    public const int BOOST_ENDURE_THUNDER = 3;
    public const int BOOST_ENDURE_SLOW = 4;
    public const int BOOST_ENDURE_STOP = 5;
    public const int BOOST_ENDURE_POISON = 6;
    public const int BOOST_ENDURE_CURSE = 7;
    public const int BOOST_ENDURE_STONE = 8;
    public const int BOOST_REDUCE_CAST = 9;
    public const int BOOST_REDUCE_CHARGE = 10;
    public const int BOOST_INCREASE_MAGIC = 11;
    public const int BOOST_REDUCE_MAGIC = 12;
    public const int BOOST_ENDURE_POLLUSION = 13;
    public const int BOOST_INCREASE_MAGICRANGE = 14;
    public const int BOOST_INCREASE_CHARGERANGE = 15;
    public const int BOOST_REGENE = 16;
    public const int BOOST_CHARGE_DAMAGE = 17;
    public const int BOOST_MAGIC_DAMAGE = 18;
    public const int BOOST_ENDURE_ATTACK = 19;
    public const int BOOST_WUZ = 20;
}
