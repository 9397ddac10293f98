/*
 * Gathers what goes with a reply. OpenItemMenu clears the earlier choice, and ItemSelect branches
 * from there to the bag, the keypad, the summary or back to the answers. The bag answers through
 * SelectItemCallback. An amount passes two stages: the keypad's string starts the digit selector,
 * and the selector's number leads to the summary. The results stay in item, itemPos and wuz, which
 * Confirm reads.
 */
using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// What goes with the reply: an item from the bag, money, or nothing.
partial class LetterReplyController
{
    [Setting] SceneObject itemMenu = null!;

    /// <summary>By <see cref="AttachmentSelection"/>.</summary>
    [Setting] LetterReplyMenuItem[] itemButtons = [];

    [Setting] LetterItemWindow inventoryWindow = null!;
    [Setting] WuzSelector wuzSelection = null!;

    /// <summary>Holds the keypad.</summary>
    [Setting] SceneObject numKeyboardBg = null!;

    [Setting] NumKeyboardController numKeyboardController = null!;

    int item;
    int itemPos;
    int wuz;

    /// <summary>
    /// The order must match itemButtons, because a button's index there is passed on as the option.
    /// </summary>
    public enum AttachmentSelection
    {
        ITEM,
        WUZ,
        NONE,
        CANCEL,
    }

    /// <param name="option">An <see cref="AttachmentSelection"/>.</param>
    public void ItemSelect(int option)
    {
        // Drops a click that arrives after the menu has moved on to another step.
        if (currentState != CurrentState.ITEM) return;
        Play(SE.DECISION);
        switch ((AttachmentSelection)option)
        {
            case AttachmentSelection.ITEM: OpenBag(); break;
            case AttachmentSelection.WUZ: OpenKeypad(); break;
            case AttachmentSelection.NONE: OpenConfirmMenu(); break;
            case AttachmentSelection.CANCEL: OpenResponseMenu(); break;
        }
    }

    public void SelectItemCallback(int selectedPos, int id)
    {
        item = id;
        itemPos = selectedPos;
        OpenConfirmMenu();
    }

    public void CancelItemSelectionCallback(int pos) => OpenItemMenu();

    /// <summary>The keypad has an amount; the selector holds it to the member's money.</summary>
    public void SelectWuzCallback(string str)
    {
        // Enter comes first: it turns the selector on, and its OnEnabled starts again from zero
        // with the current purse. A number set earlier would be lost.
        Enter(CurrentState.ADD_WUZ, CancelWuzCallback);
        ShowGuide(PadHelpText.Letter_AddMoney);
        wuzSelection.SetCancelCallback(CancelWuzCallback);
        wuzSelection.SetConfirmCallback(SelectWuzCallback);
        wuzSelection.SetNumber(int.Parse(str, CultureInfo.InvariantCulture));
    }

    public void SelectWuzCallback(int amount)
    {
        wuz = amount;
        if (amount == 0) CancelWuzCallback();
        else OpenConfirmMenu();
    }

    public void CancelWuzCallback() => OpenItemMenu();

    void OpenItemMenu()
    {
        // Without this, an item picked before going back would still be sent after choosing NONE.
        item = 0;
        wuz = 0;
        Enter(CurrentState.ITEM, OpenResponseMenu);
        ShowGuide(PadHelpText.Letter_SelectReply);
        Chain(itemButtons);
        Select(itemButtons[0]);
    }

    void OpenBag()
    {
        Enter(CurrentState.NONE, OpenItemMenu);
        ShowGuide(PadHelpText.Letter_AddItem);
        // Opened after Enter, which closes this window at each step.
        inventoryWindow.Open(SelectItemCallback, CancelItemSelectionCallback);
    }

    void OpenKeypad()
    {
        Enter(CurrentState.ADD_WUZL_NUM_PAD, CancelWuzCallback);
        var purse = GameTextManager.GetText(LetterText.Reply_Wuz, WuzSelector.Purse);
        numKeyboardController.SetTitle($"{GameTextManager.GetText(MenuText.ShopPlayerWuz)}  {purse}");
        numKeyboardController.Init(WuzDigits.Count, CancelWuzCallback, SelectWuzCallback, CancelWuzCallback, isNumInput: true);
        numKeyboardController.SetDefultText("");
        ShowGuide(PadHelpText.Letter_AddMoney);
    }
}
