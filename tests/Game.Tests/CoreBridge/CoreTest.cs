using Velmor.Game.CoreBridge;
using Velmor.Game.Tests.Foundation;

namespace Velmor.Game.Tests.CoreBridge;

/// <summary>A run with a fake core, for which a test can add the driver.</summary>
public abstract class CoreTest : TestRun
{
    protected CoreTest() => Core = new FakeCore();

    private protected FakeCore Core { get; }

    private protected OrvelEngine AddDriver()
    {
        var driver = Controller.Add<OrvelEngine>();
        driver.SetExecutable(true);
        Core.Calls.Clear();
        return driver;
    }
}
