/*
 * Shows the money or item that comes with the open letter and lets the player take it. TakeItem
 * checks that there is room, has LetterUtils take the gift, stores the result in the letter's
 * itemRemoved and redraws through UpdateMessage. ShowAttachment, called from there, reads that
 * flag to choose the picture and the button.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.LetterUtils;

namespace Velmor.Game.Caravan;

// What a letter brings, and taking it.
partial class LetterContentView
{
    readonly OwnDialog notice = new();

    [Setting] Image itemImage = null!;
    [Setting] Sprite itemFull = null!;
    [Setting] Sprite itemEmpty = null!;
    [Setting] Button takeItemButton = null!;
    [Setting] Label takeItemText = null!;

    public void TakeItem()
    {
        // The pad and the button both lead here, so the checks stand here.
        if (phase != Phase.Reading || notice.IsUp || currentLetter is not { } letter || !HoldsGift(letter)) return;
        if (!HasRoomFor(letter))
        {
            Tell(GameTextManager.GetText(LetterText.Content_ItemFull), UpdateMessage);
            return;
        }
        Play(SE.DECISION);
        var gift = letter.wuz > 0
            ? GameTextManager.GetText(LetterText.Reply_Wuz, letter.wuz)
            : NameOf(OrvelEngine.NameType.ItemName, letter);
        // First, as the notice may be taken away before it is closed.
        letter.itemRemoved = LetterUtils.TakeItem(letter.id, letter.item, letter.wuz);
        UpdateMessage();
        Tell(GameTextManager.GetText(LetterText.Content_GetItem, gift), UpdateMessage);
    }

    static bool HoldsGift(Letter letter) => letter.HasAttachment && !letter.itemRemoved;

    static bool HasRoomFor(Letter letter)
    {
        Span<short> counts = stackalloc short[OrvelConstValue.ITEM_PACK_MAX];
        GetItemArrayAndWuz(counts, out var money);
        // Added up in long, so that the sum can't wrap; with 50 short of WUZ_MAX, a letter of 50
        // fits and one of 51 doesn't.
        if (letter.wuz > 0) return (long)money + letter.wuz <= OrvelConstValue.WUZ_MAX;
        // A full stack refuses the item even if CanAddItem allows it.
        return CanAddItem(letter.item) && counts[letter.item] < OrvelConstValue.ITEM_STACK_MAX;
    }

    static string NameOf(OrvelEngine.NameType type, Letter letter) => OrvelEngine.Instance?.GetName(type, letter.item) ?? "";

    void ShowAttachment(Letter letter)
    {
        // An emptied letter keeps its picture, with the other sprite; only the button goes.
        itemImage.Owner.Active = letter.HasAttachment;
        itemImage.Sprite = letter.itemRemoved ? itemEmpty : itemFull;
        takeItemButton.Owner.Active = HoldsGift(letter);
        if (!HoldsGift(letter)) return;
        if (letter.wuz > 0) takeItemText.SetGameText(LetterText.Content_GetWuzButtonText, letter.wuz);
        else takeItemText.SetGameText(LetterText.Content_GetItemButtonText, NameOf(OrvelEngine.NameType.ShortItemName, letter));
    }

    /// <summary>
    /// There is nothing to decline, so Android's back button accepts.
    /// </summary>
    void Tell(string message, Action closed) => notice.Show(
        message, GameTextManager.GetText(LetterText.Content_Close), decline: null, closed, declined: null,
        DialogBoxController.AndroidBackButtonAssign.Accept);
}
