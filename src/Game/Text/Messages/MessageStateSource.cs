using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Text;

/// <summary>Tells the page of the message window that was opened last, null while nobody speaks, and what that window waits for.</summary>
sealed class MessageStateSource : IStateSource
{
    public void Tell(JsonObject state)
    {
        var window = Current.World.FindFirst<MessageFactory>()?.Newest;
        state["message"] = window?.ShownText;
        state["awaits"] = window switch
        {
            { IsWaitingForChoice: true } => "choice",
            { IsWaitingForInput: true } => "A",
            _ => null,
        };
    }
}
