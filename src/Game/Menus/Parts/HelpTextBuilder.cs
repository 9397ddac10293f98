/*
 * Fills one text box and, above a weapon's text, a line with its strength. UpdateHelpText decides
 * by the item's id, while Tell and ClearHelpText put in a fixed text or none. These two hide the
 * strength line, since otherwise that of the last weapon would stay.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>The help box of the command menus. Of a weapon it also tells the strength, against the one in the member's hand.</summary>
public sealed class HelpTextBuilder : Component
{
    [Setting] SceneObject commandHelpTypeObj = null!;
    [Setting] Label commandHelpTypeText = null!;
    [Setting] Label commandHelpTypeValueText = null!;
    [Setting] Label commandHelpTypeValuePlusText = null!;
    [Setting] Label commandHelpTypeValueMinusText = null!;
    [Setting] Label commandHelpText = null!;

    /// <param name="itemId">Negative says that nothing is chosen.</param>
    public void UpdateHelpText(int itemId)
    {
        // The sign is tested first, so that the table isn't read with a negative id.
        commandHelpTypeObj.Active = itemId >= 0 && ItemTable.Row(itemId).m_cate == ItemCategory.ITEM_WEAPON;
        if (commandHelpTypeObj.Active) ShowStrength(itemId);
        if (itemId < 0) commandHelpText.SetGameText(MenuText.CommandList_NoSelectItem);
        else commandHelpText.Text = OrvelEngine.Instance?.GetHelpText(OrvelEngine.HelpType.CommandList, itemId) ?? "";
    }

    public void Tell(MenuText text)
    {
        commandHelpTypeObj.Active = false;
        commandHelpText.SetGameText(text);
    }

    public void ClearHelpText()
    {
        commandHelpTypeObj.Active = false;
        commandHelpText.Text = "";
    }

    protected override void OnCreated() => commandHelpText.CharacterSpacing = -1;

    void ShowStrength(int weapon)
    {
        commandHelpTypeText.SetGameText(MenuData.statTypes[0]);
        commandHelpTypeValueText.SetCharNonAlloc(ItemTable.Row(weapon).m_valueA);
        // A strength of 12 against a worn 9 shows (+3) in the plus label, 7 shows (-2) in the
        // minus label, and an equal one counts as plus with (+0).
        ValueDifference.Show(commandHelpTypeValuePlusText, commandHelpTypeValueMinusText, weapon, EQConst.EQTYPE_WEAPON);
    }
}
