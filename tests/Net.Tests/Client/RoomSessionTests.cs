using Velmor.Net.Client.Login;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Client.Sessions;
using Velmor.Net.Messages;

namespace Velmor.Net.Tests.Client;

public class RoomSessionTests
{
    [Fact]
    public void The_last_words_of_a_server_do_not_reach_into_the_next_connection()
    {
        using var server = new TalkativeServer();
        var session = new RoomSession();
        var isConnected = false;
        session.Connect("127.0.0.1", server.Port, "TCP", () =>
        {
            isConnected = true;
            session.Connect("localhost", server.Port, "TCP", null, null, 5000);
        }, null, 5000);
        for (var i = 0; i < 500 && !isConnected; i++)
        {
            // Long enough for both messages to arrive before the first is heard.
            Thread.Sleep(20);
            session.Process();
        }
        Assert.True(isConnected);
        Assert.Null(session.room);
        session.Disconnect();
    }

    /// <summary>Lets everybody in, and speaks of a room right after.</summary>
    sealed class TalkativeServer : FakeServer
    {
        public override void OnMessage(IMessageChannel channel, object message, int byteSize)
        {
            channel.Send(new LoginResponse { requestId = ((LoginMessage)message).requestId });
            channel.Send(new RoomSetNotification<CustomizableMatchRoom> { room = new CustomizableMatchRoom() });
        }
    }
}
