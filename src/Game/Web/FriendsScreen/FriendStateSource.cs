using System.Text.Json.Nodes;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>Tells of the open friends screen: whether it takes input, its selection, and the player's one-time code.</summary>
sealed class FriendStateSource : IStateSource
{
    public void Tell(JsonObject state) => state["friends"] = UIController.friendUI is { IsRunning: true } screen
        ? new JsonObject { ["ready"] = !screen.blockInput, ["selection"] = screen.selectIndex, ["code"] = screen.OneTimeCode }
        : null;
}
