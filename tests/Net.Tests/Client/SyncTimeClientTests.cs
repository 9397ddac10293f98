/*
 * Checks how a client works out the server's clock from requests sent through a dispatcher, on a
 * clock the test moves itself.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;

namespace Velmor.Net.Tests.Client;

public class SyncTimeClientTests
{
    [Fact]
    public void The_newest_request_sets_the_clock()
    {
        var time = new ManualTime();
        var sent = new List<SyncTimeMessage>();
        var dispatcher = new RequestDispatcher(
            message =>
            {
                sent.Add((SyncTimeMessage)message);
                return true;
            },
            time);
        var client = new SyncTimeClient(dispatcher, time);

        client.Update();
        // Too soon after the first call to send again; 10,000 ms later a request does go out.
        client.Update();
        Assert.Single(sent);
        time.Advance(10_000);
        client.Update();
        Assert.Equal(2, sent.Count);

        // A newer request is under way, so this answer to the older one leaves the offset at 0.
        dispatcher.Dispatch(new SyncTimeResponse { requestId = sent[0].requestId, time = 5 });
        Assert.Equal(0, client.Offset);

        // Read by the server half-way through 200 ms, a million ahead.
        time.Advance(200);
        // Sent at 10,000 and answered at 10,200, so the middle is 10,100, and 1,010,100 less that
        // gives the offset.
        dispatcher.Dispatch(new SyncTimeResponse { requestId = sent[1].requestId, time = 1_010_100 });
        Assert.Equal((200, 1_000_000), (client.RTT, client.Offset));
        Assert.Equal(DateTime.UnixEpoch.AddMilliseconds(1_010_200), client.SychronizedTime);
    }
}
