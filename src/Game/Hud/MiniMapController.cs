using Velmor.Game.Actors;

namespace Velmor.Game.Hud;

/// <summary>The small map of a stage.</summary>
public sealed class MiniMapController
{
    // WAITS: MiniMapController.Instance
    public static MiniMapController? Instance => null;

    // WAITS: MiniMapController.AddPlayer
    public void AddPlayer(ObjectAdapter member) { }

    // WAITS: MiniMapController.AddEnemy
    public void AddEnemy(ObjectAdapter monster) { }

    // WAITS: MiniMapController.AddBoss
    public void AddBoss(ObjectAdapter monster) { }

    // WAITS: MiniMapController.AddTreasure
    public void AddTreasure(ObjectAdapter treasure) { }
}
