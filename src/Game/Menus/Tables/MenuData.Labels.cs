using Velmor.Game.Text;

namespace Velmor.Game.Menus;

// The texts that menus look up by a number.
partial class MenuData
{
    /// <summary>A weapon that is charged with fire, ice or thunder.</summary>
    public static readonly MenuText[] magicCharge = [MenuText.Flamestrike, MenuText.Icestrike, MenuText.Thunderstrike];

    /// <summary>By tribe.</summary>
    public static readonly MenuText[] raceNames = [MenuText.Dovran, MenuText.Pimsy, MenuText.Oska, MenuText.Varlin];

    /// <summary>By the trade of a member's family.</summary>
    public static readonly MenuText[] job =
    [
        MenuText.Blacksmith, MenuText.Tailor, MenuText.Farmer, MenuText.Rancher, MenuText.Miller, MenuText.Fisherman,
        MenuText.Merchant, MenuText.Alchemist,
    ];

    /// <summary>What the value of a weapon, and that of armour, is called.</summary>
    public static readonly MenuText[] statTypes = [MenuText.ItemMenu_Strength, MenuText.ItemMenu_Defense];

    /// <summary>Screens count on the places: 19 is for all tribes, 22 to 27 are the family.</summary>
    public static readonly MenuText[] menuLabels =
    [
        MenuText.NONE, MenuText.Yes, MenuText.No, MenuText.Cancel, MenuText.Wuz, MenuText.STR, MenuText.DEF, MenuText.MAG,
        MenuText.Memories, MenuText.Attack, MenuText.Defend, MenuText.Remove, MenuText.Fuse, MenuText.Split, MenuText.Use,
        MenuText.Drop, MenuText.Destroy, MenuText.Male, MenuText.Female, MenuText.All, MenuText.Unknown, MenuText.Wuz, MenuText.Father,
        MenuText.Mother, MenuText.Brother, MenuText.Sister, MenuText.YoungerBrother, MenuText.YoungerSister, MenuText.Spouse,
        MenuText.LettersList, MenuText.SendItem, MenuText.SendWuz, MenuText.SendNothing, MenuText.Proceed, MenuText.TakeOut,
        MenuText.StartTalk, MenuText.EndTalk, MenuText.SendWith, MenuText.TheReply, MenuText.WillSendWith, MenuText.Include,
        MenuText.Confirm, MenuText.Name, MenuText.Gender, MenuText.Tribe, MenuText.FamilyTrade, MenuText.CommandList, MenuText.Items,
        MenuText.Equip, MenuText.Artifacts, MenuText.Treasures, MenuText.Money2, MenuText.Favorites, MenuText.Family, MenuText.Letters,
        MenuText.Done,
    ];

    /// <summary>By the boosts of <see cref="EQConst"/>.</summary>
    public static readonly MenuText[] attributeLabels =
    [
        MenuText.NONE, MenuText.ResistFire, MenuText.ResistCold, MenuText.ResistLightning, MenuText.ResistSlow, MenuText.ResistPrlysis,
        MenuText.ResistPoison, MenuText.ResistCurses, MenuText.ResistPetrif, MenuText.CastingTime, MenuText.ChargeTime,
        MenuText.SpellDurationPlus, MenuText.SpellDurationMinus, MenuText.ResistMiasma, MenuText.LongSpellRange,
        MenuText.LongFocusAttks, MenuText.Regen, MenuText.FocusAttacks, MenuText.SpellDamage, MenuText.CannotBeStunned,
        MenuText.Item_MagicWalletInfo,
    ];
}
