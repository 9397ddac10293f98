using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.MultiplayerUi;

/// <summary>One phrase in the chat's list.</summary>
public sealed class ChatItemController : Component
{
    [Setting] Label chatText = null!;
    [Setting] Button button = null!;

    /// <param name="callback">Hears the slot and the phrase's id when it is chosen.</param>
    public void SetText(int slotNo, int chatMasterId, Action<int, int> callback)
    {
        chatText.SetLiteralText(GameTextManager.GetText(GameTextType.Chat, chatMasterId));
        button.Clicked.Clear();
        button.Clicked.Add(() => callback(slotNo, chatMasterId));
    }

    public void Choose() => button.Clicked.Raise();
}
