/*
 * Checks that each change of the tutorial flags sends the core one mask of all opened pages, with
 * a fake core writing the masks down.
 */
using Velmor.Game.Save;
using Velmor.Game.Tests.CoreBridge;

namespace Velmor.Game.Tests.Save;

public class TutorialTests : CoreTest
{
    [Fact]
    public void The_core_hears_of_every_opened_page()
    {
        var masks = new List<int>();
        Core.On<FakeCore.Create>("Orvel_MenuPcsSetTutorialState", masks.Add);
        var application = Controller.Add<ApplicationController>();
        // Page n sets bit n: 1, then 1 + 8 = 9, then 0x8000 more for page 15.
        foreach (var page in new[] { 0, 3, 15 }) application.SetOpenedTutorialFlag(page, 2);
        application.InitOpenedTutorialFlag();
        Assert.Equal([1, 9, 0x8009, 0], masks);
    }
}
