using Velmor.Game.Actors;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// WAITS: OffScreenNavigationController (and its place in ui/hud:StageUI, as offScreenNavigators)
/// <summary>Points to the members who are off the screen.</summary>
public sealed class OffScreenNavigationController : FocusObject
{
    // WAITS: OffScreenNavigationController.ActivateNavigators
    public void ActivateNavigators(bool display) { }

    // WAITS: OffScreenNavigationController.AddNavigator
    public void AddNavigator(int playerId, ObjectAdapter adapter) { }

    // WAITS: OffScreenNavigationController.DeleteNavigator
    public void DeleteNavigator(int playerId) { }

    // WAITS: OffScreenNavigationController.SetConnected
    public void SetConnected(int playerId, bool connected) { }
}
