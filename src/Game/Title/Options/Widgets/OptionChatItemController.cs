using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Title;

/// <summary>A phrase, at its place in the chat or as a line of the selector.</summary>
public sealed class OptionChatItemController : Component
{
    [Setting] Label? indexText;
    [Setting] Label chatText = null!;

    int slotNo;
    int chatMasterId;
    Action<int, int>? callback;

    /// <param name="callback">Is told the place and the phrase.</param>
    /// <param name="isDialog">A line of the selector, which a click doesn't choose.</param>
    public void SetText(int slotNo, int chatMasterId, Action<int, int>? callback, bool isDialog)
    {
        this.slotNo = slotNo;
        this.chatMasterId = chatMasterId;
        this.callback = callback;
        indexText?.SetCharNonAlloc(slotNo + 1);
        chatText.SetGameText(GameTextType.Chat, chatMasterId);
        if (isDialog || Get<Button>() is not { } button) return;
        button.Clicked.Clear();
        button.Clicked.Add(Decision);
    }

    public void Decision() => callback?.Invoke(slotNo, chatMasterId);
}
