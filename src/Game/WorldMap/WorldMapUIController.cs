using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.WorldMap;

/// <summary>The interface that lies over the world map.</summary>
// WAITS: WorldMapUIController
public sealed class WorldMapUIController : SingletonSkrib<WorldMapUIController>
{
    // WAITS: WorldMapUIController.WorldMenuUIClose
    public bool WorldMenuUIClose { get; set; }

    /// <summary>True while a finger is on a part of the interface.</summary>
    public bool IsTouchUI()
    {
        var touches = World.Get<InputState>().Touches;
        for (var i = 0; i < touches.Count; i++)
            if (World.Get<UserInterface>().Events.IsOverInterface(touches[i].Id)) return true;
        return false;
    }
}
