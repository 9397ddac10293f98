/*
 * Works as a counter's list does, with the same delay, under the smith's own state.
 */
namespace Velmor.Game.Shop;

public sealed class SmithControllerStateList(ItemListControllerBase shopInventory, UICategoryButtonInput categoryInput)
    : ShopControllerStateList(shopInventory, categoryInput)
{
    public override CtrlState State => CtrlState.SmithListItem;
}
