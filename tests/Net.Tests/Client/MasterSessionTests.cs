/*
 * Checks how the master session copes with a server that closes the connection. Of the two fake
 * servers, one closes each channel as it is accepted, the other at the first question after a
 * login. The session moves on inside Process, so the tests call it in a loop until the outcome is
 * there or 30 seconds have passed.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;
using Velmor.Net.Client.Nodes;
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
        // Two attempts are made, but the caller hears of one failure.
        Assert.Equal((1, 2), (failures, server.Accepted));
    }

    [Fact]
    public void A_request_fails_with_its_connection_and_the_next_is_answered_on_another()
    {
        using var server = new RestlessServer();
        // No request runs out of time.
        var session = new MasterSession(new ManualTime());
        List<string> outcomes = [];
        session.Connect("127.0.0.1", server.Port, "TCP", Search, _ => Assert.Fail("not connected"), 5000);
        SpinWait.SpinUntil(
            () =>
            {
                session.Process();
                return outcomes.Count == 2;
            },
            TimeSpan.FromSeconds(30));
        Assert.Equal(["lost", "found"], outcomes);
        session.Disconnect();

        // Searches again from inside the failure callback, so the session has to open a new
        // connection and log in before the second answer can come.
        void Search() => session.nodeClient.Search(
            new(),
            _ => outcomes.Add("found"),
            _ =>
            {
                outcomes.Add("lost");
                Search();
            });
    }

    /// <summary>Hangs up at the first question.</summary>
    sealed class RestlessServer : FakeServer
    {
        /// <summary>
        /// Lives in the server and not in the channel, so the second connection finds it set and
        /// gets its answer.
        /// </summary>
        bool wasAsked;

        public override void OnMessage(IMessageChannel channel, object message, int byteSize)
        {
            // Goes back in the answer, so that the client can match it to its request.
            var id = ((DefaultRequestMessage)message).requestId;
            if (message is LoginMessage)
            {
                channel.Send(new LoginResponse { requestId = id });
                return;
            }
            if (wasAsked) channel.Send(new SearchResponse<CustomizableMatchServerNode> { requestId = id });
            else channel.Close();
            wasAsked = true;
        }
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
