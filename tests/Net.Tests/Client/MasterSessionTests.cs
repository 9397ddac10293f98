using Velmor.Net.Client.Sessions;
using Velmor.Net.Messages;

namespace Velmor.Net.Tests.Client;

public class MasterSessionTests
{
    [Fact]
    public void A_server_that_hangs_up_is_tried_twice()
    {
        using var server = new UnwillingServer();
        var session = new MasterSession();
        var failures = 0;
        session.Connect("127.0.0.1", server.Port, "TCP", () => Assert.Fail("connected"), _ => failures++, 5000);
        SpinWait.SpinUntil(
            () =>
            {
                session.Process();
                return failures > 0;
            },
            TimeSpan.FromSeconds(30));
        Assert.Equal((1, 2), (failures, server.Accepted));
    }

    sealed class UnwillingServer : FakeServer
    {
        public int Accepted { get; private set; }

        public override IMessageChannelListener CreateMessageChannelListener(IMessageChannel channel)
        {
            Accepted++;
            channel.Close();
            return this;
        }

        public override void OnMessage(IMessageChannel channel, object message, int byteSize)
        {
        }
    }
}
