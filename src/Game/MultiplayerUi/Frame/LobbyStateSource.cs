using System.Text.Json.Nodes;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

/// <summary>Tells which screen on the way into a room takes input now, and the numbers of the rooms in view.</summary>
sealed class LobbyStateSource : IStateSource
{
    public void Tell(JsonObject state)
    {
        LobbyScreen?[] screens =
        [
            UIController.multiMatchingSelectMenu, UIController.multiMatchingMakeRoomUI, UIController.multiMatchingSelectRoomUI,
            UIController.multiMatchingQuickMatchingUI,
        ];
        var ready = screens.FirstOrDefault(screen => screen is { IsRunning: true, bBlockInput: false });
        var rooms = UIController.multiMatchingSelectRoomUI?.curViewRoomInfos ?? [];
        state["lobby"] = UIController.multiMatchingSelectMenu is not { IsRunning: true } ? null : new JsonObject
        {
            ["ready"] = ready is null ? null : Sight.NameOf(ready.Owner),
            ["rooms"] = new JsonArray([.. rooms.Select(room => JsonValue.Create($"{room.RoomId}"))]),
        };
    }
}
