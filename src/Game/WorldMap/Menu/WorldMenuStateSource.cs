using System.Text.Json.Nodes;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>Tells the step of the world map's menu, and the entry in front of its ring.</summary>
sealed class WorldMenuStateSource : IStateSource
{
    public void Tell(JsonObject state) => state["world"] = UIController.worldMapMenuController is not { } menu ? null : new JsonObject
    {
        ["step"] = menu.Fsm.GetCurrentState().ToString(),
        ["entry"] = ((WorldMapMenuController.MenuKind)menu.CarouselCtr.GetSelectedObject()).ToString(),
    };
}
