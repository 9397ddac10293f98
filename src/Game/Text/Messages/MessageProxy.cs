/*
 * Reads the structs behind the core's pointers and hands their fields to the MessageFactory, with
 * truth values turned into 1 and 0. While there is no factory, orders are dropped and questions
 * are answered with 0.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Text;

/// <summary>Answers the core's calls for messages and sums of money.</summary>
public static unsafe class MessageProxy
{
    public static void DisplayMessage(nint ptr) => MessageFactory.Instance?.OpenWindow(*(MessageInfo*)ptr);

    public static void SetMessageValue(nint ptr)
    {
        var set = *(MessageValueSet*)ptr;
        MessageFactory.Instance?.SetMessageValue(set.no, set.idx, set.value);
    }

    public static int GetMessageValue(nint ptr)
    {
        var get = *(MessageValueGet*)ptr;
        return MessageFactory.Instance?.GetMessageValue(get.no, get.idx) ?? 0;
    }

    /// <summary>
    /// The number -1 closes all windows, as MessageFactory.AllWindows. The camera stays as it is.
    /// </summary>
    public static void CloseMessage(int no) => MessageFactory.Instance?.CloseWindow(no, restoreCamera: false);

    public static int IsWindowUsing(int no) => MessageFactory.Instance?.IsWindowUsing(no) == true ? 1 : 0;

    public static void OpenWuzSelectionDialog(int mode, int wuzLevel) => MessageFactory.Instance?.OpenWuzSelectionDialog(mode, wuzLevel);

    public static int IsWuzSelectorInUse() => MessageFactory.Instance?.IsWuzSelectorInUse() == true ? 1 : 0;

    public static int GetWuzSelectionAmount() => MessageFactory.Instance?.GetWuzSelectionAmount() ?? 0;
}
