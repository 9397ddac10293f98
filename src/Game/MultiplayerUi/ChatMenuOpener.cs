using Velmor.Engine;

namespace Velmor.Game.MultiplayerUi;

/// <summary>Opens and closes the list of phrases. The pause menu looks for it among its parents.</summary>
// WAITS: ChatMenuOpener
public sealed class ChatMenuOpener : Component
{
    // WAITS: ChatMenuOpener.CloseChat
    public void CloseChat() { }
}
