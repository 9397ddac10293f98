/*
 * Checks a timeout on a hand-driven clock: moved at 15 ms to 30 ms later, it is silent at 44 and
 * then fires once, even with calls 6 ms early. A cancelled one stays silent.
 */
using Timeout = Velmor.Net.ReliableUdp.Timeout;

namespace Velmor.Net.Tests.ReliableUdp;

public class TimeoutTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void Fires_once_after_the_time_last_asked_for_however_early_the_system_calls(int earliness)
    {
        var time = new ManualTime { Earliness = earliness };
        var fired = 0;
        var timeout = new Timeout(() => fired++, 20, time);

        time.Advance(15);
        timeout.Change(30);
        time.Advance(29);
        Assert.Equal(0, fired);
        time.Advance(100);
        Assert.Equal(1, fired);

        timeout.Change(10);
        timeout.Cancel();
        time.Advance(100);
        Assert.Equal(1, fired);
    }
}
