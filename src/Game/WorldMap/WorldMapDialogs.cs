using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>The world map's uses of the game's one dialog.</summary>
static class WorldMapDialogs
{
    /// <summary>A message with one button, which the back key presses too.</summary>
    public static void Tell(TextId message, Action then) => Tell(message, MenuText.Close, then);

    public static void Tell(TextId message, TextId button, Action? then) => DialogBoxController.EasyShow(
        GameTextManager.GetText(message), GameTextManager.GetText(button), then, DialogBoxController.AndroidBackButtonAssign.Accept);

    /// <summary>A message to somebody who waits: he goes on also when something else takes the dialog.</summary>
    /// <param name="reader">Who has gone meanwhile doesn't go on. Null stays.</param>
    public static void Tell(Component? reader, TextId message, TextId button, Action then)
    {
        Tell(message, button, null);
        Current.World.Routines.Start(DialogBoxController.GoOnAfter(DialogBoxController.Instance?.OpenDlgCount, then), reader);
    }

    public static void Tell(Component? reader, TextId message, Action then) => Tell(reader, message, MenuText.Close, then);

    /// <summary>A question that the back key answers with No.</summary>
    public static void Ask(TextId question, Action yes, Action no) => DialogBoxController.EasyShow(
        GameTextManager.GetText(question), GameTextManager.GetText(MenuText.Yes), GameTextManager.GetText(MenuText.No), yes, no,
        DialogBoxController.AndroidBackButtonAssign.Decline);

    /// <summary>A question to somebody who waits. The back key says no, and so does whatever else takes the dialog.</summary>
    public static void Ask(Component reader, TextId question, Action yes, Action no)
    {
        var isAgreed = false;
        DialogBoxController.EasyShow(
            GameTextManager.GetText(question), GameTextManager.GetText(MenuText.Yes), GameTextManager.GetText(MenuText.No),
            () => isAgreed = true, null, DialogBoxController.AndroidBackButtonAssign.Decline);
        Current.World.Routines.Start(
            DialogBoxController.GoOnAfter(DialogBoxController.Instance?.OpenDlgCount, () => (isAgreed ? yes : no)()), reader);
    }

    /// <summary>A failure and what can be done about it. The back key leaves.</summary>
    public static void Offer(TextId message, TextId leave, Action left, TextId remedy, Action taken) => DialogBoxController.EasyShow(
        GameTextManager.GetText(message), GameTextManager.GetText(leave), GameTextManager.GetText(remedy), left, taken,
        DialogBoxController.AndroidBackButtonAssign.Accept);
}
