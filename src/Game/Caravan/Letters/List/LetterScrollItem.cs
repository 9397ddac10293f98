/*
 * Fills one row of the list from a LetterItemData and passes a click on to the action stored in
 * it. UpdateItem keeps the data it was given, and OnClick later reads the letter's id from there.
 * A row without data shows blank texts and does nothing on a click but play the sound.
 */
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>A letter in the list: how far it is dealt with, subject, sender, and whether it brings something.</summary>
public sealed class LetterScrollItem : CursorRow
{
    [Setting] Label subjectText = null!;
    [Setting] Label senderText = null!;
    [Setting] Image item = null!;
    [Setting] Image status = null!;
    [Setting] Image backgroundImage = null!;
    [Setting] Sprite itemFull = null!;
    [Setting] Sprite itemEmpty = null!;
    [Setting] Sprite letterUnRead = null!;
    [Setting] Sprite letterRead = null!;
    [Setting] Sprite letterReplied = null!;
    [Setting] Sprite letterSent = null!;
    [Setting] Sprite backgroundOdd = null!;
    [Setting] Sprite backgroundEven = null!;

    LetterItemData? itemData;

    public int GetLetterID() => itemData?.letter.id ?? -1;

    public override void UpdateItem(params object?[] objects)
    {
        itemData = objects is [LetterItemData data, ..] ? data : null;
        subjectText.SetLiteralText(itemData?.letter.subject ?? "");
        senderText.SetLiteralText(itemData?.letter.sender ?? "");
        // What was already taken still counts as an attachment, so the icon stays and only changes
        // to the empty one below.
        item.Owner.Active = itemData is { letter.HasAttachment: true };
        if (itemData is not { letter: var letter }) return;
        item.Sprite = letter.itemRemoved ? itemEmpty : itemFull;
        // Places count from 0, so the top row gets the even background.
        backgroundImage.Sprite = int.IsOddInteger(itemData.listID) ? backgroundOdd : backgroundEven;
        // The first match wins: a sent reply hides the other states, and a stored reply shows only
        // on a letter that has been read.
        status.Sprite = letter switch
        {
            { sent: true } => letterSent,
            { read: true, reply: true } => letterReplied,
            { read: false } => letterUnRead,
            _ => letterRead,
        };
    }

    public override void OnClick()
    {
        AudioManager.Instance?.PlaySE(SE.DECISION);
        itemData?.onClickAction?.Invoke(GetLetterID());
    }
}
