/*
 * Checks how UIController gives up what it holds in static places: players are entered by index
 * and dropped when the script changes, and a screen's place is emptied on leaving.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

public class UIControllerTests : TestRun
{
    [Fact]
    public void The_party_is_forgotten_with_its_script()
    {
        UIController.AddPlayer(3, World.AddObject("player").Add<ObjectAdapter>());
        // Removing from an index that was not filled must neither throw nor touch its neighbours.
        UIController.RemovePlayer(4);
        Assert.NotNull(UIController.players[3]);
        OrvelEngine.AnnounceChangeScript();
        Assert.All(UIController.players, Assert.Null);
    }

    [Fact]
    public void A_place_is_emptied_only_by_the_screen_that_still_holds_it()
    {
        var (old, next) = (World.AddObject("old").Add<Screen>(), World.AddObject("next").Add<Screen>());
        SafeAccessor<Screen>.Instance = old;
        SafeAccessor<Screen>.Instance = next;
        // The old screen leaves late, after next has taken its place, and must not clear what is
        // no longer its own.
        UIController.Leave(old);
        Assert.Same(next, SafeAccessor<Screen>.Instance);
        UIController.Leave(next);
        Assert.Null(SafeAccessor<Screen>.Instance);
    }

    sealed class Screen : Component;
}
