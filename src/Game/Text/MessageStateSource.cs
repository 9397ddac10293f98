using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Text;

/// <summary>Tells the text of the message window that was opened last; null while nobody speaks.</summary>
sealed class MessageStateSource : IStateSource
{
    // WAITS: MessageFactory (the text of the newest open window)
    public void Tell(JsonObject state) => state["message"] = null;
}
