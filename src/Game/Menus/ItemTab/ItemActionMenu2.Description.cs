/*
 * Fills the panel's texts for one row. CheckOptions calls Describe after it has chosen the
 * buttons, so the command and the category are settled by then. Describe switches each block on or
 * off before filling it, and ShowValue and ShowBoost run only for blocks that are shown. The
 * numbers come from the item's row in ItemTable, the help from the engine.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using static Velmor.Game.Menus.EQConst;
using static Velmor.Game.Menus.ItemCategory;

namespace Velmor.Game.Menus;

// What the panel says of an item: its name, its value against what is worn, its boost, and its help.
partial class ItemActionMenu2
{
    const float HelpLineSpacing = 5;

    [Setting] Label? itemNameText;
    [Setting] Image? itemIcon;
    [Setting] ItemIconSet iconSprites = null!;
    [Setting] SceneObject effectTypeObj = null!;
    [Setting] Label effectText = null!;
    [Setting] Label effectValue = null!;
    [Setting] Label effectValuePlus = null!;
    [Setting] Label effectValueMinus = null!;
    [Setting] SceneObject specialEffectTypeObj = null!;
    [Setting] Label specialEffectText = null!;
    [Setting] Label specialEffectValuePlus = null!;
    [Setting] Label specialEffectValueMinus = null!;
    [Setting] Label explanationText = null!;

    /// <summary>Why the item can't be used now, where nothing else tells.</summary>
    [Setting] Label reasonText = null!;

    public void SetItemName(string itemName) => itemNameText?.SetLiteralText(itemName.ReplaceLineEndings(""));

    void Describe(ISInventoryData row, int category)
    {
        var id = row.Id;
        ShowReason(row, category);
        effectTypeObj.Active = category is ITEM_WEAPON or ITEM_SHIELD;
        if (effectTypeObj.Active) ShowValue(id, isWeapon: category == ITEM_WEAPON);
        int boost = ItemTable.Row(id).m_attribA;
        // Both halves must hold: the category, and a boost above BOOST_NONE up to BOOST_WUZ.
        // ShowBoost uses that number as an index into attributeLabels, so a wider range needs
        // labels to match.
        specialEffectTypeObj.Active = category is ITEM_SHIELD or ITEM_ACCESSORY && boost is > BOOST_NONE and <= BOOST_WUZ;
        if (specialEffectTypeObj.Active) ShowBoost(id, boost);
        explanationText.LineSpacing = HelpLineSpacing;
        explanationText.Text = OrvelEngine.Instance?.GetHelpText(OrvelEngine.HelpType.Inventory, id) ?? "";
        SetItemName(ItemTable.ShortName(id));
        if (itemIcon is not null) iconSprites.Show(itemIcon, id);
    }

    // What is worn has a mark in the list.
    void ShowReason(ISInventoryData row, int category)
    {
        // The first case wins, so a row with AllEquipped but not Equipped gets its own reason even
        // while getting ready. A null reason hides the label.
        MenuText? reason = row is { AllEquipped: true, Equipped: false } ? MenuText.ItemMenu_InCommands
            : IsGettingReady && category is not (ITEM_WEAPON or ITEM_SHIELD or ITEM_ACCESSORY) && HasUse(category)
                ? MenuText.ItemMenu_BeforeStart
            : null;
        reasonText.Owner.Active = reason is not null;
        if (reason is { } text) reasonText.SetGameText(text);
    }

    void ShowValue(int id, bool isWeapon)
    {
        effectText.SetGameText(MenuData.statTypes[isWeapon ? 0 : 1]);
        effectValue.Text = $" {ItemTable.Row(id).m_valueA}";
        // The shield category holds all armour, so IsArmor picks the worn place to compare with.
        var place = isWeapon ? EQTYPE_WEAPON : MenuData.IsArmor(id) ? EQTYPE_ARMOR : EQTYPE_SUB_ARMOR;
        ValueDifference.Show(effectValuePlus, effectValueMinus, id, place);
    }

    void ShowBoost(int id, int boost)
    {
        var item = ItemTable.Row(id);
        specialEffectText.SetGameText(MenuData.attributeLabels[boost]);
        // The first arm reads m_valueB, the named boosts m_valueA: a value of 5 gives " +5" or "
        // -5" in one label and null in the other. Any other boost keeps its name but has no
        // number.
        var (plus, minus) = boost switch
        {
            <= BOOST_ENDURE_STONE => ($" +{item.m_valueB}", null),
            BOOST_REDUCE_CAST or BOOST_REDUCE_CHARGE or BOOST_REDUCE_MAGIC => (null, $" -{item.m_valueA}"),
            BOOST_INCREASE_MAGIC or BOOST_CHARGE_DAMAGE or BOOST_MAGIC_DAMAGE => ($" +{item.m_valueA}", null),
            _ => default((string?, string?)),
        };
        specialEffectValuePlus.ShowOrHide(plus);
        specialEffectValueMinus.ShowOrHide(minus);
    }
}
